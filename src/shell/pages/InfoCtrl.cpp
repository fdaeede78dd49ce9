/*
 * Builds the paging bar and keeps its position within From and To. A tap runs step(), which moves
 * Focus, updates the buttons through Check() and then calls the page. Hang() attaches the bar to a
 * page, and Of() finds it there among the direct children.
 */
#include "shell/pages/InfoCtrl.h"

#include "core/VYAB.h"
#include "core/tools/Debug2.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Templates.h"

InfoCtrl *InfoCtrl::Load(const QString &Text, int From, int To, int Focus,
                         std::function<void()> OnClick_LeftBTN, std::function<void()> OnClick_RightBTN)
{
    if (From > Focus || Focus > To) {
        Debug2::LogWarningFormat("傳入參數錯誤! From:{0}, To:{1}, Focus:{2}", {From, To, Focus});
        return nullptr;
    }
    auto *bar = Templates::load<InfoCtrl>(VYAB::_tessaroui + QString("/Info"));
    Graphics::setText(bar->TXT, Text);
    bar->From = From;
    bar->To = To;
    bar->Focus = Focus;
    bar->LeftBTN->onClick.add([bar, OnClick = std::move(OnClick_LeftBTN)] { bar->step(-1, OnClick); });
    bar->RightBTN->onClick.add([bar, OnClick = std::move(OnClick_RightBTN)] { bar->step(1, OnClick); });
    bar->Check();
    return bar;
}

InfoCtrl *InfoCtrl::Of(const Node *page)
{
    for (const Node *child : page->children()) {
        if (auto *bar = child->component<InfoCtrl>(); bar && child->active())
            return bar;
    }
    return nullptr;
}

void InfoCtrl::Hang(Node *page, InfoCtrl *bar)
{
    // Destroyed immediately, so that Of() can't find two bars.
    if (const InfoCtrl *earlier = Of(page))
        earlier->node()->destroyNow();
    if (bar)
        bar->node()->setParentNode(page);
}

void InfoCtrl::step(int by, const std::function<void()> &OnClick)
{
    Focus += by;
    Check();
    if (OnClick)
        OnClick();
}

void InfoCtrl::Check()
{
    // This keeps Focus in its range, as step() doesn't check it. With From = 1, To = 3 and Focus =
    // 3, only the left button works. If From equals To, neither does.
    LeftBTN->setInteractable(Focus != From);
    RightBTN->setInteractable(Focus != To);
}

void InfoCtrl::tellStrip() const
{
    if (Node *page = node()->parentNode())
        page->layoutState().markAbove();
}
