/*
 * Names the two screen orientations and turns them into text.
 */
#pragma once

enum class OrientationEnum { Portrait = 0, LandscapeLeft = 1 };

constexpr const char *NameOf(OrientationEnum orientation)
{
    return orientation == OrientationEnum::Portrait ? "Portrait" : "LandscapeLeft";
}
