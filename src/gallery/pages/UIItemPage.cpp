#include "gallery/frame/Exhibit.h"
#include "ui/viewerkit/UIItemBase.h"
#include "ui/viewerkit/UIItemToggle.h"

EXHIBIT(UIItemBase)
{
    const auto click = [](UIItemBase *row) { Exhibit::told("OnClick_Response", row->Text()); };
    const QColor primary("#005E93");
    page.caption("arrowS, left");
    page.add(UIItemBase::Load_Button({.Text = "樓層",
                                      .Style = UIItemBase::StyleEnum::arrowS,
                                      .Alignment = TextAnchor::MiddleLeft,
                                      .OnClick_Response = click,
                                      .Icon = Exhibit::icon("New_樓層"),
                                      .IconColor = primary})
                 ->node());
    page.caption("arrowR, centred");
    page.add(UIItemBase::Load_Button({.Text = "結構柱",
                                      .Style = UIItemBase::StyleEnum::arrowR,
                                      .OnClick_Response = click,
                                      .Icon = Exhibit::icon("New_透視"),
                                      .IconColor = primary})
                 ->node());
    page.caption("not Interactable");
    page.add(UIItemBase::Load_Button({.Text = "透視管路",
                                      .Alignment = TextAnchor::MiddleLeft,
                                      .OnClick_Response = click,
                                      .Interactable = false})
                 ->node());
}

EXHIBIT(UIItemToggle)
{
    const auto group = std::make_shared<Welmar::UI::UIToggleGroup>();
    group->OnChanged = [](const QList<UIItemToggle *> &on, const QList<UIItemToggle *> &off) {
        Exhibit::told("OnChanged", on.first()->Text(), off.size());
    };
    page.caption("one of three");
    for (const char *name : {"透視", "不透視", "不顯示"}) {
        page.add(UIItemToggle::Load({.Text = name,
                                     .Group = group,
                                     .IsOn = group->Toggles().isEmpty(),
                                     .Icon = Exhibit::icon(QString("New_") + name)})
                     ->node());
    }
}
