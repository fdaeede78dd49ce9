#pragma once

#include "platform/data/OrderedMap.h"
#include "ui/search/UISearchBox.h"
#include "ui/search/UISearchPicker.h"
#include "ui/widgets/buttons/UIStatusBarItem.h"

// The search and filter sheet of the list pages. Closing it writes the choices into the page's own state and
// reports them if anything changed.
class UISearchPanel : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *content MEMBER ContentRT)
    Q_PROPERTY(Node *clear MEMBER m_clear)
    Q_PROPERTY(Node *cancel MEMBER CancelBTN)
    Q_PROPERTY(Node *buttonGroup MEMBER ButtonGroupRT)

public:
    using ClassSystemMap = IntMap<bool>;                 // equipment category → chosen
    using ConditionMap = TextMap<UISearchPicker::Cells>; // title of a group → its choices
    struct Filter {
        QString Keyword = {};
        QList<int> Classes = {};
        QList<int> Systems = {};
        TextMap<QStringList> Conditions = {}; // title of each group → what is chosen there
    };

    struct Arguments {
        CanvasGroup *PreCanvas = nullptr; // of the page: see TessaroUI::Utility::FindCanvasRoot
        QString KEY_WORD = {};
        std::shared_ptr<ClassSystemMap> ClassSystem = {}; // changed when the sheet closes, like the cells
        ConditionMap Conditions = {};                     // without any the sheet has the keyword only
        std::function<void()> OnClosed = {};
        std::function<void(const Filter &)> OnChanged = {};
        QString Placeholder = {};
        QList<UIStatusBarItem *> Buttons = {};
    };
    static void Load(const Arguments &arguments); // does nothing while a sheet is open
    static void Close();                          // as it was opened
    static void AddChild(const UIBase *Child, std::optional<int> Index = {}); // into the open sheet
    static void FadeOut(std::function<void()> OnComplete = {});

    // The same report from a page's stored state.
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
    bool applyCategories() const; // whether that switched any off
    void OnOKCancelClicked();

    static inline Ref<UISearchPanel> Instance;

    Arguments m_arguments;
    UISearchBox *Keyword = nullptr;
    QList<UISearchPicker *> m_pickers;
    IntMap<QList<int>> m_systemsOfClass;
    UISearchPicker *m_classes = nullptr;
    UISearchPicker *m_systems = nullptr;
    UISearchPicker::Cells m_categories; // of these two
    Node *ContentRT = nullptr;
    Node *m_clear = nullptr;
    Node *CancelBTN = nullptr;
    Node *ButtonGroupRT = nullptr;
};
