/*
 * Reads the chosen community and the user's company from the settings at each call.
 */
#include "settings/Community.h"

#include "settings/UserSetting.h"

int Community::id() { return SettingFile::Setting<UserSetting>().COMID; }

int Community::assetCompany() { return id() ? 0 : SettingFile::Setting<UserSetting>().User.company_id; }
