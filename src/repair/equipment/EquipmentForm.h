#pragma once

#include "capture/forms/FormPhotos.h"
#include "repair/equipment/EquipmentView.h"
#include "repair/equipment/UIComponentView.h"
#include "shell/forms/Form.h"

// The form to edit the condition of a facility in a report.
class EquipmentForm : public Form {
public:
    using Report = EquipmentView::Report;
    using Line = EquipmentView::Line;
    // Called with the saved line after the form has closed, or with null if others have deleted the line.
    using OnSaved = std::function<void(const Line &)>;

    EquipmentForm(const Report &R, const Line &line, const OnSaved &saved);

private:
    void fill(SubPage &page) override;
    UIComponentView::Choices componentChoices() const;
    void save() override; // asks for confirmation
    void write() const;
    void send();

    const Report m_report;
    const Line m_line;
    const OnSaved m_saved;
    const std::shared_ptr<FormPhotos> m_photos = std::make_shared<FormPhotos>(".png");
    int m_condition;
    QString m_description;
    Ref<UIComponentView> m_components; // null if there are no components to select
};
