#include "core/settings/UserSetting.h"

#include "platform/data/Reflect.h"

REFLECT(UserSetting)
REFLECT(UserSetting::InhabitantsData)
REFLECT(UserSetting::InhabitantsData::HidData)
REFLECT(UserSetting::InhabitantsData::HidData::InhabitantData)
REFLECT(UserSetting::UserRepositoryData)
REFLECT(UserSetting::AstStaffName)
REFLECT(UserSetting::AstDepartmentName)

auto UserSetting::InhabitantsData::HidData::all() const -> const QList<InhabitantData> &
{
    if (!m_all)
        m_all = inhabitant.value_or(QList<InhabitantData>()) + customer.value_or(QList<InhabitantData>());
    return *m_all;
}
