#include "Exhibit.h"
#include "settings/MainSetting.h"
#include "widgets/display/UITalkBubble.h"
#include "widgets/display/UIThumb.h"
#include "widgets/display/UIThumbViewer.h"

#include <QPainter>

// A photo that waits to be sent: it needs no server.
static QString waitingPhoto(const QColor &color)
{
    const QString path = MainSetting::TempPath() + "/Gallery" + color.name().mid(1) + ".png";
    QImage image(400, 300, QImage::Format_RGB32);
    image.fill(color);
    QPainter(&image).fillRect(0, 200, 400, 100, color.darker());
    image.save(path);
    return path;
}

EXHIBIT(UIThumb)
{
    static const auto listener =
        UIThumb::OnOpen.add([](const QString &address) { Exhibit::told("OnOpen", address); });
    Q_UNUSED(listener)
    Node *ground = page.ground("a photo, none", 112, Qt::white);
    UIThumb::Load(waitingPhoto("#39AB4A"), "full")->node()->setParentNode(ground);
    UIThumb::Load({}, {})->node()->setParentNode(ground);
}

EXHIBIT(UIThumbViewer)
{
    const auto strip = [] {
        auto *photos = UIThumbViewer::Load();
        for (const char *color : {"#39AB4A", "#299BD2", "#E08A11", "#B365A3", "#808080"})
            photos->AddChild(UIThumb::Load(waitingPhoto(color), color));
        return photos;
    };
    page.add("in a page", strip());
    auto *bubble = UITalkBubble::Load({.Title = "工務組 早班", .Content = "現場照片"});
    bubble->AddChild(strip());
    page.add("in a message", bubble);
}
