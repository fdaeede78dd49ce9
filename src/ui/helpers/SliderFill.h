#pragma once

#include "platform/tree/Node.h"

// Fills the track of a slider between its mark and its knob.
inline void fillFrom(Node *fill, double mark, double value)
{
    fill->setAnchorMin({std::min(mark, value), fill->anchorMin().y()});
    fill->setAnchorMax({std::max(mark, value), fill->anchorMax().y()});
}
