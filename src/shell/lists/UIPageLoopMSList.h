#pragma once

#include "shell/lists/PageLoopOf.h"
#include "ui/scaling/Extensions.h"
#include "ui/widgets/selectors/UISelector2.h"

// A list of facilities or groups with their states, which can be selected.
class UIPageLoopMSList : public PageLoopOf<UISelector2> {
    Q_OBJECT

public:
    static UIPageLoopMSList *Load(const Items &Metadatas = {}) { return _Load<UIPageLoopMSList>(Metadatas); }

    double CellHeight() const override
    {
        return Extensions::ToPixel(double(UISelector2::HeightPT()), true, 6, true);
    }

protected:
    ILoopCell *MakeCell() const override { return UISelector2::Load(); }
};
