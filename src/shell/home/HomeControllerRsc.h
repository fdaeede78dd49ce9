#pragma once

#include "platform/input/CanvasGroup.h"
#include "shell/home/HomeController.h"

class ParticleCam;

// The home scene of the repair module. Its repair tab collects facilities, which wait there to be attached to
// a report.
class HomeControllerRsc : public HomeController {
    Q_OBJECT
    Q_PROPERTY(CanvasGroup *canvasGO MEMBER CanvasGO)

public:
    enum CollectionEnum { none = 0, 修繕_新增設備 = 1, 新提報_加入設備 = 2 };
    static inline CollectionEnum CEnum = none; // what the repair page accepts now

    static inline QStringList CollectionIDs; // survive the scene, but no change of community
    static void Collection(const QString &ID);
    static void ListenToSignIn(); // neither they nor a filter wait for the next user
    static void JumpIn(); // to the facilities, to collect some; shows how, until the user has seen that
    static ParticleCam *PCam();
    static TessaroUI::UIToolbarItemLabel *ToolRepair(); // null outside this scene

    // For the pages: give the tool "[[加入]]" its work, and list these facilities.
    static inline std::function<void(CollectionEnum)> OfferCollection;
    static inline std::function<void(const QStringList &)> ListFacilities;

protected:
    void onStart() override;
    void onEnable() override;
    void onDisable() override;

    QList<RegionEnum_all> regions() const override;
    std::shared_ptr<Database> database() const override;
    TessaroUI::UIToolbarItemLabel::Arguments tab(RegionEnum_all region) override;

private:
    void addTools(TessaroUI::UIToolbarItemLabel::Arguments &repair);
    void askToClear();
    void clearCollection();
    void onBoxShown(bool visible);
    void makeRoomFor3D(bool shown);

    CanvasGroup *CanvasGO = nullptr; // hidden while the 3D view lies above
    int m_loaded = 0;                // listeners
    int m_unloaded = 0;
    int m_messages = 0;
};
