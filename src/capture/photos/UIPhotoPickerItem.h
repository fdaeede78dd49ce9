#pragma once

#include "storage/records/PhotoFiles.h"
#include "ui/widgets/TessaroUIBase.h"

#include <QImage>

// A box for one new photo. It keeps the photo as a file, whose path its form asks for.
class UIPhotoPickerItem : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *reset MEMBER Reset)
    Q_PROPERTY(Node *photo MEMBER Photo)
    Q_PROPERTY(Node *logo MEMBER Logo)

public:
    static UIPhotoPickerItem *Load() { return UIBase::Load<UIPhotoPickerItem>(); }

    QString GetPICPhoto() const { return FileName; } // empty while there is none
    const QImage &Tex2D() const { return m_texture; }
    void OnReset(); // asks first

protected:
    void onCreate() override;
    void onDestroy() override { m_held.paths.clear(); }

private:
    void take(const QByteArray &JPEG);
    void show();

    QImage m_texture;
    QString FileName;
    PhotoFiles::Held m_held; // the file is needed as long as this slot lives
    Node *Reset = nullptr;
    Node *Photo = nullptr;
    Node *Logo = nullptr;
};
