#pragma once

#include "practice/model/Builder.h"

// A facility of the building that is a part of its model.
struct Machine {
    std::string guid = {};
    QString name = {};
    QString floor = {}, stair = {}, space = {};
    QString brand = {}, model = {}, spec = {};
};

namespace Builders {
// Those of the storey, each in the room that it names.
void machines(Builder &builder, const Builder::Storey &storey, const std::vector<Machine> &machines);
} // namespace Builders
