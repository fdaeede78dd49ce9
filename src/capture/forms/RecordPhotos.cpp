/*
 * Turns the photos of a record into cells for a strip and completes a change that Edit() has
 * already saved. DropCopies() then clears cached files after a removal, and send() passes the
 * change on and reports to the page.
 */
#include "capture/forms/RecordPhotos.h"

#include "core/pictures/CachedPicture.h"
#include "core/settings/MainSetting.h"
#include "core/tools/Debug2.h"
#include "shell/forms/Confirm.h"

static UIPhotoCell::Photo cell(const PhotoSlot &photo)
{
    return {.Index = photo.I,
            .URLThumb = photo.thumbnail,
            .URLFullSize = photo.full,
            .Note = photo.note,
            .Waits = photo.waits};
}

UIPhotoSlider::Photos RecordPhotos::Places(const QList<PhotoSlot> &photos, int Count)
{
    UIPhotoSlider::Photos cells;
    // Without a count, the photos keep their order and no empty places are added.
    if (Count == 0)
        std::ranges::transform(photos, std::back_inserter(cells), cell);
    // Places count from 1. With a count of 3 and photos at 1 and 3, the second cell is empty and
    // has index 2. If two photos share a place, the first is shown.
    for (int place = 1; place <= Count; ++place) {
        const auto photo = std::ranges::find(photos, place, &PhotoSlot::I);
        cells.append(photo == photos.end() ? UIPhotoCell::Photo{.Index = place} : cell(*photo));
    }
    // Relies on waiting photos having an index outside 1 to Count, or they would appear twice.
    for (const PhotoSlot &photo : photos) {
        if (Count > 0 && photo.waits)
            cells.append(cell(photo));
    }
    return cells;
}

void RecordPhotos::DropCopies(const QList<PhotoSlot> &before, const UIPhotoCell::Change &change)
{
    if (!change.JPEG.isEmpty())
        return;
    // Needs the list from before the change, which still has the addresses of the removed photo.
    for (const PhotoSlot &photo : before) {
        if (photo.I != change.Index)
            continue;
        for (const QString &address : {photo.thumbnail, photo.full})
            CachedPicture(MainSetting::TempPath(), address).remove();
    }
}

void RecordPhotos::send(const SavedWork &saved, const RecordType &table, const UIPhotoCell::Change &change,
                        const std::function<void()> &OnSaved)
{
    Debug2::LogFormat("Image, Index:{0}, byte.Count:{1}, Changed:True", {change.Index, change.JPEG.size()});
    const bool runs = Confirm::Run({.Database = saved.database,
                                    .Saved = saved,
                                    .Text = change.JPEG.isEmpty() ? "[[正在移除圖片]]" : "[[正在新增圖片]]",
                                    .Tables = {&table}});
    // If Run() returns false, the page isn't told, although the change is already saved.
    if (runs)
        OnSaved();
}
