#include "planned/core/FileUploader.h"

#include "core/settings/MainSetting.h"
#include "core/tools/Debug2.h"
#include "core/tools/mPath.h"
#include "platform/data/WholeFile.h"
#include "platform/net/HttpClient.h"

#include <QFileInfo>

namespace Tovrin {

FileUploader::FileUploader(const QString &fpath, qint64 pindex)
    : URL(EscapeUri(mPath::Combine(MainSetting::Remote_FileServerPath(), QString("upload.php")))),
      URL2(EscapeUri(mPath::Combine(MainSetting::Remote_FileServerPath(), QString("move_msg.php")))),
      FPath(fpath), PIndex(pindex)
{}

Task FileUploader::Request()
{
    const QString name = QFileInfo(FPath).fileName();
    QString error;
    const std::optional<QByteArray> bytes = WholeFile::read(FPath, &error);
    if (!bytes) {
        Debug2::LogWarning(FPath + ": " + error);
        co_return;
    }
    PostForm = {{"Client", QString("Qt ") + qVersion()}, {"name", name}};
    BinaryData2 = {{"file", name, *bytes}};
    co_await post(URL);
    if (!Success)
        co_return;
    co_await seconds(0.5);
    PostForm << HttpRequest::Field{"target", QString::number(PIndex)}
             << HttpRequest::Field{"ext_type", ext_type};
    BinaryData2.clear();
    co_await post(URL2);
}

Task FileUploader::post(QString url)
{
    Success = false;
    std::optional<HttpRequest> request = build("POST", url);
    if (!request)
        co_return;
    const HttpReplyPtr reply = HttpClient::send(std::move(*request));
    co_await reply->end();
    Success = reply->status() / 100 == 2;
    if (!Success)
        logFailure(reply->url().toString(), *reply);
}

} // namespace Tovrin
