# add_room(NAME [USES rooms...] [LIBS libraries...]): one static library from every source below src/NAME.
function(add_room NAME)
  cmake_parse_arguments(ROOM "" "" "USES;LIBS" ${ARGN})
  file(GLOB_RECURSE SOURCES CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/src/${NAME}/*.cpp
       ${PROJECT_SOURCE_DIR}/src/${NAME}/*.h)
  add_library(${NAME} STATIC ${SOURCES})
  target_include_directories(${NAME} PUBLIC ${PROJECT_SOURCE_DIR}/src)
  target_link_libraries(${NAME} PUBLIC ${ROOM_USES} ${ROOM_LIBS})
  if(NAME STREQUAL platform)
    target_precompile_headers(${NAME} PRIVATE ${PROJECT_SOURCE_DIR}/cmake/precompiled.h)
  else()
    target_precompile_headers(${NAME} REUSE_FROM platform)
  endif()
endfunction()

# Tests and benchmarks need no display.
add_library(offscreen OBJECT ${PROJECT_SOURCE_DIR}/cmake/offscreen.cpp)
target_link_libraries(offscreen PRIVATE Qt6::Core)

# add_tests(rooms...): every tests/ROOM/tst_*.cpp is a Qt Test program of its own that links that room.
function(add_tests)
  foreach(ROOM ${ARGN})
    file(GLOB SOURCES CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tests/${ROOM}/tst_*.cpp)
    foreach(SOURCE ${SOURCES})
      cmake_path(GET SOURCE STEM STEM)
      set(TARGET ${ROOM}-${STEM})
      add_executable(${TARGET} ${SOURCE})
      target_include_directories(${TARGET} PRIVATE ${PROJECT_SOURCE_DIR}/tests)
      target_link_libraries(${TARGET} PRIVATE ${ROOM} resources practice offscreen Qt6::Test)
      target_compile_options(${TARGET} PRIVATE $<$<NOT:$<CONFIG:Debug>>:-O1>) # quicker to build
      target_precompile_headers(${TARGET} REUSE_FROM platform)
      set_target_properties(${TARGET} PROPERTIES RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/tests)
      add_test(NAME ${TARGET} COMMAND ${TARGET})
    endforeach()
  endforeach()
endfunction()

# add_benchmarks(rooms...): every benchmarks/ROOM/NAME.cpp is the program build/benchmarks/ROOM-NAME.
function(add_benchmarks)
  foreach(ROOM ${ARGN})
    file(GLOB SOURCES CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/benchmarks/${ROOM}/*.cpp)
    foreach(SOURCE ${SOURCES})
      cmake_path(GET SOURCE STEM STEM)
      set(TARGET bench-${ROOM}-${STEM})
      add_executable(${TARGET} ${SOURCE})
      target_include_directories(${TARGET} PRIVATE ${PROJECT_SOURCE_DIR}/benchmarks)
      target_link_libraries(${TARGET} PRIVATE ${ROOM} resources practice offscreen)
      target_precompile_headers(${TARGET} REUSE_FROM platform)
      set_target_properties(${TARGET} PROPERTIES RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/benchmarks
                                                 OUTPUT_NAME ${ROOM}-${STEM})
    endforeach()
  endforeach()
endfunction()
