/*
 * Builds a strip of photo places that grows when its last place is filled and shrinks when a place
 * is emptied, keeping the given FormPhotos in step with the cells.
 */
#include "stock/counting/CountPhotos.h"

#include "core/texts/Translator.h"

static void addPlace(UIPhotoSlider *strip, const std::shared_ptr<FormPhotos> &photos,
                     const std::function<void()> &OnChanged, int index)
{
    const QString note = Translator::Translate("[[盤點紀錄]]");
    const UIPhotoCell::Photo place{.Index = index, .Note = note, .NoteName = note};
    photos->Add(place);
    auto *cell = UIPhotoCell::Load(place, true, {}, true);
    cell->OnChanged = [=](const UIPhotoCell::Change &change) {
        const auto isEmpty = [&] { return photos->Photos().value(index).Name.isEmpty(); };
        // Read before Take changes the photo, since only a switch between empty and filled alters
        // the number of places. Replacing one photo by another leaves both values false and ends
        // below.
        const bool wasEmpty = isEmpty();
        photos->Take(change);
        OnChanged();
        if (isEmpty() == wasEmpty)
            return;
        if (wasEmpty)
            return addPlace(strip, photos, OnChanged, index + 1);
        photos->Remove(index);
        strip->RemoveChild(cell);
    };
    strip->AddChild(cell);
}

UIPhotoSlider *CountPhotos::Load(const std::shared_ptr<FormPhotos> &photos,
                                 const std::function<void()> &OnChanged)
{
    auto *strip = UIPhotoSlider::Load({}, true);
    addPlace(strip, photos, OnChanged, 0);
    return strip;
}
