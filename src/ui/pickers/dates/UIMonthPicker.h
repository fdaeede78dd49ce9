#pragma once

#include "platform/input/Button.h"
#include "ui/widgets/TessaroUIBase.h"

// Lets the user select a month, quarter, half year or year. A tap selects it and closes the picker. Only one
// can be open.
class UIMonthPicker : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *backdrop MEMBER m_backdrop)
    Q_PROPERTY(Node *title MEMBER m_title)
    Q_PROPERTY(Node *left MEMBER m_left)
    Q_PROPERTY(Node *right MEMBER m_right)
    Q_PROPERTY(Node *close MEMBER m_close)
    Q_PROPERTY(Node *cells MEMBER m_cells)
    Q_PROPERTY(Node *kinds MEMBER m_kinds)

public:
#ifndef Q_MOC_RUN // it can't read such names
    enum class ViewModeEnum { 每月 = 0, 每季 = 1, 每年 = 2, 半年 = 3 };
#endif

    // The selection that pages store, one for each kind of period. Years are limited to Min and Max, or
    // unlimited if Min is 0.
    struct EveryMonthData {
        int MM = 0, YYYY = 0, Min = 0, Max = 0;
    };
    struct QuarterlyData {
        int Num = 0, YYYY = 0, Min = 0, Max = 0;
    };
    struct EveryYearData {
        int YYYY = 0, Min = 0, Max = 0;
    };
    struct HalfYearData {
        int Num = 0, YYYY = 0, Min = 0, Max = 0;
    };
    struct DateTimePickerData { // 0 is the current month or year, or the first quarter or half
        EveryMonthData Data0 = {};
        QuarterlyData Data1 = {};
        EveryYearData Data2 = {};
        HalfYearData Data3 = {};
        ViewModeEnum ViewMode = {};

        void Reset() { *this = {}; }
    };

    struct Arguments {
        DateTimePickerData DateTimePicker = {};
        std::function<void(const DateTimePickerData &)> OnSelected = {};
        bool ShowMonthOnly = false;
        bool HideYearSwitch = false;
    };
    static UIMonthPicker *Load(const Arguments &arguments); // null if one is already open

protected:
    void onCreate() override;

private:
    struct Choice {  // the data of a kind of period
        int *number; // null for years
        int *year;
        int min, max;
    };
    Choice choice();
    int &page() { return m_pages[int(m_data.ViewMode)]; }

    void show(ViewModeEnum kind);
    void fitCells();
    void turn(int pages);
    void refresh();
    void choose(int index);

    static inline Ref<UIMonthPicker> s_instance;

    DateTimePickerData m_data;
    std::function<void(const DateTimePickerData &)> m_onSelected;
    int m_pages[4] = {}; // the shown year by kind, or the first of twelve years
    bool m_turns = true;

    Node *m_backdrop = nullptr;
    Node *m_title = nullptr;
    Node *m_left = nullptr;
    Node *m_right = nullptr;
    Node *m_close = nullptr;
    Node *m_cells = nullptr;
    Node *m_kinds = nullptr;
};
