#pragma once

#include "capture/forms/RecordPhotos.h"
#include "shell/forms/Form.h"
#include "ui/widgets/display/UIInfo.h"

// The form to change the photos of several records at once. `View` is inter_DB_Facility or inter_DB_Asset.
// Places without a change keep the photo of each record. 送出 saves all records in one transaction.
template<class View> class BatchPhotos : public Form {
public:
    using Records = db_inter::List<View>;
    using Photos = QList<QList<PhotoSlot>>;             // photos of each record
    using Changes = std::map<int, UIPhotoCell::Change>; // by place

    // `OnSaved` must set what the page opens afterwards.
    BatchPhotos(const Records &records, const UIInfo::Arguments &Head, std::function<void()> OnSaved)
        : Form({.Title = "[[批次上傳圖片]]",
                .Button = "設備列表_批圖_送出",
                .ButtonText = "[[送出]]",
                .ButtonWaits = true,
                .Head = UIInfo::Load(Head)}),
          m_records(records), m_photos(View::GetFacilityPics(records)), m_onSaved(std::move(OnSaved))
    {}

    // Saves each change for each record. `photos` are those from when the form was opened.
    static void Save(const Records &records, const Photos &photos, const Changes &changes)
    {
        std::map<int, NewPhoto> taken; // all records share their files
        for (const auto &[place, change] : changes)
            taken.emplace(place, change.JPEG);
        for (qsizetype i = 0; i < records.size(); ++i) {
            for (const auto &[place, photo] : taken)
                RecordPhotos::Apply(*records[i], place, photo, photos[i]);
        }
    }

private:
    void fill(SubPage &page) override
    {
        page.space();
        page.rule();
        page.add(UIPhotoSlider::Load(places(), true, [this](const UIPhotoCell::Change &change) {
            m_changes[change.Index] = change;
            changed();
        }));
        page.rule();
    }

    // The places of the strip. Each shows the first photo that any record has there.
    UIPhotoSlider::Photos places() const
    {
        QList<PhotoSlot> all;
        for (const QList<PhotoSlot> &ofOne : m_photos)
            all.append(ofOne);
        all.removeIf([](const PhotoSlot &photo) { return photo.waits; });
        UIPhotoSlider::Photos places = RecordPhotos::Places(all, View::MAX_PIC);
        for (UIPhotoCell::Photo &place : places)
            place.Duplicate = !place.URLThumb.isEmpty();
        return places;
    }

    bool isComplete() const override { return !m_changes.empty(); }

    void save() override
    {
        const bool saved = saveAndSend({.Database = db_inter::FindTable<typename View::PhotoTable>(),
                                        .Save = [this] { Save(m_records, m_photos, m_changes); },
                                        .Text = "[[開始同步]]..."});
        if (!saved)
            return PhotoFiles::clean();
        for (const QList<PhotoSlot> &ofOne : m_photos) {
            for (const auto &[place, change] : m_changes)
                RecordPhotos::DropCopies(ofOne, change);
        }
        m_onSaved();
    }

    const Records m_records;
    const Photos m_photos;
    const std::function<void()> m_onSaved;
    Changes m_changes;
};
