/*
 * Answers whether a user has a right in a module, for the company as a whole or for one building.
 * can() and can2() choose the list of modules through softwaresIn() and hand it to softwarecan()
 * or softwarecan2(), which differ only in the direction of the prefix comparison. Both end in
 * isGranted(), where a missing list, module or right means no.
 */
#include "core/replies/J_User.h"

#include "core/tools/CurrentCommunity.h"
#include "platform/data/Reflect.h"

REFLECT(J_User)
REFLECT(J_User::J_softwares)
REFLECT(J_User::J_softwares::J_software_functions)
REFLECT(J_User::J_buildings)

J_User::User_State J_User::user_State() const { return user_id > 0 && !account.isEmpty() ? valid : empty; }

// Ignores case, so the code "RSC-1" begins with "rsc".
static bool begins(const QString &text, const QString &beginning)
{
    return text.startsWith(beginning, Qt::CaseInsensitive);
}

// Takes the first module whose code begins with software_code, then the first of its rights that
// fits. Later matches aren't tried, so the order of the lists matters: a fitting right with enable
// 0 hides a granted one behind it.
template<class Fits>
static bool isGranted(const J_User::Softwares &softwares, const QString &software_code, Fits fits)
{
    if (!softwares)
        return false;
    const auto software = std::ranges::find_if(
        *softwares, [&](const auto &software) { return begins(software.code, software_code); });
    if (software == softwares->end() || !software->software_functions)
        return false;
    const auto &functions = *software->software_functions;
    const auto function =
        std::ranges::find_if(functions, [&](const auto &function) { return fits(function.action); });
    return function != functions.end() && function->enable > 0;
}

// The action "edit" finds the right "editAll", but the action "editAll" doesn't find the right
// "edit".
bool J_User::softwarecan(const Softwares &softwares, const QString &software_code, const QString &action)
{
    return isGranted(softwares, software_code, [&](const QString &right) { return begins(right, action); });
}

// The reverse of softwarecan(): the right "edit" covers the action "editAll", but not the other
// way round.
bool J_User::softwarecan2(const Softwares &softwares, const QString &software_code, const QString &action)
{
    return isGranted(softwares, software_code, [&](const QString &right) { return begins(action, right); });
}

bool J_User::can(const QString &software_code, const QString &action, int comid) const
{
    return softwarecan(softwaresIn(comid), software_code, action);
}

bool J_User::can2(const QString &software_code, const QString &action, int comid) const
{
    return softwarecan2(softwaresIn(comid), software_code, action);
}

// Each action gets its own search, so one that is refused doesn't keep another from succeeding. An
// empty list gives false.
bool J_User::can(const QString &software_code, const QStringList &actions, int comid) const
{
    return std::ranges::any_of(actions,
                               [&](const QString &action) { return can(software_code, action, comid); });
}

bool J_User::can2(const QString &software_code, const QStringList &actions, int comid) const
{
    return std::ranges::any_of(actions,
                               [&](const QString &action) { return can2(software_code, action, comid); });
}

// The pointer leads into the user's own list and is invalid once that list changes.
const J_User::J_buildings *J_User::building(int id) const
{
    if (buildings) {
        for (const J_buildings &building : *buildings) {
            if (building.building_id == id)
                return &building;
        }
    }
    return nullptr;
}

const J_User::Softwares &J_User::softwaresIn(int comid) const
{
    // Static, because the function returns a reference that must outlive the call.
    static const Softwares none;
    // Must come before the test for 0, because the current community can itself be 0, the company
    // as a whole.
    if (comid == currentCommunity)
        comid = CurrentCommunity::id();
    if (comid == 0)
        return softwares;
    const J_buildings *place = building(comid);
    return place ? place->softwares : none;
}
