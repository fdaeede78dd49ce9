#pragma once

#include "capture/forms/FormPhotos.h"

// The strip for the photos of a count, which always has one empty place at the end.
struct CountPhotos {
    static UIPhotoSlider *
    Load(const std::shared_ptr<FormPhotos> &photos, const std::function<void()> &OnChanged = [] {});
};
