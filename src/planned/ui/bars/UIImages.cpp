#include "planned/ui/bars/UIImages.h"

#include "platform/tree/Resources.h"

Sprite UIImages::LoadSprite(const QString &SpriteAtlas, const QString &Sprite)
{
    const auto in = [&](const char *folder) {
        return Resources::Load<::Sprite>(QString(folder) + '/' + SpriteAtlas + '/' + Sprite);
    };
    const auto icon = in("UIImages");
    return icon ? icon : in("Image");
}
