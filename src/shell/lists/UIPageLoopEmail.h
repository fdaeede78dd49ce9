#pragma once

#include "lists/PageLoopOf.h"
#include "widgets/selectors/UISelector3.h"

// People and their addresses, to be ticked.
class UIPageLoopEmail : public PageLoopOf<UISelector3> {
    Q_OBJECT

public:
    static UIPageLoopEmail *Load() { return LoadGO()->add<UIPageLoopEmail>(); }

    double CellHeight() const override;

    // The state of a box that ticks all: 0 none, 1 some, 2 all. Rows without a check box don't count.
    static int _Check012(const Items &Metadatas);
};
