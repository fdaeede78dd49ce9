/*
 * Lays out the tab bar for the current orientation and again at each change of it. A change moves
 * the bar and its shadow, swaps the layout group of the tabs and then puts the tabs in order. Tabs
 * join one toggle group in AddChild(), and a change in the width of a tab's text has the letters
 * of all tabs adjusted together.
 */
#include "shell/home/Toolbox.h"

#include "platform/graphics/Letters.h"
#include "platform/rect/HorizontalLayoutGroup.h"
#include "platform/rect/VerticalLayoutGroup.h"
#include "platform/tree/Graphics.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"

using TessaroUI::UIToolbarItemLabel;

static void place(Node *node, QPointF anchorMin, QPointF anchorMax, QPointF pivot, QPointF offsetMin,
                  QPointF offsetMax)
{
    node->setRectangle(anchorMin, anchorMax, pivot, {}, {});
    // The offsets are measured from the anchors, so they come after these.
    node->setOffsetMin(offsetMin);
    node->setOffsetMax(offsetMax);
}

static Node *textOf(const Node *tab) { return tab->child("Content")->child("Text"); }

static void shareLetters(const Node *tabs)
{
    std::vector<Letters::Place> texts;
    for (const Node *tab : tabs->children()) {
        const Node *text = textOf(tab);
        // The texts are handled together or not at all. When the missing width arrives, the
        // widthChanged connection made in AddChild() leads here again.
        if (text->width() <= 0) // not laid out yet
            return;
        texts.push_back({Graphics::label(text), text->width()});
    }
    Letters::share(texts);
}

bool Toolbox::landscape() { return IOSDevices::Orientation() == OrientationEnum::LandscapeLeft; }

void Toolbox::onCreate()
{
    listen(IOSDevices::OnOrientationChanged, [this] { OnOrientationChanged(); });
    // The listener covers later changes, so the first layout is done here.
    OnOrientationChanged();
}

UIToolbarItemLabel *Toolbox::AddChild(UIToolbarItemLabel *Item)
{
    Item->SetGroup(ToggleGroupRT()->component<MyToggleGroup>());
    // In landscape a new tab goes in front of the others, which is the top of the column, so the
    // first one added ends up at the bottom.
    Item->node()->setParentNode(ToggleGroupRT(), landscape() ? 0 : -1);
    connect(textOf(Item->node()), &Node::widthChanged, this, [this] { shareLetters(ToggleGroupRT()); });
    return Item;
}

void Toolbox::OnOrientationChanged()
{
    if (landscape())
        layOutBeside();
    else
        layOutBelow();
    QList<Node *> tabs = ToggleGroupRT()->children();
    std::ranges::sort(tabs, {}, &Node::objectName);
    // Tabs A, B, C are moved one after the other. Moving each to the end gives A, B, C from left
    // to right, and moving each to the front gives C, B, A from top to bottom, with A at the
    // bottom.
    for (Node *tab : tabs)
        tab->setSiblingIndex(landscape() ? 0 : int(tabs.size()) - 1);
    emit orientationChanged();
}

void Toolbox::layOutBelow()
{
    const double height = Extensions::ToPixel(52, true, 6, false);
    place(ShadowIMG, {0, 1}, {1, 1}, {0.5, 0}, {}, {0, double(Extensions::ToPixel(9.67f, false, {}, false))});
    place(node(), {0, 0}, {1, 0}, {0.5, 0}, {}, {0, height});
    place(ToggleGroupRT(), {0, 1}, {1, 1}, {0.5, 1}, {0, -height}, {});
    lineUp<HorizontalLayoutGroup, VerticalLayoutGroup>();
}

void Toolbox::layOutBeside()
{
    const double width = Extensions::ToPixel(44, true, 6, false);
    place(ShadowIMG, {0, 0}, {0, 1}, {0, 0.5}, {-3, -double(Extensions::ToPixel(123))}, {});
    place(node(), {1, 0}, {1, 1}, {1, 0.5}, {-width, 0}, {});
    place(ToggleGroupRT(), {0, 0}, {0, 1}, {0, 0.5}, {}, {width, 0});
    lineUp<VerticalLayoutGroup, HorizontalLayoutGroup>();
}

template<class Group, class Other> void Toolbox::lineUp() const
{
    Node *tabs = ToggleGroupRT();
    // The group of the other direction has to go first, or both would place the same tabs.
    if (auto *other = tabs->component<Other>())
        other->remove();
    // A group that is already there has been set up below by an earlier call.
    if (tabs->component<Group>())
        return;
    auto *group = tabs->add<Group>();
    group->setChildAlignment(LayoutGroup::MiddleCenter);
    group->setControlWidth(true);
    group->setControlHeight(true);
    group->setExpandWidth(true);
    group->setExpandHeight(true);
}
