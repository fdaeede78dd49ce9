# join_folders(TARGET [MOST]): compiles the sources of each folder together, at most MOST in one unit, which takes a
# third of the time. Names that are static or in an unnamed namespace must therefore be unique in their folder.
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

# precompile(TARGET HEADER): compiles HEADER for TARGET and all targets that reuse it. The compiled header contains the
# path of the checkout, so ccache compares a checksum instead. HEADER may only include precompiled.h and installed
# packages.
function(precompile TARGET HEADER)
  # ccache must not return the compiled header of another checkout, whose files may no longer exist.
  string(MD5 CHECKOUT ${PROJECT_BINARY_DIR})
  set(OWN ${CMAKE_CURRENT_BINARY_DIR}/CMakeFiles/${TARGET}.dir/checkout.h)
  file(CONFIGURE OUTPUT ${OWN} CONTENT "struct Checkout_${CHECKOUT};\n")
  target_precompile_headers(${TARGET} PRIVATE ${HEADER} ${OWN})
  # CMake gives its list of these headers an old time stamp, so existing build folders wouldn't notice a new one.
  set_source_files_properties(${CMAKE_CURRENT_BINARY_DIR}/CMakeFiles/${TARGET}.dir/cmake_pch.hxx.cxx
                              PROPERTIES GENERATED TRUE OBJECT_DEPENDS ${OWN})
  set(SUMS ${CMAKE_CXX_COMPILER_VERSION} ${Qt6_VERSION} ${Boost_VERSION})
  foreach(FILE ${PROJECT_SOURCE_DIR}/cmake/precompiled.h ${HEADER})
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${FILE})
    file(SHA256 ${FILE} SUM)
    list(APPEND SUMS ${SUM})
  endforeach()
  file(CONFIGURE OUTPUT ${CMAKE_CURRENT_BINARY_DIR}/CMakeFiles/${TARGET}.dir/cmake_pch.hxx.pch.sum CONTENT "${SUMS}")
endfunction()

# AUTOMOC only notices new sources when a known file changes. This list of sources is such a file.
function(list_sources TARGET)
  set(LIST ${CMAKE_CURRENT_BINARY_DIR}/CMakeFiles/${TARGET}.sources)
  file(CONFIGURE OUTPUT ${LIST} CONTENT "${ARGN}")
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${LIST})
endfunction()

# add_room(NAME [USES rooms...] [LIBS libraries...] [JOIN n]): a static library of all sources below src/NAME. Those of
# planned-ui are below src/planned/ui. Rooms that change often should join few sources, because a change recompiles all
# sources in its unit.
function(add_room NAME)
  cmake_parse_arguments(ROOM "" "JOIN" "USES;LIBS" ${ARGN})
  string(REPLACE planned- planned/ FOLDER ${NAME})
  file(GLOB_RECURSE SOURCES CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/src/${FOLDER}/*.cpp
       ${PROJECT_SOURCE_DIR}/src/${FOLDER}/*.h)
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

# Lets tests and benchmarks run without a display.
add_library(offscreen OBJECT ${PROJECT_SOURCE_DIR}/cmake/offscreen.cpp)
target_link_libraries(offscreen PRIVATE Qt6::Core)

# Sets the date of tests, and of programs that preload it. The web engine loads it without the sanitisers' libraries.
add_library(device-clock SHARED ${PROJECT_SOURCE_DIR}/tests/DeviceClock.cpp)
target_compile_options(device-clock PRIVATE -fno-sanitize=all)
target_link_options(device-clock PRIVATE -fno-sanitize=all)
set_target_properties(device-clock PROPERTIES AUTOMOC OFF LIBRARY_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/tests)

# Cameras for tests, as a plugin of GStreamer, whose headers are only installed for tests. GStreamer also loads it in a
# process without the sanitisers' libraries.
pkg_check_modules(GSTREAMER gstreamer-1.0)
add_library(simulated-cameras MODULE EXCLUDE_FROM_ALL ${PROJECT_SOURCE_DIR}/tests/SimulatedCameras.cpp)
target_include_directories(simulated-cameras SYSTEM PRIVATE ${GSTREAMER_INCLUDE_DIRS})
target_link_libraries(simulated-cameras PRIVATE ${GSTREAMER_LIBRARIES})
target_compile_options(simulated-cameras PRIVATE -fno-sanitize=all)
target_link_options(simulated-cameras PRIVATE -fno-sanitize=all)
set_target_properties(simulated-cameras PROPERTIES AUTOMOC OFF OUTPUT_NAME cameras # the plugin's own name
                                                   LIBRARY_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/tests/gstreamer)

# The exit code of tests that have skipped all their functions, and of benchmarks that can't run on this system.
set(SKIPPED 77)

# The main function of all tests, and the headers that most of them need.
add_library(test-main OBJECT ${PROJECT_SOURCE_DIR}/tests/main.cpp)
target_link_libraries(test-main PUBLIC device-clock platform Qt6::Test PRIVATE Qt6::TestPrivate)
target_compile_options(test-main PUBLIC $<$<NOT:$<CONFIG:Debug>>:-O1>) # compiles faster
precompile(test-main ${PROJECT_SOURCE_DIR}/tests/precompiled.h)

# add_test_program(ROOM): builds the program build/tests/ROOM from the sources of tests/ROOM. Each tst_*.cpp is a
# separate test. Sets TESTS to their names.
function(add_test_program ROOM)
  set(TARGET test-${ROOM})
  file(GLOB SOURCES CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tests/${ROOM}/*.cpp
       ${PROJECT_SOURCE_DIR}/tests/${ROOM}/*.h)
  add_executable(${TARGET} ${SOURCES})
  list_sources(${TARGET} ${SOURCES})
  target_include_directories(${TARGET} PRIVATE ${PROJECT_SOURCE_DIR}/tests)
  set(TESTED $<TARGET_NAME_IF_EXISTS:${ROOM}> $<TARGET_NAME_IF_EXISTS:planned-${ROOM}>)
  if(TARGET ${ROOM}-pages) # the gallery itself is a program
    set(TESTED ${ROOM}-pages)
  endif()
  target_link_libraries(${TARGET} PRIVATE ${TESTED} resources practice offscreen test-main)
  target_precompile_headers(${TARGET} REUSE_FROM test-main)
  set_target_properties(${TARGET} PROPERTIES RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/tests OUTPUT_NAME ${ROOM})
  list(TRANSFORM SOURCES REPLACE ".*/|\\.cpp$" "")
  list(FILTER SOURCES INCLUDE REGEX ^tst_)
  set(TESTS ${SOURCES} PARENT_SCOPE)
endfunction()

# add_tests(rooms...): adds the tests of rooms. The test ui-tst_Fields runs "build/tests/ui tst_Fields".
function(add_tests)
  foreach(ROOM ${ARGN})
    add_test_program(${ROOM})
    foreach(TEST ${TESTS})
      add_test(NAME ${ROOM}-${TEST} COMMAND test-${ROOM} ${TEST})
      set_tests_properties(${ROOM}-${TEST} PROPERTIES SKIP_RETURN_CODE ${SKIPPED}
                                                      LABELS test-${ROOM}) # the target that ./test builds
    endforeach()
  endforeach()
endfunction()

add_custom_target(benchmarks)
add_dependencies(benchmarks practice-company) # started by some of them

# Runs all benchmarks one after the other, and names those above their limit. ./test doesn't run them, because it uses no
# configuration.
add_custom_target(run-benchmarks COMMAND ${CMAKE_CTEST_COMMAND} --build-config benchmarks --label-regex ^benchmark$
                                         --output-on-failure USES_TERMINAL)
add_dependencies(run-benchmarks benchmarks)

# run_benchmark(NAME): lets run-benchmarks run the program build/benchmarks/NAME, which fails above its limit.
function(run_benchmark NAME)
  add_test(NAME ${NAME} COMMAND bench-${NAME} CONFIGURATIONS benchmarks)
  set_tests_properties(${NAME} PROPERTIES SKIP_RETURN_CODE ${SKIPPED} LABELS benchmark)
endfunction()

# add_benchmarks(rooms...): builds each benchmarks/ROOM/NAME.cpp as the program build/benchmarks/ROOM-NAME.
function(add_benchmarks)
  foreach(ROOM ${ARGN})
    file(GLOB SOURCES CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/benchmarks/${ROOM}/*.cpp)
    foreach(SOURCE ${SOURCES})
      cmake_path(GET SOURCE STEM STEM)
      set(TARGET bench-${ROOM}-${STEM})
      add_executable(${TARGET} EXCLUDE_FROM_ALL ${SOURCE})
      add_dependencies(benchmarks ${TARGET})
      target_include_directories(${TARGET} PRIVATE ${PROJECT_SOURCE_DIR}/benchmarks)
      target_link_libraries(${TARGET} PRIVATE ${ROOM} $<TARGET_NAME_IF_EXISTS:planned-${ROOM}> resources practice
                                              offscreen)
      target_precompile_headers(${TARGET} REUSE_FROM platform)
      set_target_properties(${TARGET} PROPERTIES AUTOMOC OFF RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/benchmarks
                                                 OUTPUT_NAME ${ROOM}-${STEM})
      run_benchmark(${ROOM}-${STEM})
    endforeach()
  endforeach()
endfunction()
