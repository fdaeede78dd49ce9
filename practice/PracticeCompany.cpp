#include "PracticeCompany.h"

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

PracticeCompany::PracticeCompany(int port) : WebServer(port)
{
    Get("/", [](const httplib::Request &, httplib::Response &response) {
        response.set_content(home, "text/html; charset=utf-8");
    });
    open();
}
