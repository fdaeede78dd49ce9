#pragma once

#include "practice/model/Plan.h"

#include <QByteArray>

// The plan of a storey as people carry it: walls, doors and the names of the rooms on clear ground.
namespace PlanPicture {

constexpr int dotsPerMetre = 28;
constexpr QRectF area(-10, -11, 72, 42); // the same for all: left, near, width and depth

QByteArray draw(const Plan &plan); // a PNG whose upper side is far

} // namespace PlanPicture
