#pragma once

#include "platform/tree/Node.h"

class CanvasGroup;

// A message in the banner. It closes after some seconds or at a tap.
class PushCell : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *label MEMBER TXT)

public:
    static Node *Load(const QString &Text);

protected:
    void onStart() override;

private:
    void FadeIn();
    void FadeOut();
    static Task leaveLater(Ref<PushCell> cell);
    CanvasGroup *CG() const;

    Node *TXT = nullptr;
};
