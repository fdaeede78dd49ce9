#pragma once

#include <QString>

namespace Tovrin::Utility {

// The time in steps of 100 ns since 1601, and random characters: "133123456789012345.k3x09qa1.7fz.png".
QString GetRandomFileName();

// Deletes everything in a folder, but not the folder itself. Ignores files that can't be deleted. Does
// nothing if the folder is a link.
void DeleteAllFilesAndFoldersInPath(const QString &folder);

// The total size in bytes, including subfolders.
qint64 GetDirectorySize(const QString &Folder);

} // namespace Tovrin::Utility
