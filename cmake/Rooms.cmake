# join_folders(TARGET [MOST]): compiles the sources of each folder as one, or so many at most, which takes a third of
# the time. So what stands in an unnamed namespace or is static has a name of its own in its folder.
function(join_folders TARGET)
  set(MOST ${ARGN} 1000)
  list(GET MOST 0 MOST)
  set_target_properties(${TARGET} PROPERTIES UNITY_BUILD ON UNITY_BUILD_MODE GROUP)
  get_target_property(SOURCES ${TARGET} SOURCES)
  list(FILTER SOURCES INCLUDE REGEX cpp$)
  foreach(SOURCE ${SOURCES})
    cmake_path(GET SOURCE PARENT_PATH FOLDER)
    cmake_path(RELATIVE_PATH FOLDER BASE_DIRECTORY ${PROJECT_SOURCE_DIR})
    string(REPLACE / _ FOLDER "${FOLDER}")
    math(EXPR PART "${COUNT_${FOLDER}} + 0")
    math(EXPR COUNT_${FOLDER} "${PART} + 1")
    math(EXPR PART "${PART} / ${MOST}")
    set_source_files_properties(${SOURCE} PROPERTIES UNITY_GROUP "${FOLDER}_${PART}")
  endforeach()
endfunction()

# precompile(TARGET HEADER): HEADER for all targets that reuse it from TARGET. The compiled header names the folder of
# its checkout, so ccache compares a checksum in its place. HEADER may include precompiled.h and installed packages.
function(precompile TARGET HEADER)
  target_precompile_headers(${TARGET} PRIVATE ${HEADER})
  set(SUMS ${CMAKE_CXX_COMPILER_VERSION} ${Qt6_VERSION} ${Boost_VERSION})
  foreach(FILE ${PROJECT_SOURCE_DIR}/cmake/precompiled.h ${HEADER})
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${FILE})
    file(SHA256 ${FILE} SUM)
    list(APPEND SUMS ${SUM})
  endforeach()
  file(CONFIGURE OUTPUT ${CMAKE_CURRENT_BINARY_DIR}/CMakeFiles/${TARGET}.dir/cmake_pch.hxx.pch.sum CONTENT "${SUMS}")
endfunction()

# AUTOMOC reads no new source until a file changes that it knows: this list of them does.
function(list_sources TARGET)
  set(LIST ${CMAKE_CURRENT_BINARY_DIR}/CMakeFiles/${TARGET}.sources)
  file(CONFIGURE OUTPUT ${LIST} CONTENT "${ARGN}")
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${LIST})
endfunction()

# add_room(NAME [USES rooms...] [LIBS libraries...] [JOIN n]): one static library from every source below src/NAME.
# Rooms that change daily join few sources: whoever changes one waits for those beside it.
function(add_room NAME)
  cmake_parse_arguments(ROOM "" "JOIN" "USES;LIBS" ${ARGN})
  file(GLOB_RECURSE SOURCES CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/src/${NAME}/*.cpp
       ${PROJECT_SOURCE_DIR}/src/${NAME}/*.h)
  add_library(${NAME} STATIC ${SOURCES})
  list_sources(${NAME} ${SOURCES})
  target_include_directories(${NAME} PUBLIC ${PROJECT_SOURCE_DIR}/src)
  target_link_libraries(${NAME} PUBLIC ${ROOM_USES} ${ROOM_LIBS})
  join_folders(${NAME} ${ROOM_JOIN})
  if(NAME STREQUAL platform)
    precompile(${NAME} ${PROJECT_SOURCE_DIR}/cmake/precompiled.h)
  else()
    target_precompile_headers(${NAME} REUSE_FROM platform)
  endif()
endfunction()

# Tests and benchmarks need no display.
add_library(offscreen OBJECT ${PROJECT_SOURCE_DIR}/cmake/offscreen.cpp)
target_link_libraries(offscreen PRIVATE Qt6::Core)

# What all tests share, and the headers that most of them need.
add_library(test-main OBJECT ${PROJECT_SOURCE_DIR}/tests/main.cpp)
target_link_libraries(test-main PUBLIC platform Qt6::Test)
target_compile_options(test-main PUBLIC $<$<NOT:$<CONFIG:Debug>>:-O1>) # quicker to build
precompile(test-main ${PROJECT_SOURCE_DIR}/tests/precompiled.h)

# add_test_program(ROOM): the sources of tests/ROOM are the program build/tests/ROOM. Each tst_*.cpp is a test of its
# own; TESTS names them.
function(add_test_program ROOM)
  set(TARGET test-${ROOM})
  file(GLOB SOURCES CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tests/${ROOM}/*.cpp
       ${PROJECT_SOURCE_DIR}/tests/${ROOM}/*.h)
  add_executable(${TARGET} ${SOURCES})
  list_sources(${TARGET} ${SOURCES})
  target_include_directories(${TARGET} PRIVATE ${PROJECT_SOURCE_DIR}/tests)
  target_link_libraries(${TARGET} PRIVATE $<TARGET_NAME_IF_EXISTS:${ROOM}> resources practice offscreen test-main)
  target_precompile_headers(${TARGET} REUSE_FROM test-main)
  set_target_properties(${TARGET} PROPERTIES RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/tests OUTPUT_NAME ${ROOM})
  list(TRANSFORM SOURCES REPLACE ".*/|\\.cpp$" "")
  list(FILTER SOURCES INCLUDE REGEX ^tst_)
  set(TESTS ${SOURCES} PARENT_SCOPE)
endfunction()

# add_tests(rooms...): "build/tests/ui tst_Fields" is the test ui-tst_Fields.
function(add_tests)
  foreach(ROOM ${ARGN})
    add_test_program(${ROOM})
    foreach(TEST ${TESTS})
      add_test(NAME ${ROOM}-${TEST} COMMAND test-${ROOM} ${TEST})
      set_tests_properties(${ROOM}-${TEST} PROPERTIES LABELS test-${ROOM}) # what ./test builds for it
    endforeach()
  endforeach()
endfunction()

# add_benchmarks(rooms...): every benchmarks/ROOM/NAME.cpp is the program build/benchmarks/ROOM-NAME.
add_custom_target(benchmarks)
add_dependencies(benchmarks practice-company) # which some of them start
function(add_benchmarks)
  foreach(ROOM ${ARGN})
    file(GLOB SOURCES CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/benchmarks/${ROOM}/*.cpp)
    foreach(SOURCE ${SOURCES})
      cmake_path(GET SOURCE STEM STEM)
      set(TARGET bench-${ROOM}-${STEM})
      add_executable(${TARGET} EXCLUDE_FROM_ALL ${SOURCE})
      add_dependencies(benchmarks ${TARGET})
      target_include_directories(${TARGET} PRIVATE ${PROJECT_SOURCE_DIR}/benchmarks)
      target_link_libraries(${TARGET} PRIVATE ${ROOM} resources practice offscreen)
      target_precompile_headers(${TARGET} REUSE_FROM platform)
      set_target_properties(${TARGET} PROPERTIES AUTOMOC OFF RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/benchmarks
                                                 OUTPUT_NAME ${ROOM}-${STEM})
    endforeach()
  endforeach()
endfunction()
