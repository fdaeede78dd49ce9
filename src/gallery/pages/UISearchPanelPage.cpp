/*
 * Opens the search panel with classes and systems, with groups of conditions, or with a keyword
 * alone. A small database is filled once for the classes and systems. The panel works on cells and
 * a map that the page shares with it, and reports its filter through OnChanged, which keeps the
 * keyword for the next opening. The full panel also opens at once.
 */
#include "ui/search/UISearchPanel.h"

#include "core/settings/SettingFile.h"
#include "gallery/frame/Exhibit.h"
#include "gallery/frame/Text.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Eq_Category.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/widgets/buttons/TessaroUIButton.h"
#include "ui/widgets/buttons/UIStatusBarItem_Icon.h"

#include <QTemporaryDir>

using TessaroUI::UIButton;

// Classes and systems of equipment are read from a database, so the page creates one.
static std::shared_ptr<UISearchPanel::ClassSystemMap> categories()
{
    // The folder is deleted with this object, so it is static and stays for as long as the
    // database may be read.
    static const QTemporaryDir folder;
    const auto all = std::make_shared<UISearchPanel::ClassSystemMap>();
    // Set before the database is used below, so that the records go to the temporary folder.
    SettingFile::LocalDataPath = folder.path();
    // Numbers the names upwards from seq. A parent of 0 makes them classes of level 1, any other
    // parent systems of level 2: add(10, 1, ...) puts 10 to 13 below class 1. The ranges must not
    // overlap, as InsertOrReplace would overwrite the earlier record.
    const auto add = [&](int seq, int parent, const QStringList &names) {
        for (const QString &name : names) {
            DB_Eq_Category category;
            category.seq = seq++;
            category.name = name;
            category.parent = parent;
            category.level = parent ? 2 : 1;
            DB_TableBase_rsc::I()->connection().InsertOrReplace(category);
            // The map holds whether a number is ticked; all of them start unticked.
            all->insert(category.seq, false);
        }
    };
    add(1, 0, {"機電設備", "電氣設備", "消防設備", "弱電設備", "運輸設備", "土木裝修"});
    add(10, 1, {"給水", "排水", "空調", "通風"});
    add(20, 2, {"高壓", "低壓", "照明"});
    add(30, 3, {"灑水", "偵測"});
    // Done after the last insert, so that categories cached earlier are not used in place of the
    // new ones.
    db_inter::CleanCategoryCache();
    return all;
}

EXHIBIT(UISearchPanel)
{
    // Static, so the database is filled on the first visit only, and the map is the same one on
    // later visits.
    static const auto classSystem = categories();
    const UISearchPanel::ConditionMap conditions{
        {"座落"_text + ' ' + "棟別"_text, UISearchPicker::CellsOf({"A棟", "B棟"})},
        {"座落"_text + ' ' + "樓層"_text,
         UISearchPicker::CellsOf({"B3", "B2", "B1", "1F", "2F", "3F", "RF"})},
        {"座落"_text + ' ' + "區域"_text,
         UISearchPicker::CellsOf({"機房", "停車場", "特別長的區域名稱寫不下就會被省略", "大廳"})},
        {"座落"_text + ' ' + "梯"_text, UISearchPicker::CellsOf({"東梯", "西梯"})},
        {"座落"_text + ' ' + "戶別"_text, {}}};
    // Keeps the keyword between openings and visits. Being static, it can be used in the callback
    // without a capture.
    static QString keyword;
    // value() returns a copy of the list, but the list holds pointers, so this ticks the cell that
    // the panel gets. The key has to be put together exactly as above, or the list would be empty
    // and have no first cell.
    conditions.value("座落"_text + ' ' + "棟別"_text)[0]->IsOn = true;
    // Ticks the class 機電設備 (1) and two of its systems, 給水 (10) and 排水 (11), replacing the false
    // stored for them.
    for (const int seq : {1, 10, 11})
        classSystem->insert(seq, true);

    CanvasGroup *canvas = TessaroUI::Utility::FindCanvasRoot(page.page()->node());
    // Parts can be left out by passing a null map of classes or no groups, which is how the
    // buttons below differ.
    const auto open = [canvas](const std::shared_ptr<UISearchPanel::ClassSystemMap> &classes,
                               const UISearchPanel::ConditionMap &groups) {
        // Made anew for each panel; a tap on it closes the panel.
        auto *scan = UIStatusBarItem_Icon::Load(
            {.Sprite = Exhibit::icon("New_Scan"), .OnClick = [](auto *) { UISearchPanel::Close(); }});
        UISearchPanel::Load({.PreCanvas = canvas,
                             .KEY_WORD = keyword,
                             .ClassSystem = classes,
                             .Conditions = groups,
                             .OnChanged =
                                 [](const UISearchPanel::Filter &filter) {
                                     keyword = filter.Keyword;
                                     QStringList chosen;
                                     // Joins the chosen names of all groups into one list for the
                                     // report and drops the titles of the groups.
                                     for (const auto &[title, names] : filter.Conditions)
                                         chosen += names;
                                     Exhibit::told("OnChanged", filter.Keyword, filter.Classes,
                                                   filter.Systems, chosen);
                                 },
                             .Placeholder = "設備名稱"_text + ", " + "設備編號"_text,
                             .Buttons = {scan}});
    };
    // The copied map still points to the same cells, so the different buttons work on the same
    // ticks.
    const auto openAll = [=] { open(classSystem, conditions); };
    page.add("with classes and systems", UIButton::Load({.Text = "篩選"_text, .OnClick = openAll}));
    page.add("only groups", UIButton::Load({.Text = "篩選"_text, .OnClick = [=] { open({}, conditions); }}));
    page.add("only a keyword", UIButton::Load({.Text = "篩選"_text, .OnClick = [=] { open({}, {}); }}));
    openAll();
}
