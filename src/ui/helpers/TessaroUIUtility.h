#pragma once

#include "core/net/DownloadManager.h"
#include "platform/data/DateTime.h"
#include "platform/graphics/PictureFile.h"

#include <QRectF>

class CanvasGroup;
class Node;

// Small services for the widgets of the business pages.
namespace TessaroUI::Utility {

// Fills a picture from the web, or from the cache in the folder, which keeps the file as it came and a small
// copy of it. The address may also be that of a photo that waits to be sent: its path, or as WaitingPhotos
// give it. Nothing is told once the picture is gone or the task was stopped. Who shows it smaller than it is
// asks for no more.
Task LoadImageFromInternetOrTemp(
    QString TempPath, QString URL, std::weak_ptr<QImage> Tex2D,
    std::function<void(Tovrin::DownloadManager::DownloadStatusEnum)> OnComplete = {}, bool Thumb = false,
    int LongerSide = PictureFile::largestSide);

// Fetches a picture into that cache, unless it is there.
Task KeepPicture(QString TempPath, QString URL);

QString ToMD5(const QString &String);     // "90-01-50-98-…", the names in the cache
QString ToBase64(const QString &String);  // as in a QR text: URL-escaped before
QString GetPrettyDate(const DateTime &d); // how long ago

CanvasGroup *FindCanvasRoot(const Node *transform); // of the canvas that it stands on; may be null
QRectF RectTransformToScreenSpace(const Node *RT);  // y up

} // namespace TessaroUI::Utility
