#pragma once

#include "practice/model/Builder.h"

// Adds pipes, ducts and cable trays to a building.
namespace Pipes {

struct Kind {
    QString system;
    QString material;
    float radius;
};
extern const Kind water, fire, drain;

// Adds straight pipes between the points, with a bend at each corner.
void run(Builder &builder, const Kind &kind, const std::vector<QVector3D> &points);

// Adds a valve to a pipe with the direction `along`. Its wheel is on top, or at the side of a vertical pipe.
void valve(Builder &builder, const Kind &kind, const QVector3D &at, const QVector3D &along);

// Add a rectangular duct or an open cable tray, which must run along x or z.
void duct(Builder &builder, const QVector3D &from, const QVector3D &to, float width, float height);
void tray(Builder &builder, const QVector3D &from, const QVector3D &to);

} // namespace Pipes
