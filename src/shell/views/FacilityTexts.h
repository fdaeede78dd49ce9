#pragma once

#include "ui/widgets/display/UIInfo.h"
#include "ui/widgets/rows/UITextTextIcon.h"
#include "ui/widgets/selectors/UISelector2.h"

class SubPage;
class UITextTextXL;
class inter_DB_Facility;
struct DB_Facility;
struct DisplayName2;

// Texts and rows about facilities for lists and views.
namespace FacilityTexts {

using Facility = std::shared_ptr<inter_DB_Facility>;

QString category(const QString &_class, const QString &sysname); // names of class and system: "電梯/客用電梯"

// A tag: "異常:2" in the colour of the state, or "異常" in grey if the count is 0.
QuickViews::value_type count(const QString &state, int count, const QColor &color);
QuickViews::value_type normal(int count);
QuickViews::value_type abnormal(int count);

// A checklist row with the facility's place. Its button opens the quick view.
std::shared_ptr<UISelector2::Metadata> row(const Facility &facility, bool showsName);

// A row with name and number, and a button for the quick view.
UITextTextIcon::Arguments line(const Facility &facility);

// The head of a view, with name, class, system, and the number or another value.
UIInfo::Arguments head(const DB_Facility &facility);
UIInfo::Arguments head(const DB_Facility &facility, const QString &Label, const Marked &Value);

// Rows that open the quick view: the name, or another value.
void addName(SubPage &page, const std::shared_ptr<DB_Facility> &facility);
UITextTextXL *value(const QString &Label, const DisplayName2 &Value, const Facility &facility);

} // namespace FacilityTexts
