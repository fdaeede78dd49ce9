#pragma once

#include "platform/time/Task.h"

#include <QStringList>

#include <memory>

class ModelDBProcessor_V2;

// Downloads the pictures of a new model. If a picture isn't available, it is copied from the old model.
class ModelPictures {
public:
    struct Progress {
        int all = 0, done = 0;
    };

    // Those that the model already refers to. Nothing may write to it meanwhile.
    static QStringList of(ModelDBProcessor_V2 &model);
    static Task fetch(QStringList pictures, std::shared_ptr<ModelDBProcessor_V2> next, QString oldFolder,
                      std::shared_ptr<Progress> progress);
};
