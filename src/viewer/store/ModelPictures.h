#pragma once

#include "platform/time/Task.h"

#include <memory>

class ModelDBProcessor_V2;

// Downloads the pictures of a new model. If a picture isn't available, it is copied from the old model.
class ModelPictures {
public:
    // `part` receives the progress from 0 to 1.
    static Task fetch(std::shared_ptr<ModelDBProcessor_V2> next, const QString &oldFolder,
                      std::shared_ptr<float> part);
};
