# How the parts of the game are compiled and linked.
#
# dev       compiles each source for itself, so that a change costs little
# release   compiles the sources of a folder together: all of them take a quarter of the time
# sanitize  does the same
#
# Where checks run, engine and game are shared objects: the many programs of checks would each hold all of them.
if(CMAKE_BUILD_TYPE STREQUAL "Release")
    set(PART_KIND OBJECT)
else()
    set(PART_KIND SHARED)
    add_compile_options(-fPIC)
    set(CMAKE_LINK_DEPENDS_NO_SHARED ON)
endif()

add_compile_options("SHELL:-Xclang -fno-pch-timestamp")   # what ccache keeps must not depend on the hour
function(compile_together part)
    if(part STREQUAL "engine")
        target_precompile_headers(engine PRIVATE Precompiled.h)
    else()
        target_precompile_headers(${part} REUSE_FROM engine)
    endif()

    get_target_property(SOURCES ${part} SOURCES)
    foreach(SOURCE ${SOURCES})
        get_filename_component(FOLDER ${SOURCE} DIRECTORY)
        file(RELATIVE_PATH FOLDER ${CMAKE_SOURCE_DIR} ${FOLDER})
        string(REPLACE "/" "-" FOLDER ${FOLDER})
        set_source_files_properties(${SOURCE} PROPERTIES UNITY_GROUP ${FOLDER})
    endforeach()
    set_target_properties(${part} PROPERTIES UNITY_BUILD_MODE GROUP)
endfunction()
