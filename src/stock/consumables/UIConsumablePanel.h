#pragma once

#include <memory>

class CanvasGroup;
class inter_DB_Consumable;

// The quick view of a consumable, optionally with a link to its page.
class UIConsumablePanel {
public:
    static void Load(CanvasGroup *PreCanvas, const std::shared_ptr<inter_DB_Consumable> &Consumable,
                     bool ShowButtons);
};
