#pragma once

#include <QString>

namespace Tovrin::Utility {

// The time in steps of 100 ns since 1601 and twelve random characters: "133123456789012345.k3x09qa1.7fz.png".
QString GetRandomFileName();

// Empties a folder as far as it can; the folder itself stays.
void DeleteAllFilesAndFoldersInPath(const QString &folder);

// Bytes of all files in it and below it.
qint64 GetDirectorySize(const QString &Folder);

} // namespace Tovrin::Utility
