#pragma once

#include "capture/camera/DeviceFiles.h"
#include "ui/widgets/selectors/ILoopCell.h"

#include <QImage>

// A photo, file or folder in the PhotoPicker: a tile, or a row with its name.
class PhotoPickerCell : public ILoopCell {
    Q_OBJECT
    Q_PROPERTY(Node *picture MEMBER m_picture)
    Q_PROPERTY(Node *title MEMBER m_title)
    Q_PROPERTY(QString icon READ Icon NOTIFY changed)
    Q_PROPERTY(bool isFolder READ IsFolder NOTIFY changed)
    Q_PROPERTY(bool isOn READ IsOn NOTIFY changed)
    Q_PROPERTY(bool hasPicture READ HasPicture NOTIFY changed)
    Q_PROPERTY(bool several MEMBER m_several NOTIFY changed)

public:
    using Metadata = DeviceFile;

    static PhotoPickerCell *Load(bool AsRow, bool Several); // Several: with a box that shows what is selected

    std::function<void(const std::shared_ptr<DeviceFile> &)> OnClick;
    std::function<void(PhotoPickerCell *)> OnUpdate; // it shows another file, whose picture is missing

    void UpdateData(const std::any &Data) override;
    void ShowPicture(const QImage &Picture); // null if it can't be read
    bool Waits() const { return m_waits && Visible(); }
    QString Path() const { return m_file ? m_file->path : QString(); }

signals:
    void changed();

protected:
    void onCreate() override;

private:
    QString Icon() const;
    bool IsFolder() const { return m_file && m_file->isFolder(); }
    bool IsOn() const { return m_file && m_file->isSelected; }
    bool HasPicture() const { return m_hasPicture; }

    std::shared_ptr<DeviceFile> m_file;
    bool m_several = false;
    bool m_hasPicture = false;
    bool m_waits = false; // for its picture
    Node *m_picture = nullptr;
    Node *m_title = nullptr;
};
