#pragma once

#include "core/tools/mPath.h"
#include "platform/graphics/Sprite.h"
#include "platform/tree/Resources.h"

// Loaders for the named folders of the packaged resources.
class VYAB {
public:
    static constexpr auto _tessaroui = "_tessaroui"; // form widget templates
    static constexpr auto _svg = "_svg";             // icons
    static constexpr auto _tutorial = "_tutorial";
    static constexpr auto _welcome = "_welcome";

    struct ResourceHelper {
        QString Path;

        // Returns an empty T if there is no such resource.
        template<class T> T LoadAsset(const QString &name) const
        {
            return Resources::Load<T>(mPath::Combine(Path, name));
        }
        // Returns all resources of type T with this name, such as the sprites of a sheet.
        template<class T> QList<T> LoadAssetWithSubAssets(const QString &name) const
        {
            return Resources::LoadAll<T>(mPath::Combine(Path, name));
        }
    };

    static ResourceHelper LoadAB(const QString &name) { return {name}; }
    static Sprite Icon(const QString &name) { return LoadAB(_svg).LoadAsset<Sprite>(name); }

    // Do nothing, because packaged resources needn't be unloaded.
    static void UnloadAB(const QString &, bool) {}
    static void UnloadAllAssetBundles(bool) {}
};
