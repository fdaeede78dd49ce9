#pragma once

#include "practice/model/Builder.h"

// The shapes of the sample facilities. Each stands on the origin with its front towards -z.
struct MachineShape {
    enum Place { Floor, Wall, Ceiling, InLift };

    Builder::Category category;
    Place place;
    Builder::Pieces (*make)();

    // Null if the model doesn't contain this kind of facility.
    static const MachineShape *of(const QString &facility);
    static Builder::Pieces plinth(); // the base of a pump
};
