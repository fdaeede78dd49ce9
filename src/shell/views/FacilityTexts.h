#pragma once

#include "ui/widgets/display/UIInfo.h"
#include "ui/widgets/rows/UITextTextIcon.h"
#include "ui/widgets/selectors/UISelector2.h"

class SubPage;
class UITextTextXL;
class inter_DB_Facility;
struct DB_Facility;
struct DisplayName2;

// What lists and views of work on facilities say of them.
namespace FacilityTexts {

using Facility = std::shared_ptr<inter_DB_Facility>;

QString category(const QString &_class, const QString &sysname); // the names of both: "電梯/客用電梯"

// A tag: "異常:2" in the colour of the state, or "異常" in grey if there is none.
QuickViews::value_type count(const QString &state, int count, const QColor &color);
QuickViews::value_type normal(int count);
QuickViews::value_type abnormal(int count);

// A row to tick, with the facility's place. Its button leads to the quick view.
std::shared_ptr<UISelector2::Metadata> row(const Facility &facility, bool showsName);

// A row of a view or form with its name and number, and the button of the quick view.
UITextTextIcon::Arguments line(const Facility &facility);

// The head of a view: name, class and system, with the number or something else.
UIInfo::Arguments head(const DB_Facility &facility);
UIInfo::Arguments head(const DB_Facility &facility, const QString &Label, const Marked &Value);

// Rows of a view that lead to the quick view: "設備名稱", or what else is said of it.
void addName(SubPage &page, const std::shared_ptr<DB_Facility> &facility);
UITextTextXL *value(const QString &Label, const DisplayName2 &Value, const Facility &facility);

} // namespace FacilityTexts
