#pragma once

#include "shell/lists/PageLoopOf.h"
#include "ui/scaling/Extensions.h"
#include "ui/widgets/selectors/UISelector3.h"

// A list of people and their addresses, which can be selected.
class UIPageLoopEmail : public PageLoopOf<UISelector3> {
    Q_OBJECT

public:
    static UIPageLoopEmail *Load(const Items &Metadatas = {}) { return _Load<UIPageLoopEmail>(Metadatas); }

    double CellHeight() const override { return Extensions::ToPixel(69.0, true, 6, true); }

protected:
    ILoopCell *MakeCell() const override { return UISelector3::Load(); }
};
