/*
 * Offers a tab if the function for its records is set; stocktaking and patrols also need a right
 * of the signed-in user.
 */
#include "facilities/facility/FacilityArea.h"

#include "core/signin/OAuthController.h"
#include "shell/views/RecordViews.h"

bool FacilityArea::isOffered(AreaEnum Area)
{
    const J_User &user = OAuthController::User();
    switch (Area) {
    case 內容:
        return true;
    case 修繕:
        return bool(RecordViews::Reports);
    case 養護:
        return bool(RecordViews::Maintenance);
    case 盤點:
        return RecordViews::Stocktaking && user.can("dorel", "equip");
    case 巡檢:
        return RecordViews::Patrol && user.can("dorel", "patrol_check");
    // IOT ends in the same false as an unknown number.
    case IOT:
        break;
    }
    return false;
}
