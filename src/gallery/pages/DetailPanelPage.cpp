/*
 * Shows the detail panel with made-up parts instead of data from a server. A button passes a part
 * to the panel, which gets its properties through FillProps, here fetch(). The part's guid selects
 * the case: a full list, a short one, a delayed one or a failure. The other callbacks of the panel
 * only report to the foot line.
 */
#include "bimkit/detail/DetailPanelHelper.h"
#include "bimkit/kit/ui_helper.h"
#include "bimkit/revit/BuiltInParameterGroup.h"
#include "bimkit/revit/RevitDictionary.h"
#include "gallery/frame/KitPage.h"
#include "platform/time/Clock.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

namespace {

using Part = std::shared_ptr<J_v2componets>;

// Sample parameters of a pump. Parameters that planners defined have positive numbers.
struct Parameter {
    BuiltInParameterGroup group;
    // A leading "+" marks a parameter that planners defined; fill() strips it from the name.
    const char *names; // lines of "name=value"
};

const QList<Parameter> &parametersOfAPump()
{
    using Group = BuiltInParameterGroup;
    static const QList<Parameter> parameters{
        {Group::PG_IDENTITY_DATA, "+廠牌=大同\n型號=DTP-150A\n標記=P-3021\n類型名稱=揚水泵浦 "
                                  "7.5HP\n說明=立式多段離心泵\n製造日期=2019/05\n"
                                  "+保固期限=2024/12/31\n備註=本泵浦與 3022 "
                                  "號泵浦輪流運轉，每週一上午八時自動切換。軸封滴水每分鐘不得超過十滴，"
                                  "超過時請先關閉出口閘閥，再切換至備用泵浦並通知晴川機電。運轉電流正常值為十"
                                  "點五安培，超過十二安培時熱動電驛跳脫，"
                                  "須查明原因後才能復歸。二〇二三年十一月更換機械軸封及軸承，下次大修預定於二"
                                  "〇二六年進行。濾網每季清洗一次，清洗時"
                                  "務必先關閉進水閥並釋放管內壓力，完成後記錄於養護表。"},
        {Group::PG_GEOMETRY, "長度=1,250 mm\n寬度=480 mm\n高度=960 mm\n基座長度=1,400 mm\n基座寬度=600 mm\n"
                             "入口直徑=80 mm\n出口直徑=65 mm\n體積=0.58 m³"},
        {Group::PG_CONSTRAINTS,
         "樓層=B2\n主體=樓板 : 機房 20 cm\n自樓層偏移=150 mm\n隨鄰近物件移動=否\n工作平面=樓層 : B2"},
        {Group::PG_MECHANICAL,
         "系統分類=給水\n系統類型=揚水\n系統名稱=CWS 2\n流量=450 L/min\n揚程=62 m\n轉速=3,450 rpm\n"
         "入口壓力=0.4 bar\n出口壓力=6.5 bar\n工作溫度=5–40 °C"},
        {Group::PG_ELECTRICAL,
         "電壓=380 V\n相數=3\n功率=5.5 kW\n額定電流=11.2 A\n絕緣等級=F\n保護等級=IP55\n頻率=60 Hz"},
        {Group::PG_ELECTRICAL_LOADS,
         "配電盤=MCC-B2\n迴路編號=7\n視在負載=6.8 kVA\n功率因數=0.81\n啟動方式=Y-Δ"},
        {Group::PG_MATERIALS,
         "泵殼=鑄鐵 FC250\n葉輪=不銹鋼 SUS304\n軸=不銹鋼 SUS420\n軸封=碳化矽\n塗裝=環氧樹脂 藍"},
        {Group::PG_PHASING,
         "建立階段=新建\n拆除階段=無\n+驗收日期=2019/11/08\n+驗收人員=林志明\n工程編號=A-02\n"
         "設計選項=主模型\n分期=一\n建築師圖號=M2-104\n施工圖號=S-M2-104\n竣工圖號=C-M2-104\n送審編號=M-"
         "0217\n"
         "檢驗編號=Q-1183\n操作手冊=OM-3021"},
    };
    return parameters;
}

// Gives the part the first lines of the sample, counted across all groups. The sample has 60
// lines, so a limit of 60 takes everything, while 8 takes just the identity group.
void fill(const Part &part, int lines)
{
    int number = 0;
    // Starts with an empty list, so filling a part again doesn't append to its earlier properties.
    part->props.emplace();
    for (const auto &[group, names] : parametersOfAPump()) {
        for (const QString &line : QString::fromUtf8(names).split('\n')) {
            // Returns from the function rather than breaking, as both loops have to end.
            if (++number > lines)
                return;
            const bool isAdded = line.startsWith('+');
            J_v2Property parameter;
            parameter.property.ParameterGroup = int(group);
            // The running number keeps the ids distinct. The first line, "+廠牌=大同", gets 70001 and
            // the second, "型號=DTP-150A", gets -1000002.
            parameter.property.BuiltInParameter = isAdded ? 70000 + number : -1000000 - number;
            // The bool counts as 0 or 1, so one character is cut only where there is a "+".
            parameter.property.Name = line.section('=', 0, 0).mid(isAdded);
            // Takes everything after the first "=", so a value may contain that character itself.
            parameter.property.Value = line.section('=', 1);
            *part->props << std::make_shared<DB_v2Meta>(parameter);
        }
    }
}

// A coroutine that takes the part by value: its frame then shares ownership and keeps the part
// alive during the wait.
TaskOf<bool> fetch(Part part)
{
    // Only this guid suspends; afterwards it goes on and gets the full list like the pump.
    if (part->guid == "slow")
        co_await seconds(3);
    // Ends before fill(), so the part's properties stay untouched.
    if (part->guid == "fails")
        co_return false;
    fill(part, part->guid == "valve" ? 8 : 60);
    co_return true;
}

} // namespace

EXHIBIT(DetailPanel)
{
    RevitDictionary::INIT();
    Node *viewer = ui_corvane::ui_helper::Load("DetailPanel");
    viewer->setParentNode(openKitCanvas(page));
    ui_corvane::ui_bim::INIT();
    auto *panel = viewer->component<DetailPanelHelper>();
    // Set before any button exists, so the panel has its source of properties by the first
    // Create().
    panel->FillProps = fetch;
    panel->EndGlow = [](const QString &guid) { Exhibit::told("EndGlow", guid); };
    panel->DrawLine = [](QVector3D HotSpot, const Node *) { Exhibit::told("DrawLine", HotSpot); };

    const QList<std::pair<QString, QString>> parts{{"pump", "揚水泵浦 3021"},
                                                   {"slow", "揚水泵浦 3022"},
                                                   {"valve", "閘閥 <b>80A</b>"},
                                                   {"fails", "消防泵浦 1"}};
    // The guids must match those that fetch() compares with; a guid it doesn't know gets all 60
    // lines at once.
    for (const auto &[guid, name] : parts) {
        J_v2componets_min part;
        part.guid = guid;
        part.name = name;
        part.bimid = "2087731";
        // Each handler captures its own copy of the part, as the loop's variable ends with the
        // round.
        page.add(TessaroUI::UIButton::Load(
            {.Text = name, .OnClick = [panel, part] { panel->Create(part, {1, 2, 3}); }}));
    }
}
