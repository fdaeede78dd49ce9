#pragma once

#include "capture/camera/PhotoPickerCell.h"
#include "shell/lists/PageLoopOf.h"

#include <QCache>
#include <QSet>

// The files of a folder, as tiles or rows. Their pictures are read while they are visible.
class PhotoPickerList : public PageLoopOf<PhotoPickerCell> {
    Q_OBJECT

public:
    static PhotoPickerList *Load(bool AsRows, bool Several);

    std::function<void(const std::shared_ptr<DeviceFile> &)> OnClick;

    double CellHeight() const override { return m_cell.height() + m_gap; }

protected:
    int Columns() const override { return m_columns; }
    UILayout *MakeBox() const override;
    ILoopCell *MakeCell() const override;
    void onRectChange() override { FixCells(); }

private:
    void FixCells();
    void Update(PhotoPickerCell *cell); // shows its picture or begins to read it
    Task ReadPictures();

    const std::function<void(PhotoPickerCell *)> m_update = [this](auto *cell) { Update(cell); };
    bool m_asRows = false;
    bool m_several = false;
    QSizeF m_cell;
    double m_gap = 0; // between tiles
    int m_columns = 1;
    QCache<QString, QImage> m_pictures; // by path; null if a file can't be read
    QSet<QString> m_reading;
};
