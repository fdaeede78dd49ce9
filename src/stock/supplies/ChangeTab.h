#pragma once

#include <memory>

class inter_DB_Consumable;
namespace TessaroUI {
class UIPage;
}

// The tab of a consumable in which its stock is changed, and every change is listed.
struct ChangeTab {
    static void fill(TessaroUI::UIPage *page, const std::shared_ptr<inter_DB_Consumable> &consumable);
};
