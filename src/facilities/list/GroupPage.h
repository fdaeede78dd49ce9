/*
 * Leads from a list of groups to the cards of one group and on to a record or the photo form, for
 * any View class whose texts and keys a subclass supplies. Rows keep only keys and read their
 * records at the tap. AutoClick remembers which group and record to reopen: saving photos sets it,
 * and OpenLink follows it by opening the same pages in the same order.
 */
#pragma once

#include "facilities/list/BatchPhotos.h"
#include "shell/listpages/ListPage.h"
#include "shell/listpages/RecordLink.h"
#include "shell/lists/RecordCards.h"
#include "shell/lists/UIpageLoopMS.h"
#include "shell/pages/HeaderButton.h"
#include "shell/views/FacilityTexts.h"
#include "shell/views/SubView.h"
#include "shell/views/Ticks.h"

// The page with groups of facilities or assets. `View` is the inter_DB class. A tap on a group opens its
// cards, and a tap on a card the record. The photos of selected cards can be changed together.
template<class View> class GroupPage : public ListPage<UIpageLoopFacilitiesGroup> {
public:
    using Record = std::shared_ptr<View>;
    using Group = QList<Record>;

    // As a static member of a template, it exists once for each View, so facilities and assets
    // don't overwrite each other's link.
    static inline RecordLink AutoClick; // reset when the group is closed or a record opened
    static void Aim(int Area, int ID) { AutoClick = RecordLink::To(Area, ID); }

protected:
    struct Texts {
        QString Kind;  // "[[系統類別]]"
        QString List;  // "[[設備列表]]"
        QString Count; // "[[設備數量]]"
    };
    virtual Texts texts() const = 0;
    // Must give the key that View::GetByIds takes, because the keys stored in AutoClick are read
    // back with it.
    virtual int keyOf(const View &record) const = 0;
    virtual QString nameOf(const View &record) const = 0;
    virtual FacilityCell::Metadata cardOf(const View &record) const = 0;
    virtual UIInfo::Arguments headOf(const View &record, const Marked &count) const = 0;
    // An implementation must pass OnPhotoSaved on, as it sets the link that leads back to this
    // record.
    virtual void openRecord(const Record &record, int Area, const std::function<void()> &OnPhotoSaved) = 0;

    // Converts groups to rows.
    template<class Groups> Items rowsOf(const Groups &groups)
    {
        Items rows;
        for (const auto &[group, keys] : groups) {
            const QString count = Translator::Translate(texts().Count) + ": " + QString::number(keys.size());
            const UIMSCell::Row kind{Translator::Translate(texts().Kind),
                                     group.Get_Class_Sysname().join('/')};
            // The records are read at the tap, so the group can be smaller than the count shown
            // here, or empty.
            rows.append(std::make_shared<UIMSCell::Metadata>(UIMSCell::Metadata{
                .Title = group.name,
                .Texts = {kind},
                .QuickViews = {{count, MyColor_Orange}},
                .OnClick = [this, keys = keys] { OnView_Facilities(View::GetByIds(keys)); }}));
        }
        return rows;
    }

    void OpenLink() override
    {
        // A copy, because OnView_Content clears AutoClick while the loop below still compares with
        // the link.
        const RecordLink link = AutoClick;
        const Group group = View::GetByIds(link.Group);
        if (group.isEmpty())
            return;
        OnView_Facilities(group);
        for (const Record &record : group) {
            // With the group 4, 7, 9 and the record 7, the three cards open first and then record
            // 7. If no key matches, only the cards open.
            if (keyOf(*record) == link.Record)
                OnView_Content(record, link.Area, group);
        }
    }

private:
    QList<int> keysOf(const Group &group) const
    {
        QList<int> keys;
        for (const Record &record : group)
            keys.append(keyOf(*record));
        return keys;
    }

    void OnView_Facilities(const Group &group) // the group may be empty by now
    {
        const std::function<FacilityCell::Metadata(const View &)> card = [this](const View &record) {
            return cardOf(record);
        };
        const std::function<void(const Record &)> open = [=, this](const Record &record) {
            OnView_Content(record, 0, group);
        };
        const auto cards = RecordCards::of(group, card, open);
        auto *list = UIPageLoopFacilities::Load();
        // first() needs an element, so an empty group gets an empty text.
        auto *strip = UIStateLable::Load(
            {.Text = group.isEmpty() ? QString() : nameOf(*group.first()),
             .QuickViews = {FacilityTexts::count(texts().Count, int(group.size()), MyColor_Orange)},
             .OnValueChanged = [](bool) {}});
        // Going back clears the link, or OpenLink could open the group again.
        SubView::open(
            {.Title = texts().List, .Content = list, .Head = strip, .OnBack = [] { AutoClick = {}; }});
        // The ticked cards are gathered at the press, not when the button is made.
        auto *photos = HeaderButton::AddText(
            "設備列表_批圖", "[[批圖]]", [=, this] { PPhotoUpload(RecordCards::ticked<View>(cards), group); },
            false);
        // The cards keep this callback, so it mustn't keep the cards.
        Ticks::Show(list, cards, strip, [list, photos] {
            // Keeps the button off while nothing is ticked; PPhotoUpload relies on this.
            photos->SetInteractable(!RecordCards::ticked<View>(list->Metadatas()).isEmpty());
        });
        if (group.isEmpty())
            ShowNoData(list->node());
    }

    void OnView_Content(const Record &record, int Area, const Group &group)
    {
        // Cleared before the record opens, so that only a saved photo sets the link again.
        AutoClick = {};
        // The keys are worked out now, so the callback holds numbers instead of the records.
        openRecord(record, Area, [keys = keysOf(group), key = keyOf(*record)] { AutoClick = {keys, key}; });
    }

    void PPhotoUpload(const Group &ticked, const Group &group)
    {
        // ticked must not be empty, as its first record supplies the head. Three ticked cards give
        // the count "(3)".
        const Marked count{.Text = '(' + QString::number(ticked.size()) + ')'};
        // The link gets the keys of the whole group, not just the ticked ones, so that all its
        // cards come back after saving.
        Form::open<BatchPhotos<View>>(ticked, headOf(*ticked.first(), count),
                                      [keys = keysOf(group)] { AutoClick = {keys}; });
    }
};
