#pragma once

#include <memory>

class CanvasGroup;
class inter_DB_Facility;

// The quick view of a facility, optionally with links to its page.
class UIFacilityPanel {
public:
    static void Load(CanvasGroup *PreCanvas, const std::shared_ptr<inter_DB_Facility> &Facility,
                     bool ShowButtons);
};
