#pragma once

#include "platform/time/Task.h"

#include <memory>

class ModelDBProcessor_V2;

// Downloads the pictures that a new model names. One that can't be had is taken from the old model's folder.
class ModelPictures {
public:
    // `part` tells how far it is.
    static Task fetch(std::shared_ptr<ModelDBProcessor_V2> next, const QString &oldFolder,
                      std::shared_ptr<float> part);
};
