# The files of an installation, and the Debian package, which "cpack --preset release" writes
include(GNUInstallDirs)
install(TARGETS caretaker RUNTIME)
install(FILES packaging/caretaker.desktop DESTINATION ${CMAKE_INSTALL_DATADIR}/applications)
install(FILES packaging/caretaker.svg DESTINATION ${CMAKE_INSTALL_DATADIR}/icons/hicolor/scalable/apps)

# The licences of what the program contains and uses from others. Each version of the icons has another copyright line.
file(STRINGS /usr/share/doc/bootstrap-icons/copyright ICONS_COPYRIGHT REGEX "^Copyright: " LIMIT_COUNT 1)
string(REPLACE ":" "" ICONS_COPYRIGHT "${ICONS_COPYRIGHT}")
configure_file(packaging/copyright.in copyright @ONLY)
install(FILES ${PROJECT_BINARY_DIR}/copyright DESTINATION ${CMAKE_INSTALL_DOCDIR})

# dpkg-shlibdeps only finds linked libraries. packages.txt lists what is loaded while the app runs.
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS tools/packages.txt)
file(READ tools/packages.txt PACKAGES)
string(REGEX REPLACE ".*\n# running\n([^#]+)\n\n.*" "\\1" PACKAGES "${PACKAGES}")
string(REPLACE "\n" ", " CPACK_DEBIAN_PACKAGE_DEPENDS "${PACKAGES}")
set(CPACK_DEBIAN_PACKAGE_SHLIBDEPS ON)

set(CPACK_GENERATOR DEB)
set(CPACK_PACKAGING_INSTALL_PREFIX /usr)
set(CPACK_STRIP_FILES ON)
set(CPACK_PACKAGE_CONTACT "Caretaker maintainers <maintainers@caretaker.example>")
set(CPACK_PACKAGE_DESCRIPTION_SUMMARY "Repairs, maintenance, stocktaking and equipment of buildings")
set(CPACK_PACKAGE_DESCRIPTION "The mobile app for the staff of property-management companies. It keeps their data on the
device, so that they can work without a signal, and synchronises it later.")
set(CPACK_DEBIAN_PACKAGE_SECTION misc)
set(CPACK_DEBIAN_FILE_NAME caretaker.deb)
set(CPACK_PROJECT_CONFIG_FILE ${PROJECT_SOURCE_DIR}/cmake/PackageVersion.cmake)
include(CPack)
