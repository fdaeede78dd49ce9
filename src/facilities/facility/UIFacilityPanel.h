#pragma once

#include <memory>

class CanvasGroup;
class inter_DB_Facility;

// The quick view of a facility, with the ways to its page if they are wanted.
class UIFacilityPanel {
public:
    static void Load(CanvasGroup *PreCanvas, const std::shared_ptr<inter_DB_Facility> &Facility,
                     bool ShowButtons);
};
