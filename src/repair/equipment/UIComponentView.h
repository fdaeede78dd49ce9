#pragma once

#include "storage/queries/db_inter.h"
#include "ui/widgets/TessaroUIBase.h"

struct DB_Eq_Component;

// A row to select the affected components of a facility. The selected ones are shown as chips.
class UIComponentView : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *label MEMBER LeftTXT)
    Q_PROPERTY(Node *plus MEMBER PlusBTN)
    Q_PROPERTY(Node *chips MEMBER Container)

public:
    struct Choice {
        bool isOn = false;
        QString name;
        std::shared_ptr<DB_Eq_Component> component;
    };
    using Choices = QList<Choice>;

    static UIComponentView *Load(const QString &Left, const Choices &Components,
                                 const std::function<void()> &OnChanged);

    db_inter::List<DB_Eq_Component> GetOn() const; // the selected components, in the order of the choices

private:
    void addChip(int index);
    void offerMore();

    Choices Components;
    std::function<void()> m_onChanged;
    Node *LeftTXT = nullptr;
    Node *PlusBTN = nullptr;
    Node *Container = nullptr;
};
