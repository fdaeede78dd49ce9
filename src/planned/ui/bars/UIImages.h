#pragma once

#include "platform/graphics/Sprite.h"

// Icons by folder and name.
class UIImages {
public:
    // Empty if there is no such icon.
    static Sprite LoadSprite(const QString &SpriteAtlas, const QString &Sprite);
};
