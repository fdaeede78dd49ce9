#pragma once

#include "capture/photos/UIPhotoSlider.h"
#include "shell/views/SubPage.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/views/PhotoSlot.h"
#include "ui/search/ShowProperties.h"

// The photos of a stored facility, asset or consumable: `View` is its inter_DB class.
//
//     page->AddChild(RecordPhotos::Edit(asset, [id] { … what the page opens again … }));
class RecordPhotos {
public:
    // A strip with every place. Each change is saved at once and sent under the loading panel; then the home
    // scene is loaded anew. `OnSaved` is called before that.
    template<class View>
    static UIPhotoSlider *Edit(const std::shared_ptr<View> &Record, const std::function<void()> &OnSaved)
    {
        using Table = typename View::PhotoTable;
        const QList<PhotoSlot> photos = Record->GetFacilityPics();
        const auto change = [=](const UIPhotoCell::Change &change) {
            Apply(*Record, change, photos); // an error takes the change back in the strip
            DropCopies(photos, change);
            send(db_inter::FindTable<Table>(), recordType<Table>(), change, OnSaved);
        };
        return UIPhotoSlider::Load(Places(photos, View::MAX_PIC), true, change);
    }

    // The first tab of its view: the photos, and below them what the record says.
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

    // Saves a change of what was shown. Without a photo there is none at this place any more.
    template<class View>
    static void Apply(View &Record, const UIPhotoCell::Change &change, const QList<PhotoSlot> &shown)
    {
        if (change.JPEG.isEmpty())
            Record.DeleteFacilityPic(change.Index, &shown);
        else
            Record.UploadFacilityPic(change.Index, change.JPEG, &shown);
    }

    // Of a photo that was deleted, once that is saved.
    static void DropCopies(const QList<PhotoSlot> &before, const UIPhotoCell::Change &change);

    // For a strip: the photos, or with `Count` each place from 1, also the empty ones, then what waits for
    // one.
    static UIPhotoSlider::Photos Places(const QList<PhotoSlot> &photos, int Count = 0);

private:
    static void send(const std::shared_ptr<Database> &database, const RecordType &table,
                     const UIPhotoCell::Change &change, const std::function<void()> &OnSaved);
};
