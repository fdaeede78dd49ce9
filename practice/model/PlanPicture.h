#pragma once

#include "practice/model/Plan.h"

#include <QByteArray>

// Draws the floor plan: walls, doors and room names on a transparent background.
namespace PlanPicture {

constexpr int dotsPerMetre = 28;
// In metres: left, near edge, width and depth; the same for all floors.
constexpr QRectF area(-10, -11, 72, 42);

QByteArray draw(const Plan &plan); // a PNG with the far side at the top

} // namespace PlanPicture
