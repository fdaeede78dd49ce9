#pragma once

#include "platform/data/OrderedMap.h"
#include "shell/home/Toolbox.h"
#include "shell/pages/RegionEnum.h"
#include "storage/database/Database.h"

// What the home scenes of both modules share: a tab for each region that the user may use, the actions of the
// side menu, and the offer of the first synchronisation.
class HomeController : public Component {
    Q_OBJECT
    Q_PROPERTY(Toolbox *toolbox MEMBER m_toolbox)

public:
    static inline Ref<HomeController> Instance; // null outside the home scenes
    static void Clear(); // the filters of all pages, before another user, module or community

    TextMap<TessaroUI::UIToolbarItemLabel *> Region; // the tabs by their region's name

    // The records changed: all pages are built anew, with the scene or, if a form is open in another region
    // than the shown one, without it. That form stays.
    static void Renew(std::optional<RegionEnum_all> Show = {});

    void SYNC();
    void SwitchCommunity(int community); // whole or, if its database can't be read, not at all
    bool OfferFirstSync();               // asks for its size first; false if there is nothing to offer
    void TotalSizeGetted(float MB);      // -1 if it couldn't be had

protected:
    void onCreate() override;
    void onStart() override;
    void onDestroy() override;

    virtual QList<RegionEnum_all> regions() const = 0; // in their order
    virtual std::shared_ptr<Database> database() const = 0;
    virtual TessaroUI::UIToolbarItemLabel::Arguments tab(RegionEnum_all region);

private:
    static void logout();
    void addTabs();
    Task askSize();
    static void declineSync();

    Toolbox *m_toolbox = nullptr;
};
