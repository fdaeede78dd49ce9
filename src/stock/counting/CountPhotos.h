#pragma once

#include "capture/forms/FormPhotos.h"

// The strip for the photos of a count: as many as are taken, and one empty place behind them.
struct CountPhotos {
    static UIPhotoSlider *Load(
        const std::shared_ptr<FormPhotos> &photos, const std::function<void()> &OnChanged = [] {});
};
