#pragma once

#include "platform/graphics/Sprite.h"

// Icons by folder and name.
class UIImages {
public:
    static Sprite LoadSprite(const QString &SpriteAtlas,
                             const QString &Sprite); // empty if there is no such icon
};
