/*
 * Manages the views of the regions and the steps between their sub-views. FocusOn() creates a
 * region's four strips and its header on first use and hides those of the other regions.
 * MoveNext() shifts the strips together and leaves a closure in the header that restores the
 * previous state, and going back runs through that header. Most functions work on Target(), so
 * FocusOn() must have been called before them.
 */
#include "shell/pages/PageBase.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/tree/Graphics.h"
#include "shell/pages/Placard.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/widgets/pages/UINull.h"

using TessaroUI::UIBox;

static std::array<UIMoveable *, 4> stripsOf(const PageBase::UIViewGroup &views)
{
    return {views.Row0, views.Row1, views.Bottom, views.PageGroup};
}

static void stepBack()
{
    Debug2::Log("回到上一頁");
    // The strips move together, as in MoveNext(), so that their positions stay in step.
    for (UIMoveable *strip : stripsOf(PageBase::Target()))
        strip->MoveBack();
    PageBase::Target().StatusGroup->RemoveLastTitle();
}

static PageBase::UIViewGroup makeViews(const QString &name)
{
    // OpenMenu is read at the tap, so it may be set after the views were created.
    const auto openMenu = [] {
        if (PageBase::OpenMenu)
            PageBase::OpenMenu();
    };
    const PageBase::UIViewGroup views{
        .Row0 = UIBox::Load(name + ".Row0"),
        .Row1 = UIBox::Load(name + ".Row1"),
        .Bottom = UIBox::Load(name + ".Bottom"),
        .PageGroup = UIPages::Load(name + ".PageGroup"),
        .StatusGroup = UIStatusButtonGroup::Load(name + ".StatusGroup", stepBack, openMenu),
    };
    UIContainer *root = PageBase::Viewer();
    root->AddChildToViewer0(views.Row0);
    root->AddChildToViewer0(views.Row1);
    root->AddChildToViewer1(views.Bottom);
    root->AddChildToViewer2(views.PageGroup);
    root->AddStatusGroup(views.StatusGroup);
    return views;
}

void PageBase::UIViewGroup::SetIsVisible(bool visible) const
{
    StatusGroup->SetIsActive(visible);
    for (UIMoveable *strip : stripsOf(*this))
        strip->SetIsActive(visible);
}

CanvasGroup *PageBase::Canvas() { return TessaroUI::Utility::FindCanvasRoot(Viewer()->node()); }

void PageBase::FocusOn(RegionEnum_all Region)
{
    OnRegion = Region;
    if (!Regions.contains(Region))
        Regions.emplace(Region, makeViews(NameOf(Region)));
    for (const auto &[region, views] : Regions)
        views.SetIsVisible(region == Region);
}

void PageBase::Clear(RegionEnum_all Region)
{
    const auto found = Regions.find(Region);
    if (found == Regions.end())
        return;
    const UIViewGroup &views = found->second;
    for (UIMoveable *strip : stripsOf(views))
        strip->Clear();
    // Clearing removes the cells but the strips would keep their height, so it is reset for the
    // next page.
    for (UIBox *strip : {views.Row0, views.Row1, views.Bottom})
        strip->SetHeight(0);
    views.StatusGroup->Clear();
}

void PageBase::Delete(RegionEnum_all Region)
{
    // Clear() finds the views through the map, so it must run before they are extracted. If this
    // is the current region, Target() throws until FocusOn() is called.
    Clear(Region);
    const auto views = Regions.extract(Region);
    if (views.empty())
        return;
    views.mapped().SetIsVisible(false);
    views.mapped().StatusGroup->node()->destroy();
    for (const UIMoveable *strip : stripsOf(views.mapped()))
        strip->node()->destroy();
}

// Only forgets the views, without touching their nodes, which belong to the root.
void PageBase::Reset() { Regions.clear(); }

void PageBase::MoveNext(const QString &Title, std::optional<float> NewRow0H, std::optional<float> NewRow1H,
                        std::optional<float> NewBottomH, std::function<void()> OnClick_Back)
{
    const UIViewGroup &views = Target();
    // Looks up the views again at each call, because the closure below runs later, when the user
    // goes back.
    const auto setHeights = [](float row0, float row1, float bottom) {
        Target().Row0->SetHeight(row0);
        Target().Row1->SetHeight(row1);
        Target().Bottom->SetHeight(bottom);
    };
    // Read before the change, as they are what going back restores. If Row0 is 50 high and
    // NewRow0H is 0, it becomes 0 now and 50 again later. Each open view has its own closure, so
    // nested views are undone step by step.
    const float row0 = views.Row0->Height(), row1 = views.Row1->Height(), bottom = views.Bottom->Height();
    setHeights(NewRow0H.value_or(row0), NewRow1H.value_or(row1), NewBottomH.value_or(bottom));
    // Saved before the sub-view can change the header's buttons.
    const auto buttons = views.StatusGroup->ButtonStates();
    views.StatusGroup->ShowBackButton(true, [=, OnClick_Back = std::move(OnClick_Back)] {
        setHeights(row0, row1, bottom);
        Target().StatusGroup->Restore(buttons);
        if (OnClick_Back)
            OnClick_Back();
        WentBack.raise();
    });
    views.StatusGroup->AddTitle(Title);
    for (UIMoveable *strip : stripsOf(views))
        strip->MoveNext();
}

// Takes the same way as a tap on the header's button, so that heights and buttons are restored
// here too.
void PageBase::MoveBack() { Target().StatusGroup->OnClick_BackButton(); }

void PageBase::MoveToOrigin()
{
    for (UIMoveable *strip : stripsOf(Target()))
        strip->MoveToOrigin();
}

void PageBase::FillNullItem()
{
    for (UIMoveable *strip : stripsOf(Target())) {
        // A strip needs a child at index CurPos. With CurPos = 2 and one child, two empty cells
        // are added. A strip that already has its cell is left alone, so call this after adding
        // the real ones.
        while (strip->CurPos >= strip->node()->children().size())
            strip->AddChild(UINull::Load());
    }
}

static void destroyPlacards(const Node *parent)
{
    for (Node *child : parent->children()) {
        // Placards are recognised by their object name at any depth, so one that was put into a
        // nested node is removed too.
        if (child->objectName() == "NoData")
            child->destroy();
        else
            destroyPlacards(child);
    }
}

static Node *newPlacard(Node *parent)
{
    destroyPlacards(parent);
    Node *placard = Templates::load("NoData");
    placard->setParentNode(parent);
    return placard;
}

void PageBase::ShowNoData(Node *Parent, const QString &Text)
{
    // The text is translated here, so pass the key.
    Graphics::setText(newPlacard(Parent)->child("Text"), Translator::Translate(Text));
}

void PageBase::ShowNoData(Node *Parent, const NoData::Tables &Of, const std::function<void()> &Read)
{
    newPlacard(Parent)->component<Placard>()->Follow(Of, Read);
}
