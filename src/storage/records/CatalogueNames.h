#pragma once

#include <QString>

// The texts that lists show for the keys in an asset or a consumable.
struct CatalogueNames {
    static QString type(const QString &type_id); // "name(code)", or the key if it is unknown
    static QString item(const QString &item_id);
    static QString location(const QString &location_no);     // "[[尚未規劃]]" if there is none
    static QString department(const QString &department_id); // "[[尚未安排]]" if there is none
    static QString custodian(const QString &employee_id);
};
