#pragma once

#include <QByteArray>
#include <QImage>
#include <QString>

class Canvas;
class Node;

namespace Welmar::Utility {

void SetToUpper(Canvas *canvas); // moves it above all canvases except those that always stay on top

void DestroyAllChild(Node *node); // takes effect at the end of the frame
void DestroyImmediateAllChild(Node *node);

// Files. These throw a std::runtime_error if the file system reports an error.
void CheckPath(const QString &_Path);                          // creates missing parent folders
void SaveToFile(const QByteArray &bytes, const QString &Path); // atomic
QByteArray ToJPG(const QImage &Tex);                           // empty for a null picture
void SaveToFileJPG(const QImage &Tex, const QString &Path);
QString GenerateGUID(const QString &FolderPath); // a name that is unused in the folder

bool IsEmail(const QString &emailaddress);

// Scales the longer side to MaxSize pixels. Values below 1 leave the picture unchanged.
enum class ImageFilterMode { Nearest, Biliner, Average };
QImage ResizeTexture(const QImage &pSource, ImageFilterMode pFilterMode, int MaxSize);

} // namespace Welmar::Utility
