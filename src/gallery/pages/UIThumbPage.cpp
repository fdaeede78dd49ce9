/*
 * Shows a thumb with a photo beside one without, then a strip of five thumbs, once directly in a
 * page and once inside a message bubble.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/display/UITalkBubble.h"
#include "ui/widgets/display/UIThumb.h"
#include "ui/widgets/display/UIThumbViewer.h"

EXHIBIT(UIThumb)
{
    Node *ground = page.ground("a photo, none", 112, Qt::white);
    UIThumb::Load(Exhibit::photo("#39AB4A"), Exhibit::photo("#39AB4A"))->node()->setParentNode(ground);
    UIThumb::Load({}, {})->node()->setParentNode(ground);
}

EXHIBIT(UIThumbViewer)
{
    // Builds a new strip at each call: a node has one parent, so the page and the bubble cannot
    // share one.
    const auto strip = [] {
        auto *photos = UIThumbViewer::Load();
        for (const char *color : {"#39AB4A", "#299BD2", "#E08A11", "#B365A3", "#808080"})
            photos->AddChild(UIThumb::Load(Exhibit::photo(color), Exhibit::photo(color)));
        return photos;
    };
    page.add("in a page", strip());
    auto *bubble = UITalkBubble::Load({.Title = "工務組 早班", .Content = "現場照片"});
    bubble->AddChild(strip());
    page.add("in a message", bubble);
}
