/*
 * Turns records into cards for a list, and ticked cards back into records. of() stores the shared
 * pointer to the record in Obj, and ticked() takes it out again, so both must be called with the
 * same View.
 */
#pragma once

#include "shell/lists/UIPageLoopFacilities.h"

// Cards of facilities, assets or consumables with their photos. `View` is the inter_DB class.
class RecordCards {
public:
    using Cards = UIPageLoopFacilities::Items;

    template<class View>
    static Cards of(const QList<std::shared_ptr<View>> &Records,
                    const std::function<FacilityCell::Metadata(const View &)> &CardOf,
                    const std::function<void(const std::shared_ptr<View> &)> &OnClick)
    {
        // The photos are fetched in one call and matched by index, so the result needs an entry
        // for each record, an empty one where there is no photo.
        const auto photos = View::GetFacilityPics(Records);
        Cards cards;
        for (qsizetype i = 0; i < Records.size(); ++i) {
            const auto card = std::make_shared<FacilityCell::Metadata>(CardOf(*Records[i]));
            if (!photos[i].isEmpty())
                card->Avatar = {photos[i].first().thumbnail, photos[i].first().full};
            // The handler holds its own shared pointer, which keeps the record alive after
            // `Records` is gone.
            card->OnClick = [OnClick, record = Records[i]] { OnClick(record); };
            card->Obj = Records[i];
            cards.append(card);
        }
        return cards;
    }

    // The records of selected cards.
    template<class View> static QList<std::shared_ptr<View>> ticked(const Cards &cards)
    {
        QList<std::shared_ptr<View>> records;
        for (const auto &card : cards) {
            // The cast below throws std::bad_any_cast if Obj holds another type.
            if (card->IsOn)
                records.append(std::any_cast<std::shared_ptr<View>>(card->Obj));
        }
        return records;
    }
};
