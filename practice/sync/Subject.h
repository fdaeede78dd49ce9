#pragma once

#include <QByteArray>

// What the pictures of the sample data show.
enum class Subject { Pump, Lift, Extinguisher, Lamp, Stain, Door, Camera, Panel, Tool, Box, Document };

// A small JPEG. The same seed draws the same picture.
QByteArray draw(Subject subject, size_t seed);
