#pragma once

#include "capture/quickview/UIRecordSheet.h"

// The facilities that were collected for a repair report. Each can be looked at or taken out.
class UIFacilitiesPanel {
public:
    static void Load(CanvasGroup *PreCanvas, const QStringList &IDs); // nothing happens while it is open
    static void FadeOut();

private:
    static inline Ref<UIRecordSheet> Instance;
};
