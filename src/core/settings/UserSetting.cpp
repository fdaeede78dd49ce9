#include "core/settings/UserSetting.h"

#include "platform/data/Reflect.h"

#include <QThreadPool>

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

// A single thread, so that states are written in their order.
static QThreadPool &writer()
{
    static auto *pool = [] {
        auto *made = new QThreadPool;
        made->setMaxThreadCount(1);
        qAddPostRoutine(UserSetting::WaitForWriter); // the end of the process would interrupt it
        return made;
    }();
    return *pool;
}

void UserSetting::SaveBeside() const
{
    writer().clear(); // drop older states that haven't been written yet
    writer().start([copy = std::make_shared<const UserSetting>(*this)] { copy->Save(); });
}

void UserSetting::WaitForWriter() { writer().waitForDone(); }
