#pragma once

#include "lists/PageLoopOf.h"
#include "widgets/selectors/UISelector2.h"

// Facilities or groups with their states, to be ticked.
class UIPageLoopMSList : public PageLoopOf<UISelector2> {
    Q_OBJECT

public:
    static UIPageLoopMSList *Load() { return LoadGO()->add<UIPageLoopMSList>(); }

    double CellHeight() const override;
};
