#pragma once

#include "core/replies/J_Agent.h"
#include "core/settings/SettingFile.h"
#include "platform/data/DateTime.h"

#include <QColor>
#include <QSizeF>

#include <memory>

struct Material;

// The settings of the device.
class MainSetting : public SettingFile {
public:
    RECORD(MainSetting)
    MARKERS(Setting_FileNameAttribute{"set.json"});
    FIELD_SET(float, DetailPanelSpeed, 4);
    FIELD_SET(float, SoundVolume, 1);
    FIELD_SET(int, DistanceBetweenHotspotAndWindow, 100);
    FIELD_SET(float, ItemLoadDistanceHorizontal, 10); // metres
    FIELD_SET(float, ItemLoadDistanceVertical, 7);
    FIELD_SET(float, MEPFadeDistance, 6);
    FIELD_SET(float, ItemUnLoadDistance, 0.5);
    FIELD_SET(float, WWWTimeout, 3); // seconds
    FIELD_SET(float, WWWTimeout_Sendfile, 30);
    FIELD_SET(float, WalkingAdjust, 1);
    FIELD_SET(QString, Lex, "zhtw"); // code of the language
    FIELD(DateTime, MsgLastTime);
    FIELD(QString, EnumMsgElucidateGroup);
    FIELD(QString, EnumMsgElucidateState);
    FIELD(QString, EnumMsgExamineChecklist);
    FIELD(QString, EnumMsgExamineGroup);
    FIELD(QString, EnumMsgExamineState);
    FIELD(QString, EnumUserNames);
    FIELD_SET(int, TextSize, 100); // percent
    FIELD_SET(int, PPIScale, 100); // percent
    FIELD(int, threeDMode);        // quality of the 3D view, 0 to 2
    // Paths of pictures below the portal.
    FIELD(QString, Remote_Repair_Pic);
    FIELD(QString, Remote_Facilities_Attachment);
    FIELD(QString, Remote_Maintaince_Pic);
    FIELD(QString, Remote_Inventory_Pic);
    FIELD(QString, Remote_Patrol_Pic);
    FIELD(QString, sign_host); // of the sign-off service of repair reports
    FIELD(std::optional<J_Agent::ControllerPerms>, route_permission_define);
    FIELD(bool, SkipTutorial);
    // When the last user did, in ms since 1970. 0 once StoredPictures has deleted the pictures that they saw.
    FIELD(qint64, SignedOut);

    static QString Remote_Server(); // ends with "/"
    static inline const QString Remote_Yii_rsc = "rsc/index.php?r=";
    static inline const QString Remote_Yii_ast = "inventory/index.php?r=";
    static inline const QString Remote_CompYii = "clib/v2/";
    static QString CompKey();
    static inline double SilentSeconds = 60; // timeout for a response of a back end
    static inline int LastSceneBeforeOpenURL = -1;
    static inline float ViewPointHeight = 1.5; // metres
    static inline const QColor LineColor = QColor(255, 235, 4);
    static const QColor GlowColor;
    static inline const QSizeF CanvasSize = QSizeF(1600, 1200);
    static constexpr int LeftPanelWidth = 500;
    static constexpr float IconFadeTime = 0.1f; // seconds
    // The materials of components that have none of their own.
    static const std::shared_ptr<Material> &DefaultWallMaterial();
    static const std::shared_ptr<Material> &DefaultMEPMaterial(); // pipes and ducts

    static QString Remote_Server_Yii_rsc();
    static QString Remote_Server_Yii_ast();
    static QString Remote_Server_CompYii();
    static QString Remote_FileServerPath();
    static QString Remote_MapFilePath();

    static QString LocalDataPath_Company(int community); // may not exist
    static QList<int> StoredCommunities();               // those with such a folder
    // The folders of the current community. The first one and the temporary one are created if necessary.
    static QString LocalDataPath_Company();
    // This and the next two are prefixes of keys in the cache of details.
    static QString LocalDataPath_Company_Extras();
    static QString LocalDataPath_Company_Props();
    static QString LocalDataPath_Company_Meshes();
    static QString TempPath();

    // Deletes everything in the folder. Throws if that fails.
    static void ClearFolder(const QString &folder);
    static void ClearTempFolder(); // does nothing if TempPath() was never called

protected:
    const RecordType &type() const override { return recordType<MainSetting>(); }
    std::shared_ptr<const SettingFile> copy() const override { return std::make_shared<MainSetting>(*this); }
};

namespace Tovrin::Utility {

// Sets the distances, in metres, between which pipes and ducts fade out.
void AdjustMEPMaterialFade(float min, float max);

} // namespace Tovrin::Utility
