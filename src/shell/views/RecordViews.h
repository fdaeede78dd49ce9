#pragma once

#include <QList>
#include <QString>

#include <functional>
#include <memory>

class CanvasGroup;
class UIPageLoopRepair;
class inter_DB_Asset;
class inter_DB_Consumable;
class inter_DB_Facility;
class inter_DB_Rsc_Post;
struct DB_Asset_Inventory_Record;
struct DB_Facility;
struct DB_Inventory_Check_Record;
struct DB_Patrol_Check_Log;
struct Facility_Pair_Maintenance;

// Functions with which business rooms show each other's records, since they can't include each other. Each
// room registers its own. If a function isn't registered, the corresponding row, tab or button is hidden.
struct RecordViews {
    template<class Record> using Shared = std::shared_ptr<Record>;
    using Back = std::function<void()>; // may be empty

    // Sheets above a page with the details of a record. PreCanvas is the page's canvas from
    // TessaroUI::Utility::FindCanvasRoot and may be null. `ShowButtons` adds links to the record's own page.
    template<class Record>
    using Sheet = std::function<void(CanvasGroup *PreCanvas, const Shared<Record> &, bool ShowButtons)>;
    static inline Sheet<inter_DB_Facility> Facility;
    static inline Sheet<inter_DB_Asset> Asset;
    static inline Sheet<inter_DB_Consumable> Consumable;

    // Read-only views above the current page. The last argument is called when the user goes back.
    static inline std::function<void(const QString &Title, const Shared<Facility_Pair_Maintenance> &, Back)>
        Maintenance;
    static inline std::function<void(const QString &Title, const Shared<DB_Facility> &,
                                     const Shared<DB_Patrol_Check_Log> &, Back)>
        Patrol;
    static inline std::function<void(const Shared<inter_DB_Facility> &,
                                     const Shared<DB_Inventory_Check_Record> &, Back)>
        Stocktaking;
    static inline std::function<void(const Shared<inter_DB_Asset> &,
                                     const Shared<DB_Asset_Inventory_Record> &, Back)>
        AssetStocktaking;

    // Fills a list with repair reports. A tap opens a report above the current page.
    static inline std::function<void(const QList<Shared<inter_DB_Rsc_Post>> &, UIPageLoopRepair *, Back)>
        Reports;

    // The building's model: checks for a component, and shows it.
    static inline std::function<bool(const QString &guid)> InModel;
    static inline std::function<void(const QString &guid)> ShowInModel;
};
