#pragma once

// The two directions in which everything is laid out, widths before heights.
enum class Axis { X, Y };

// The sizes that a node requests along an axis. Flexible is a weight: the node's share of the remaining
// space.
enum class Wish { Minimum, Preferred, Flexible };
