#pragma once

#include "platform/input/CanvasGroup.h"
#include "shell/home/HomeController.h"

class ParticleCam;

// The home scene of the repair module. Its repair tab collects facilities that the user wants to add to a
// report.
class HomeControllerRsc : public HomeController {
    Q_OBJECT
    Q_PROPERTY(CanvasGroup *canvasGO MEMBER CanvasGO)

public:
    enum CollectionEnum { none = 0, 修繕_新增設備 = 1, 新提報_加入設備 = 2 };
    static inline CollectionEnum CEnum = none; // what the repair page can currently add facilities to

    static inline QStringList
        CollectionIDs; // kept when the scene is reloaded, but not when the community changes
    static void Collection(const QString &ID);
    static void ListenToSignIn(); // clears the collected facilities and all filters at each sign-out
    static void JumpIn();         // opens the facilities to collect some, with a tutorial the first time
    static ParticleCam *PCam();
    static TessaroUI::UIToolbarItemLabel *ToolRepair(); // null in other scenes

    // Set by pages: defines the action of the tool "[[加入]]", and lists the collected facilities.
    static inline std::function<void(CollectionEnum)> OfferCollection;
    static inline std::function<void(const QStringList &)> ListFacilities;

protected:
    void onStart() override;
    void onShown() override;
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

    CanvasGroup *CanvasGO = nullptr; // hidden while the 3D viewer is open
    Subscription m_loaded, m_unloaded, m_messages;
};
