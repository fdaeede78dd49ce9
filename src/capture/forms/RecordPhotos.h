#pragma once

#include "capture/photos/UIPhotoSlider.h"
#include "shell/views/SubPage.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/NewPhoto.h"
#include "storage/records/PhotoFiles.h"
#include "storage/sync/SavedWork.h"
#include "storage/views/PhotoSlot.h"
#include "ui/search/ShowProperties.h"

// The photos of an existing facility, asset or consumable. `View` is its inter_DB class.
//
//     page->AddChild(RecordPhotos::Edit(asset, [id] { … what the page opens again … }));
class RecordPhotos {
public:
    // An editable strip with all places. Each change is saved immediately, then `OnSaved` is called. The
    // change is sent under the loading panel, and the home scene is reloaded afterwards.
    template<class View>
    static UIPhotoSlider *Edit(const std::shared_ptr<View> &Record, const std::function<void()> &OnSaved)
    {
        using Table = typename View::PhotoTable;
        const QList<PhotoSlot> photos = Record->GetFacilityPics();
        const auto change = [=](const UIPhotoCell::Change &change) {
            const SavedWork saved(db_inter::FindTable<Table>());
            try {
                Apply(*Record, change.Index, NewPhoto(change.JPEG), photos);
            } catch (...) { // the strip undoes the change
                PhotoFiles::clean();
                throw;
            }
            DropCopies(photos, change);
            send(saved, recordType<Table>(), change, OnSaved);
        };
        return UIPhotoSlider::Load(Places(photos, View::MAX_PIC), true, change);
    }

    // Fills the first tab of the record's view with the photos and the fields.
    template<class View, class Stored>
    static void FillDetail(TessaroUI::UIPage *Page, const std::shared_ptr<View> &Record, const Stored &Fields,
                           const std::function<void()> &OnSaved)
    {
        SubPage page(Page);
        page.space();
        page.rule();
        page.add(Edit(Record, OnSaved));
        TessaroUI::Utility::ShowProperties_v2(&Fields, Page);
    }

    // Saves a change relative to the photos that were shown. Without a photo, the place becomes empty.
    template<class View>
    static void Apply(View &Record, int place, const NewPhoto &photo, const QList<PhotoSlot> &shown)
    {
        if (photo.name.isEmpty())
            Record.DeleteFacilityPic(place, &shown);
        else
            Record.UploadFacilityPic(place, photo, &shown);
    }

    // Deletes the cached files of a deleted photo.
    static void DropCopies(const QList<PhotoSlot> &before, const UIPhotoCell::Change &change);

    // The photos for a strip. With `Count`, includes empty places, followed by pending photos without a
    // place.
    static UIPhotoSlider::Photos Places(const QList<PhotoSlot> &photos, int Count = 0);

private:
    static void send(const SavedWork &saved, const RecordType &table, const UIPhotoCell::Change &change,
                     const std::function<void()> &OnSaved);
};
