#pragma once

// The two directions in which everything is laid out, widths before heights.
enum class Axis { X, Y };

// What a node asks for along an axis. The flexible wish is a weight: its share of the room that is left over.
enum class Wish { Minimum, Preferred, Flexible };
