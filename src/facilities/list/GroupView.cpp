/*
 * Opens the page of one group, with a strip that shows its name and count and a list of its cards.
 * The cards are shared objects: a tick changes the same records that the photo button filters when
 * it is pressed.
 */
#include "facilities/list/GroupView.h"

#include "core/texts/Translator.h"
#include "shell/pages/HeaderButton.h"
#include "shell/pages/PageBase.h"
#include "shell/views/FacilityTexts.h"
#include "shell/views/Ticks.h"

// Takes the list by value, so dropping the unticked cards leaves the caller's list whole.
static GroupView::Cards tickedOf(GroupView::Cards cards)
{
    cards.removeIf([](const auto &card) { return !card->IsOn; });
    return cards;
}

static UIStateLable *makeStrip(const GroupView::Arguments &arguments)
{
    const int count = int(arguments.Metadatas.size());
    return UIStateLable::Load(
        {.Text = arguments.Name,
         .QuickViews = {FacilityTexts::count(arguments.Count, count, PageBase::MyColor_Orange)},
         .OnValueChanged = [](bool) {}});
}

void GroupView::open(const Arguments &arguments)
{
    PageBase::MoveNext(Translator::Translate(arguments.Title), TessaroUI::UIBox::Height255, 0, 0,
                       arguments.OnBack);
    const PageBase::UIViewGroup &views = PageBase::Target();
    const Cards &cards = arguments.Metadatas;
    views.StatusGroup->ShowButton({});
    // The lambda copies the cards and the callback, since the arguments may be gone by the time of
    // the press.
    auto *photos = HeaderButton::AddText(
        "設備列表_批圖", "[[批圖]]", [cards, OnPhotos = arguments.OnPhotos] { OnPhotos(tickedOf(cards)); },
        false);
    auto *list = UIPageLoopFacilities::Load();
    views.PageGroup->AddChild(list);
    UIStateLable *strip = makeStrip(arguments);
    views.Row0->AddChild(strip);
    Ticks::Show(list, cards, strip, [list, photos] { // which the cards hold: it can't hold them
        // With two cards ticked the button is enabled; once both are unticked the filtered list is
        // empty and it is disabled.
        photos->SetInteractable(!tickedOf(list->Metadatas()).isEmpty());
    });
    PageBase::FillNullItem();
}
