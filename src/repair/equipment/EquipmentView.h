#pragma once

#include "repair/equipment/EquipmentTab.h"

class SubPage;
class inter_DB_Rsc_Equip;

// The view of a facility in a report and its condition.
class EquipmentView {
public:
    using Report = EquipmentTab::Report;
    using Line = std::shared_ptr<inter_DB_Rsc_Equip>;

    static void open(const Ref<TessaroUI::UIPage> &Tab, const Report &R, const Line &line);
    // Reads the line again. asItIs() returns null if it has been deleted, latest() then returns `line`.
    static Line asItIs(const Report &R, Line line);
    static Line latest(const Report &R, Line line);
    static QString noComponents(); // the text for a facility without components

private:
    static void fill(SubPage page, const Report &R, const Line &line);
    static void addButtons(SubPage page, const Ref<TessaroUI::UIPage> &Tab, const Report &R,
                           const Line &line);
};
