#pragma once

#include "core/VYAB.h"
#include "platform/input/Button.h"

#include <QStringList>

// A tutorial with pictures above the page. It isn't shown again after the user has reached the last picture:
// see MainSetting::SkipTutorial.
class Tutorial : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *target MEMBER TargetIMG)
    Q_PROPERTY(Button *back MEMBER BackBTN)
    Q_PROPERTY(Button *next MEMBER NextBTN)
    Q_PROPERTY(Node *step MEMBER StepTXT)
    Q_PROPERTY(Node *nextText MEMBER NextTXT)

public:
    static inline Ref<Tutorial> Instance;
    static void Load(); // no effect if it is already open

    QStringList PICs{"tutorial_0", "tutorial_1", "tutorial_2", "tutorial_3",
                     "tutorial_4", "tutorial_5", "tutorial_6"};

    int Focus() const { return m_focus; } // index of the current step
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
