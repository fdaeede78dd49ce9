#pragma once

#include "practice/model/Builder.h"

// What the facilities of the sample data look like. Each stands on the origin and shows its front to -z.
struct MachineShape {
    enum Place { Floor, Wall, Ceiling, InLift };

    Builder::Category category;
    Place place;
    Builder::Pieces (*make)();

    static const MachineShape *of(const QString &facility); // null if the model has none of them
    static Builder::Pieces plinth();                        // below a pump
};
