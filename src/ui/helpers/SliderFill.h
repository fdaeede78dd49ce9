#pragma once

#include "platform/tree/Node.h"

// Fills a slider's track from its mark to its knob.
inline void fillFrom(Node *fill, double mark, double value)
{
    fill->setAnchorMin({std::min(mark, value), fill->anchorMin().y()});
    fill->setAnchorMax({std::max(mark, value), fill->anchorMax().y()});
}
