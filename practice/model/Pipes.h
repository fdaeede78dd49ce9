#pragma once

#include "practice/model/Builder.h"

// Lines of pipes, ducts and trays.
namespace Pipes {

struct Kind {
    QString system;
    QString material;
    float radius;
};
extern const Kind water, fire, drain;

// Straight pieces between the points, with a bend at each corner between them.
void run(Builder &builder, const Kind &kind, const std::vector<QVector3D> &points);

// On a line that goes that way. Its wheel shows up, or ahead of a riser.
void valve(Builder &builder, const Kind &kind, const QVector3D &at, const QVector3D &along);

// Of a box-shaped duct or an open tray, along x or z.
void duct(Builder &builder, const QVector3D &from, const QVector3D &to, float width, float height);
void tray(Builder &builder, const QVector3D &from, const QVector3D &to);

} // namespace Pipes
