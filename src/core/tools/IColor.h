/*
 * Maps colour names to RGB values in one constant table. A new enumerator needs an entry there
 * too, otherwise value() gives an invalid QColor.
 */
#pragma once

#include <QColor>
#include <QMap>

// The palette of fixed colours for record classes and widgets.
enum class IColorEnum {
    Red,
    Orange,
    Yellow,
    Green,
    TealBlue,
    Blue,
    Purple,
    Pink,
    Black,
    // For the grays, the number is the value of all three channels: Gray50 is (50, 50, 50).
    Gray50,
    Gray123,
    Gray224,
};

class IColor {
public:
    static inline const QMap<IColorEnum, QColor> Colors{
        {IColorEnum::Red, {255, 59, 48}},       {IColorEnum::Orange, {255, 149, 0}},
        {IColorEnum::Yellow, {255, 204, 0}},    {IColorEnum::Green, {76, 217, 100}},
        {IColorEnum::TealBlue, {90, 200, 250}}, {IColorEnum::Blue, {0, 122, 255}},
        {IColorEnum::Purple, {88, 86, 214}},    {IColorEnum::Pink, {255, 45, 85}},
        {IColorEnum::Black, {0, 0, 0}},         {IColorEnum::Gray50, {50, 50, 50}},
        {IColorEnum::Gray123, {123, 123, 123}}, {IColorEnum::Gray224, {224, 224, 224}},
    };
};
