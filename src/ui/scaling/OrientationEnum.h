#pragma once

enum class OrientationEnum { Portrait = 0, LandscapeLeft = 1 };
