#pragma once

#include "core/VYAB.h"
#include "platform/input/Button.h"

#include <QStringList>

// Pictures that explain something step by step, above the page. Whoever got to the last one isn't shown them
// again: see MainSetting::SkipTutorial.
class Tutorial : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *target MEMBER TargetIMG)
    Q_PROPERTY(Button *back MEMBER BackBTN)
    Q_PROPERTY(Button *next MEMBER NextBTN)
    Q_PROPERTY(Node *step MEMBER StepTXT)
    Q_PROPERTY(Node *nextText MEMBER NextTXT)

public:
    static inline Ref<Tutorial> Instance;
    static void Load(); // does nothing while it is open

    QStringList PICs{"tutorial_0", "tutorial_1", "tutorial_2", "tutorial_3",
                     "tutorial_4", "tutorial_5", "tutorial_6"};

    int Focus() const { return m_focus; } // the step that is shown, from 0
    void SetFocus(int step);

protected:
    void onStart() override;

private:
    void OnClick_Next();
    int last() const { return int(PICs.size()) - 1; }

    VYAB::ResourceHelper AB = VYAB::LoadAB(VYAB::_tutorial);
    int m_focus = 0;
    Node *TargetIMG = nullptr;
    Button *BackBTN = nullptr;
    Button *NextBTN = nullptr;
    Node *StepTXT = nullptr;
    Node *NextTXT = nullptr;
};
