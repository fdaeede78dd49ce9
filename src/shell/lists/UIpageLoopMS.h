#pragma once

#include "cells/UIMSCell.h"
#include "lists/PageLoopOf.h"

template<> inline ILoopCell *PageLoopOf<UIMSCell>::MakeCell() const
{
    return UIMSCell::Load(*Metadatas().first(), true);
}

// Schedules, groups or messages. All items of a list have as many rows as the first one, and tags if it has.
class UIpageLoopMS : public PageLoopOf<UIMSCell> {
    Q_OBJECT

public:
    double CellHeight() const override { return Count() > 0 ? UIMSCell::Height(*Metadatas().first()) : 0; }
};
