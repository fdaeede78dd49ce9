/*
 * Turns a facility into the texts of a list card; ShowName decides whether the title includes the
 * name.
 */
#include "facilities/facility/FacilityLook.h"

#include "shell/views/FacilityTexts.h"

FacilityCell::Metadata FacilityLook::card(const DB_Facility &facility, bool ShowName)
{
    const DisplayName2 name = facility.GetDisplayName2(true, true, ShowName);
    // Empty parts of the place keep their slash: "A", "3", "", "2" give "A/3//2".
    return {.Title = {name.hasQr, name.isRetired, name.text},
            .Text0 = {"[[系統類別]]", FacilityTexts::category(facility._class, facility.sysname)},
            .Text1 = {"[[規格]]", QString(facility.spec).remove('\n')},
            .Text2 = {"[[座落]]",
                      QStringList{facility.buildno, facility.floor, facility.area, facility.stair}.join('/')},
            .Text3 = {"[[位置]]", facility.pos}};
}
