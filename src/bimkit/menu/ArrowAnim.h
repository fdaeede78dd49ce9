#pragma once

#include "platform/tree/Component.h"

// The tab at the edge of the screen that opens the viewer's menu. It is animated while the menu is closed.
class ArrowAnim : public Component {
    Q_OBJECT

public:
    std::function<void()> OnClick;

    bool IsPlay() const { return m_isPlay; }
    void SetIsPlay(bool play);

protected:
    void onCreate() override;

private:
    Node *arrow() const;
    void beckon();

    bool m_isPlay = false;
};
