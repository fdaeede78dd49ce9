/*
 * Prepares the columns of an asset for display, and decides which two states contradict each
 * other. Keys of other tables are resolved by CatalogueNames, codes by codeKey with the matching
 * enum.
 */
#include "storage/records/DB_Asset.h"

#include "platform/data/Reflect.h"
#include "storage/records/CatalogueNames.h"

REFLECT(DB_Asset)

bool DB_Asset::AreOpposite(const QString &a, const QString &b)
{
    using Status = enum_PropertyStatus;
    // A text without a valid code gives an empty optional, which equals no state, so the result is
    // then false.
    const auto first = codeFrom<Status>(a), second = codeFrom<Status>(b);
    const auto isFound = [](std::optional<Status> status) {
        return status == Status::在庫存 || status == Status::使用中;
    };
    // 在庫存 and 遺失 are opposite in either order; 在庫存 and 使用中 aren't, because both mean that the
    // asset was found.
    return (isFound(first) && second == Status::遺失) || (first == Status::遺失 && isFound(second));
}

QString DB_Asset::PP_class() const { return "[[固定資產]][[(]]" + _class + ')'; }
QString DB_Asset::PP_type_id() const { return CatalogueNames::type(type_id); }
QString DB_Asset::PP_item_id() const { return CatalogueNames::item(item_id); }
QString DB_Asset::PP_location_no() const { return CatalogueNames::location(location_no); }
QString DB_Asset::PP_department_id() const { return CatalogueNames::department(department_id); }
QString DB_Asset::PP_custodian() const { return CatalogueNames::custodian(custodian); }
std::optional<QString> DB_Asset::PP_r_type() const { return codeKey<enum_RentType>(r_type); }
std::optional<QString> DB_Asset::PP_cycle() const { return codeKey<enum_CycleType>(cycle); }
std::optional<QString> DB_Asset::PP_property_status() const
{
    return codeKey<enum_PropertyStatus>(property_status);
}

QString DB_Asset::PP_m1() const
{
    // The array starts at 0, so month 1 is flags[0].
    const int flags[] = {m1, m2, m3, m4, m5, m6, m7, m8, m9, m10, m11, m12};
    QStringList months;
    for (int month = 1; month <= 12; ++month) {
        if (flags[month - 1] > 0)
            months.append(QString("[[{0}月]]").replace("{0}", QString::number(month)));
    }
    // With only m1 and m3 set, the result is "[[1月]][[,]][[3月]]".
    return months.isEmpty() ? "" : months.join("[[,]]");
}
