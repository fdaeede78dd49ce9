#pragma once

#include "platform/tree/Component.h"

// A cell of a calendar with a day or month. Cells before the first and after the last day are empty.
class CellCtrl : public Component {
    Q_OBJECT
    Q_PROPERTY(QString text READ Text NOTIFY changed)
    Q_PROPERTY(bool highlight READ Highlight NOTIFY changed)
    Q_PROPERTY(bool isSelect READ IsSelect NOTIFY changed)

public:
    QString Text() const { return m_text; }
    bool Highlight() const { return m_highlight; }
    bool IsSelect() const { return m_isSelect; }
    void Show(const QString &Text, bool Highlight = false, bool IsSelect = false)
    {
        m_text = Text;
        m_highlight = Highlight;
        m_isSelect = IsSelect;
        emit changed();
    }

signals:
    void changed();

private:
    QString m_text;
    bool m_highlight = false;
    bool m_isSelect = false;
};
