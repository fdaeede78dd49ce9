#include "PracticeCompany.h"

#include <httplib.h>

#include <stdexcept>

static const char home[] = R"(<!DOCTYPE html>
<html lang="zh-Hant-TW">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>青簷物業管理</title>
<style>
body { margin: 0; padding: 96px 28px; background: #0C2B3D; color: #A9BBC6; font: 15px/22px "Noto Sans CJK TC", sans-serif }
h1 { margin: 0 0 8px; color: #FFFFFF; font-size: 28px; line-height: 40px }
</style>
<h1>青簷物業管理</h1>
<p>從屋頂水塔到地下機房，每一棟樓都有人照看。</p>
</html>
)";

PracticeCompany::PracticeCompany(int port) : server(std::make_unique<httplib::Server>()), port(port)
{
    // The library's own options would let two companies share a port.
    server->set_socket_options([](socket_t socket) {
        int on = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    });
    server->set_tcp_nodelay(true);
    server->Get("/", [](const httplib::Request &, httplib::Response &response) {
        response.set_content(home, "text/html; charset=utf-8");
    });

    if (port == 0)
        this->port = server->bind_to_any_port("127.0.0.1");
    else if (!server->bind_to_port("127.0.0.1", port))
        this->port = -1;
    if (this->port < 0)
        throw std::runtime_error("cannot listen on port " + std::to_string(port));

    listener = std::thread([this] { server->listen_after_bind(); });
    // Before it runs, stop() would do nothing and the destructor wait for ever.
    while (!server->is_running())
        std::this_thread::yield();
}

PracticeCompany::~PracticeCompany()
{
    server->stop();
    listener.join();
}

QString PracticeCompany::address() const { return QStringLiteral("http://127.0.0.1:%1/").arg(port); }
