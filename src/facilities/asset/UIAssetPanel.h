#pragma once

#include <memory>

class CanvasGroup;
class inter_DB_Asset;

// The quick view of an asset, optionally with a link to its page.
class UIAssetPanel {
public:
    static void Load(CanvasGroup *PreCanvas, const std::shared_ptr<inter_DB_Asset> &Asset, bool ShowButtons);
};
