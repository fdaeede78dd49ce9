#pragma once

#include "shell/lists/UIPageLoopRepair.h"

// The card of a repair report, with photo, state, title and reporter.
class UIRepairCell : public ILoopCell {
    Q_OBJECT
    Q_PROPERTY(Node *well MEMBER m_well)
    Q_PROPERTY(Node *title MEMBER TitleTXT)
    Q_PROPERTY(Node *reporter MEMBER m_reporter)
    Q_PROPERTY(Node *date MEMBER m_date)
    Q_PROPERTY(Node *source MEMBER m_source)
    Q_PROPERTY(Node *tag MEMBER m_tag)
    Q_PROPERTY(Node *state MEMBER StatusTXT)
    Q_PROPERTY(double roomOfState MEMBER m_roomOfState WRITE setRoomOfState)

public:
    static UIRepairCell *Load() { return UIBase::Load<UIRepairCell>(); }

    void UpdateData(const std::any &Data) override;

protected:
    void onCreate() override;

private:
    void setRoomOfState(double width);
    void fitState() const;

    std::function<void()> OnClick;
    Node *m_well = nullptr;
    Node *TitleTXT = nullptr;
    Node *m_reporter = nullptr;
    Node *m_date = nullptr; // the date, or "[[離線提報]]" for a pending report
    Node *m_source = nullptr;
    Node *m_tag = nullptr; // the frame of the state, in its colour
    Node *StatusTXT = nullptr;
    double m_roomOfState = 0; // the width of the photo
};
