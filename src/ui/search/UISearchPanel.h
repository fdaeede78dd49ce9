#pragma once

#include "platform/data/OrderedMap.h"
#include "ui/search/UISearchBox.h"
#include "ui/search/UISearchPicker.h"
#include "ui/widgets/buttons/UIStatusBarItem.h"

// The search and filter sheet of list pages. When it closes, it writes the selection into the page's state,
// and reports it if something changed.
class UISearchPanel : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *content MEMBER ContentRT)
    Q_PROPERTY(Node *clear MEMBER m_clear)
    Q_PROPERTY(Node *cancel MEMBER CancelBTN)
    Q_PROPERTY(Node *buttonGroup MEMBER ButtonGroupRT)

public:
    using ClassSystemMap = IntMap<bool>;                 // equipment category → selected
    using ConditionMap = TextMap<UISearchPicker::Cells>; // title of a group → its options
    struct Filter {
        QString Keyword = {};
        QList<int> Classes = {};
        QList<int> Systems = {};
        TextMap<QStringList> Conditions = {}; // title of a group → selected options
    };

    struct Arguments {
        CanvasGroup *PreCanvas = nullptr; // canvas of the page; see TessaroUI::Utility::FindCanvasRoot
        QString KEY_WORD = {};
        std::shared_ptr<ClassSystemMap> ClassSystem = {}; // updated when the sheet closes, like the cells
        ConditionMap Conditions = {};                     // if empty, there is only the keyword
        std::function<void()> OnClosed = {};
        std::function<void(const Filter &)> OnChanged = {};
        QString Placeholder = {};
        QList<UIStatusBarItem *> Buttons = {};
    };
    static void Load(const Arguments &arguments); // does nothing while a sheet is open
    static void Close();                          // closes the sheet without changes
    // Adds a widget to the open sheet.
    static void AddChild(const UIBase *Child, std::optional<int> Index = {});
    static void FadeOut(std::function<void()> OnComplete = {});

    // Creates the report of OnChanged from a page's stored state.
    static Filter PackgeOnChanged(const QString &KEY_WORD, const ClassSystemMap &ClassSystem,
                                  const ConditionMap &Conditions);

protected:
    void onCreate() override;
    void onStart() override { start(build()); }

private:
    Task build();
    void addClassesAndSystems();
    UISearchPicker *addPicker(const QString &Title, const UISearchPicker::Cells &Data);
    void restrictSystems();
    bool applyCategories() const; // true if a category was deselected
    void OnOKCancelClicked();

    static inline Ref<UISearchPanel> Instance;

    Arguments m_arguments;
    UISearchBox *Keyword = nullptr;
    QList<UISearchPicker *> m_pickers;
    IntMap<QList<int>> m_systemsOfClass;
    UISearchPicker *m_classes = nullptr;
    UISearchPicker *m_systems = nullptr;
    UISearchPicker::Cells m_categories; // the options of both pickers
    Node *ContentRT = nullptr;
    Node *m_clear = nullptr;
    Node *CancelBTN = nullptr;
    Node *ButtonGroupRT = nullptr;
};
