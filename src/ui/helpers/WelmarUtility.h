#pragma once

#include <QByteArray>
#include <QImage>
#include <QString>

class Canvas;
class Node;

namespace Welmar::Utility {

void SetToUpper(Canvas *canvas); // above every canvas but those that stay above all

void DestroyAllChild(Node *node); // at the end of the frame
void DestroyImmediateAllChild(Node *node);

// Files. An error of the file system is raised as std::runtime_error.
void CheckPath(const QString &_Path);                          // makes the missing folders above it
void SaveToFile(const QByteArray &bytes, const QString &Path); // whole or not at all
QByteArray ToJPG(const QImage &Tex);                           // empty if there is no picture
void SaveToFileJPG(const QImage &Tex, const QString &Path);
QString GenerateGUID(const QString &FolderPath); // a name that nothing in the folder has yet

bool IsEmail(const QString &emailaddress);

// The longer side gets MaxSize pixels; below 1 the picture stays as it is.
enum class ImageFilterMode { Nearest, Biliner, Average };
QImage ResizeTexture(const QImage &pSource, ImageFilterMode pFilterMode, int MaxSize);

} // namespace Welmar::Utility
