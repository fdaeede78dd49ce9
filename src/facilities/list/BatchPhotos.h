#pragma once

#include "capture/forms/RecordPhotos.h"
#include "ui/widgets/display/UIInfo.h"

// The form that changes the photos of several records at once. A place that isn't touched stays as it is in
// each of them. At 送出 all are saved, or none.
class BatchPhotos {
public:
    using Changes = std::map<int, UIPhotoCell::Change>; // by place

    // `View` is inter_DB_Facility or inter_DB_Asset. `OnSaved` says what the page opens again afterwards.
    template<class View>
    static void open(const db_inter::List<View> &Records, const UIInfo::Arguments &Head,
                     const std::function<void()> &OnSaved)
    {
        const auto save = [Records](const Changes &changes) { Save(Records, changes); };
        open({Head, places(View::GetFacilityPics(Records), View::MAX_PIC),
              db_inter::FindTable<typename View::PhotoTable>(), save, OnSaved});
    }

    // Record by record, place by place.
    template<class View> static void Save(const db_inter::List<View> &Records, const Changes &changes)
    {
        for (const auto &record : Records) {
            for (const auto &[place, change] : changes)
                RecordPhotos::Apply(*record, change);
        }
    }

private:
    struct Form {
        UIInfo::Arguments Head;
        UIPhotoSlider::Photos Places;
        std::shared_ptr<::Database> Database;
        std::function<void(const Changes &)> Save;
        std::function<void()> OnSaved;
    };
    static UIPhotoSlider::Photos places(const QList<QList<PhotoSlot>> &photos, int count);
    static void open(const Form &form);
};
