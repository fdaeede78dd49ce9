#pragma once

#include "ui/widgets/TessaroUIBase.h"

// An empty cell that keeps strips aligned.
class UINull : public TessaroUI::UIBase {
    Q_OBJECT

public:
    static UINull *Load() { return UIBase::Load<UINull>(); }
};
