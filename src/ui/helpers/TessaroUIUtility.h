#pragma once

#include "core/net/DownloadManager.h"
#include "platform/data/DateTime.h"
#include "platform/graphics/PictureFile.h"

#include <QRectF>

class CanvasGroup;
class Node;

// Helper functions for the widgets of pages.
namespace TessaroUI::Utility {

// Loads a picture from the web or the cache in TempPath, which keeps the original and a thumbnail. The
// address can also be that of a photo that hasn't been uploaded yet: a path, or an address from
// WaitingPhotos. OnComplete isn't called if the picture was destroyed or the task stopped. Callers that show
// a smaller picture should pass its size.
Task LoadImageFromInternetOrTemp(
    QString TempPath, QString URL, std::weak_ptr<QImage> Tex2D,
    std::function<void(Tovrin::DownloadManager::DownloadStatusEnum)> OnComplete = {}, bool Thumb = false,
    int LongerSide = PictureFile::largestSide);

// Downloads a picture into that cache unless it is already there.
Task KeepPicture(QString TempPath, QString URL);

QString ToMD5(const QString &String);     // "90-01-50-98-…", used for names in the cache
QString ToBase64(const QString &String);  // URL-escaped first, as in QR codes
QString GetPrettyDate(const DateTime &d); // the time since then, such as "3 days ago"

CanvasGroup *FindCanvasRoot(const Node *transform); // the group of its canvas; may be null
QRectF RectTransformToScreenSpace(const Node *RT);  // y up

} // namespace TessaroUI::Utility
