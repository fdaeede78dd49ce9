#pragma once

#include "platform/data/OrderedMap.h"
#include "platform/time/Event.h"
#include "shell/home/Toolbox.h"
#include "shell/pages/RegionEnum.h"
#include "storage/database/Database.h"

// The base of both modules' home scenes: the tabs of the regions that the user may use, the actions of the
// side menu, and the offer of the first synchronisation.
class HomeController : public Component {
    Q_OBJECT
    Q_PROPERTY(Toolbox *toolbox MEMBER m_toolbox)

public:
    static inline Ref<HomeController> Instance; // null in other scenes
    static void Clear(); // resets the filters of all pages when the user, module or community changes

    TextMap<TessaroUI::UIToolbarItemLabel *> Region; // tabs by name of the region

    // Rebuilds all pages after records have changed. Reloads the scene, unless a form with input is open in a
    // region that isn't shown: then that form stays open and only the other pages are rebuilt.
    static void Renew(std::optional<RegionEnum_all> Show = {});

    void SYNC();
    void SwitchCommunity(int community); // keeps the current one if that can't be opened
    bool OfferFirstSync();          // determines its size first; false if no first synchronisation is needed
    void TotalSizeGetted(float MB); // -1 if the size is unknown

protected:
    void onCreate() override;
    void onStart() override;
    void onDestroy() override;
    virtual void onShown(); // called when the first page is visible

    virtual QList<RegionEnum_all> regions() const = 0; // in the order of the tabs
    virtual std::shared_ptr<Database> database() const = 0;
    virtual TessaroUI::UIToolbarItemLabel::Arguments tab(RegionEnum_all region);

private:
    static void endBreak(); // shows the lists of today if the user returns after a long break
    static Task watchBreaks();
    static void logout();
    void addTabs();
    Task afterFirstPicture();
    Task askSize();
    static void declineSync();

    Toolbox *m_toolbox = nullptr;
};
