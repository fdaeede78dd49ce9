#pragma once

#include "shell/lists/UIPageLoopRepair.h"

#include <QImage>

// The card of a repair report: a photo with the report's state, its title and who sent it.
class UIRepairCell : public ILoopCell {
    Q_OBJECT
    Q_PROPERTY(Node *well MEMBER m_well)
    Q_PROPERTY(Node *texts MEMBER m_texts)
    Q_PROPERTY(Node *photo MEMBER Photo)
    Q_PROPERTY(Node *title MEMBER TitleTXT)
    Q_PROPERTY(Node *reporter MEMBER m_reporter)
    Q_PROPERTY(Node *date MEMBER m_date)
    Q_PROPERTY(Node *source MEMBER m_source)
    Q_PROPERTY(Node *tag MEMBER m_tag)
    Q_PROPERTY(Node *state MEMBER StatusTXT)
    Q_PROPERTY(StatusEnum status READ Status NOTIFY statusChanged)

public:
    enum StatusEnum { Loading, Noimage, HasPhoto, Disconnected }; // of the photo
    Q_ENUM(StatusEnum)

    static UIRepairCell *Load() { return UIBase::Load<UIRepairCell>(); }

    void UpdateData(const std::any &Data) override;
    StatusEnum Status() const { return m_status; }

signals:
    void statusChanged();

protected:
    void onCreate() override;

private:
    void SetStatus(StatusEnum status);
    void loadPhoto(const QString &URL);
    void place();

    StatusEnum m_status = Loading;
    std::function<void()> OnClick;
    std::shared_ptr<QImage> Tex2D;
    TaskHandle LoadTask;
    bool m_isLow = false; // the photo stands beside the texts
    Node *m_well = nullptr;
    Node *m_texts = nullptr;
    Node *Photo = nullptr;
    Node *TitleTXT = nullptr;
    Node *m_reporter = nullptr;
    Node *m_date = nullptr; // or that it waits to be sent
    Node *m_source = nullptr;
    Node *m_tag = nullptr; // in the state's colour
    Node *StatusTXT = nullptr;
};
