#pragma once

#include "capture/quickview/UIRecordSheet.h"

// The list of facilities that were collected for a repair report. Each can be opened or removed.
class UIFacilitiesPanel {
public:
    static void Load(CanvasGroup *PreCanvas, const QStringList &IDs); // no effect if it is already open
    static void FadeOut();

private:
    static inline Ref<UIRecordSheet> Instance;
};
