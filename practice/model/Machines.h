#pragma once

#include "practice/model/Builder.h"

// A facility that is part of the building's model.
struct Machine {
    std::string guid = {};
    QString name = {};
    QString floor = {}, stair = {}, space = {};
    QString brand = {}, model = {}, spec = {};
};

namespace Builders {
// Adds the machines of a floor, each to its room.
void machines(Builder &builder, const Builder::Storey &storey, const std::vector<Machine> &machines);
} // namespace Builders
