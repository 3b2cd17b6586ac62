# The open libraries that the engine stands on. Only engine/platform (and the room that owns a library) includes them.
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
pkg_check_modules(LIBRARIES REQUIRED IMPORTED_TARGET
    sdl2 vorbisfile glesv2 egl freetype2 harfbuzz libunibreak pugixml libcrypto libcurl libpcre2-8 fmt libzstd libpng libjpeg)
find_package(RapidJSON REQUIRED)
