// 100 MB through the download manager, against a plain loop from QNetworkReply to QFile.
#include "core/net/DownloadManager.h"

#include "Compare.h"
#include "practice/WebServer.h"

#include <QEventLoop>
#include <QGuiApplication>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QTemporaryDir>

namespace {

constexpr size_t size = 100 * 1024 * 1024;

void plainly(const QUrl &url, const QString &path)
{
    QNetworkAccessManager manager;
    QFile file(path);
    QEventLoop loop;
    file.open(QIODevice::WriteOnly);
    // Declared after the manager, the file and the loop, so the reply is destroyed before them.
    const std::unique_ptr<QNetworkReply> reply(manager.get(QNetworkRequest(url)));
    // Each piece is written as it arrives, so the 100 MB needn't be in memory at once.
    QObject::connect(reply.get(), &QNetworkReply::readyRead, [&] { file.write(reply->readAll()); });
    QObject::connect(reply.get(), &QNetworkReply::finished, &loop, &QEventLoop::quit);
    loop.exec();
}

void managed(const QUrl &url, const QString &path)
{
    QEventLoop loop;
    const auto download = Tovrin::DownloadManager::Create(url.toString(), path);
    download->OnFinish.add([&](auto &) { loop.quit(); });
    // An error ends the process, so a failed download can't pass for a fast one.
    download->OnError.add([&](auto &failed) { qFatal("%s", qPrintable(failed.ErrorMessage)); });
    loop.exec();
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const std::string part(1024 * 1024, 'x');
    WebServer server;
    server.Get("/model", [&](const httplib::Request &, httplib::Response &response) {
        // The server sends the same block of 1 MB again and again, so it needs little memory and
        // time itself. left is what remains of the whole size, and the minimum keeps the last
        // write from exceeding it. part is declared before the server and so outlives it.
        response.set_content_provider(size, "application/octet-stream",
                                      [&](size_t, size_t left, httplib::DataSink &sink) {
                                          return sink.write(part.data(), std::min(left, part.size()));
                                      });
    });
    server.open();
    const QUrl url = server.address() + "model";
    const QTemporaryDir folder;

    // The first transfer isn't measured, so one-time costs don't fall on the first round.
    plainly(url, folder.filePath("warm-up"));
    const Alternating time(
        15, [&] { plainly(url, folder.filePath("plain")); },
        [&] { managed(url, folder.filePath("managed")); });
    return report("download", time.ours, time.plain, 1.2);
}
