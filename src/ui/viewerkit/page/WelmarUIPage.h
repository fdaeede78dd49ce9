#pragma once

#include "ui/viewerkit/page/UIFrame.h"

namespace Welmar::UI {

class UIPage : public UIBase {
    Q_OBJECT

public:
    Ref<UIFrame> g_UIMain;
};

} // namespace Welmar::UI
