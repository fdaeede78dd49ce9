// 50 pages in parallel from a server that takes 50 ms for each, against the minimum time with five
// connections.
#include "planned/core/RestServerCommunicatorAuto.h"

#include "Compare.h"
#include "core/settings/SettingFile.h"
#include "platform/data/Reflect.h"
#include "practice/WebServer.h"

#include <QEventLoop>
#include <QGuiApplication>
#include <QTemporaryDir>

namespace {

constexpr int pages = 50;
constexpr int perPage = 100;
constexpr std::chrono::milliseconds thinking(50);

struct Part {
    RECORD(Part)
    FIELD(int, id);
};
REFLECT(Part)

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const QTemporaryDir folder;
    SettingFile::LocalDataPath = folder.path();
    // The array stays open here; the handler adds the closing bracket to each response.
    std::string records = "[{\"id\":0}";
    for (int id = 1; id < perPage; ++id)
        records += ",{\"id\":" + std::to_string(id) + '}';
    WebServer server;
    // The request's page isn't looked at: every response has the same 100 records, while the
    // header announces 50 * 100 = 5,000 in total.
    server.Get("/parts", [&](const httplib::Request &, httplib::Response &response) {
        std::this_thread::sleep_for(thinking);
        response.set_header("X-Pagination-Total-Count", std::to_string(pages * perPage));
        response.set_content(records + ']', "application/json; charset=utf-8");
    });
    server.open();

    // Five connections need 50 / 5 = 10 turns of 50 ms, so the minimum is about 500 ms. The limit
    // of 1.3 then allows about 650 ms.
    const double least = timed([] {
        for (int round = 0; round < pages / 5; ++round)
            std::this_thread::sleep_for(thinking);
    });
    const double ours = timed([&] {
        QEventLoop loop;
        RestServerCommunicatorAuto<Part>::Get()
            ->setRemoteServer(server.address())
            ->setRequestPoint("parts")
            ->setPerPage(perPage)
            ->setParallelDownload(true)
            ->ifSuccess([&](const auto &result) {
                // Only the full 5,000 records end the loop, so an incomplete result is never
                // reported as a time.
                if (result.data.size() == pages * perPage)
                    loop.quit();
            })
            ->Request();
        loop.exec();
    });
    return report("parallel read", ours, least, 1.3);
}
