#pragma once

#include "bimkit/kit/FADE.h"
#include "platform/input/CanvasGroup.h"

namespace ui_corvane {

// Something at the edge of a panel that is initially shown or hidden, and may stay when the panel slides out.
class I_ui_origin_position : public I_ui_fade_behaviour {
public:
    ORIGIN_POSITION origin_position() const { return m_origin; }
    virtual void SetOriginPosition(ORIGIN_POSITION position) { m_origin = position; }

    bool IgnoreParentGroups() const { return CG()->ignoreParentGroups(); }
    void SetIgnoreParentGroups(bool ignore) { CG()->setIgnoreParentGroups(ignore); }

protected:
    virtual CanvasGroup *CG() const = 0;

private:
    ORIGIN_POSITION m_origin = ORIGIN_POSITION::顯示;
};

} // namespace ui_corvane
