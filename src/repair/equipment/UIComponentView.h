#pragma once

#include "storage/queries/db_inter.h"
#include "ui/widgets/TessaroUIBase.h"

struct DB_Eq_Component;

// Selects the affected components of a facility, shown as chips.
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

    db_inter::List<DB_Eq_Component> GetOn() const; // selected components in their order

private:
    void addChip(int index);
    void offerMore();

    Choices Components;
    std::function<void()> m_onChanged;
    Node *LeftTXT = nullptr;
    Node *PlusBTN = nullptr;
    Node *Container = nullptr;
};
