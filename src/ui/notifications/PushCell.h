#pragma once

#include "platform/tree/Node.h"

class CanvasGroup;

// A message. It closes after some seconds or at a tap.
class PushCell : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *label MEMBER TXT)

public:
    static Node *Load(const QString &Text);
    void FadeIn();
    void FadeOut();

protected:
    void onStart() override;

private:
    static Task leaveLater(Ref<PushCell> cell);
    CanvasGroup *CG() const;

    Node *TXT = nullptr;
};
