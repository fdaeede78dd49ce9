#pragma once

#include "platform/tree/Node.h"

// A switch with the text ON or OFF.
class UIOnOff : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *background MEMBER m_BackgroundIMG)
    Q_PROPERTY(Node *text MEMBER m_TXT)
    Q_PROPERTY(Node *circle MEMBER m_CircleIMG)

public:
    bool IsOn() const { return m_on; }
    void SetIsOn(bool on); // calls OnChanged even if the state is the same
    std::function<void(bool)> OnChanged;

protected:
    void onCreate() override;

private:
    void paint();

    Node *m_BackgroundIMG = nullptr, *m_TXT = nullptr, *m_CircleIMG = nullptr;
    bool m_on = true;
};
