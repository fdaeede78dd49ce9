#pragma once

#include "lists/PageLoopOf.h"
#include "scaling/Extensions.h"
#include "widgets/selectors/UISelector2.h"

// Facilities or groups with their states, to be ticked.
class UIPageLoopMSList : public PageLoopOf<UISelector2> {
    Q_OBJECT

public:
    static UIPageLoopMSList *Load(const Items &Metadatas = {}) { return _Load<UIPageLoopMSList>(Metadatas); }

    double CellHeight() const override { return Extensions::ToPixel(94.0, true, 6, true); }
};
