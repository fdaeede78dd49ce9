/*
 * Keeps a fixed table of presets and copies the chosen one into the settings and the mesh limit.
 */
#include "shell/home/ModelQuality.h"

#include "core/settings/MainSetting.h"
#include "core/tools/Debug2.h"

const QList<ModelQuality> &ModelQuality::All()
{
    // Apply() uses the mode as an index, so the order of the rows matters: 2 selects "[[高品質顯示]]",
    // while 3 or -1 changes nothing.
    static const QList<ModelQuality> all{{"[[最小顯示]]", 0.2f, 5, 7, 61440},
                                         {"[[快速顯示]]", 0.2f, 5, 7, 614400},
                                         {"[[高品質顯示]]", 0.5f, 8, 10, 999999999}};
    return all;
}

void ModelQuality::Apply(int threeDMode)
{
    if (threeDMode >= 0 && threeDMode < All().size()) {
        const ModelQuality &quality = All()[threeDMode];
        auto &setting = SettingFile::Setting<MainSetting>();
        setting.ItemUnLoadDistance = quality.UnLoad;
        setting.ItemLoadDistanceVertical = quality.Vertical;
        setting.ItemLoadDistanceHorizontal = quality.Horizontal;
        Limit = quality.MeshSizeLimit;
    }
    Debug2::LogFormat("MeshSizeLimit:{0}", {Limit});
}
