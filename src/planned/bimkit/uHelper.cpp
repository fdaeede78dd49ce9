/*
 * Supplies the default columns for a building category. A table lists parameters in Chinese for
 * each category, and a dictionary derives the English names from them, so a caller gets both
 * languages in one list. Both tables are built on first use and then shared.
 */
#include "planned/bimkit/uHelper.h"

#include <QHash>

namespace {

// One entry of the table: the names a category goes by, and the parameters to show for it.
struct Columns {
    // English names must be in lower case, because the lookup converts the requested category
    // before comparing.
    QStringList categories;
    // Each is written as group|name; inEnglish relies on the separator.
    QStringList parameters;
};

const QList<Columns> &columns()
{
    // The whole name has to match, so 管配件 doesn't fall under 管. If a name stood in two entries,
    // the first would win.
    static const QList<Columns> columns{
        {{"管", "pipes"},
         {"機械|系統類型", "機械|系統名稱", "尺寸|直徑", "尺寸|長度", "其他|類型", "約束|偏移"}},
        {{"牆", "walls"},
         {"其他|類型", "營造|功能", "營造|寬度", "尺寸|長度", "約束|頂部約束", "約束|頂部偏移",
          "材料及飾面|結構材料", "尺寸|體積"}},
        {{"結構柱", "structural columns"},
         {"其他|類型", "約束|基準樓層", "約束|頂部樓層", "材料及飾面|結構材料", "尺寸|長度", "尺寸|體積"}},
        {{"量體"}, {"其他|類型", "尺寸|總樓板面積", "尺寸|總表面積", "尺寸|總體積"}},
        {{"門", "doors"},
         {"其他|類型", "尺寸|寬度", "尺寸|高度", "識別資料|防火等級", "營造|功能", "約束|樓層"}},
        {{"窗", "windows"}, {"其他|類型", "尺寸|寬度", "尺寸|高度", "約束|窗台高度", "約束|樓層"}},
        {{"一般模型"}, {"其他|類型", "約束|樓層", "識別資料|備註", "尺寸|體積"}},
        {{"樓板", "floors"},
         {"其他|類型", "約束|樓層", "尺寸|厚度", "尺寸|面積", "尺寸|體積", "材料及飾面|結構材料"}},
        {{"結構構架", "structural framing"},
         {"其他|類型", "約束|參考樓層", "材料及飾面|結構材料", "尺寸|長度", "尺寸|體積"}},
        {{"坡道"}, {"其他|類型", "約束|基準樓層", "約束|頂部樓層", "尺寸|寬度"}},
        {{"樓梯"}, {"其他|類型", "約束|基準樓層", "約束|頂部樓層", "尺寸|寬度", "尺寸|實際豎板數"}},
        {{"建築地坪"}, {"其他|類型", "約束|樓層", "尺寸|面積", "尺寸|體積"}},
        {{"天花板"}, {"其他|類型", "約束|樓層", "約束|偏移", "尺寸|面積"}},
        {{"欄杆扶手", "railings"}, {"其他|類型", "約束|基準樓層", "尺寸|長度", "營造|欄杆高度"}},
        {{"管配件", "pipe fittings"}, {"其他|類型", "機械|系統類型", "尺寸|尺寸", "約束|樓層"}},
        {{"機械設備", "mechanical equipment"},
         {"識別資料|製造商", "識別資料|型號", "識別資料|標記", "其他|類型", "機械|系統名稱", "約束|樓層"}},
        {{"撒水頭", "sprinklers"}, {"其他|類型", "機械|系統類型", "尺寸|直徑", "約束|樓層", "約束|偏移"}},
        {{"水管附件"}, {"其他|類型", "機械|系統類型", "尺寸|尺寸", "識別資料|製造商", "約束|樓層"}},
        {{"特製設備"}, {"識別資料|製造商", "識別資料|型號", "識別資料|標記", "其他|類型", "約束|樓層"}},
        {{"電氣裝置"}, {"其他|類型", "電氣 - 負載|配電盤", "電氣 - 負載|迴路編號", "約束|樓層"}},
        {{"點管"}, {"其他|類型", "機械|系統類型", "尺寸|直徑", "尺寸|長度"}},
        {{"燈具"}, {"其他|類型", "電氣|功率", "電氣 - 負載|配電盤", "電氣 - 負載|迴路編號", "約束|樓層"}},
        {{"電氣設備"}, {"識別資料|製造商", "識別資料|型號", "電氣 - 負載|配電盤", "電氣|電壓", "約束|樓層"}},
        {{"衛工裝置", "plumbing fixtures"}, {"其他|類型", "識別資料|製造商", "識別資料|型號", "約束|樓層"}},
        {{"結構鋼筋"}, {"其他|類型", "尺寸|鋼筋直徑", "尺寸|鋼筋長度", "鋼筋組|數量", "鋼筋組|間距"}},
    };
    return columns;
}

// Translates group and name separately: 尺寸|長度 becomes Dimensions|Length, and 尺寸|尺寸 becomes
// Dimensions|Size.
QString inEnglish(const QString &text)
{
    // A word missing here yields an empty string, not an error, so a new parameter in the table
    // above needs its group and its name here too.
    static const QHash<QString, QString> words{
        {"其他", "Other"},
        {"營造", "Construction"},
        {"尺寸", "Dimensions"},
        {"約束", "Constraints"},
        {"材料及飾面", "Materials and Finishes"},
        {"識別資料", "Identity Data"},
        {"機械", "Mechanical"},
        {"電氣", "Electrical"},
        {"電氣 - 負載", "Electrical - Loads"},
        {"鋼筋組", "Rebar Set"},
        {"類型", "Type"},
        {"功能", "Function"},
        {"寬度", "Width"},
        {"高度", "Height"},
        {"長度", "Length"},
        {"厚度", "Thickness"},
        {"直徑", "Diameter"},
        {"面積", "Area"},
        {"體積", "Volume"},
        {"頂部約束", "Top Constraint"},
        {"頂部偏移", "Top Offset"},
        {"結構材料", "Structural Material"},
        {"系統類型", "System Type"},
        {"系統名稱", "System Name"},
        {"偏移", "Offset"},
        {"樓層", "Level"},
        {"基準樓層", "Base Level"},
        {"頂部樓層", "Top Level"},
        {"參考樓層", "Reference Level"},
        {"總樓板面積", "Gross Floor Area"},
        {"總表面積", "Gross Surface Area"},
        {"總體積", "Gross Volume"},
        {"防火等級", "Fire Rating"},
        {"窗台高度", "Sill Height"},
        {"備註", "Comments"},
        {"實際豎板數", "Actual Number of Risers"},
        {"欄杆高度", "Railing Height"},
        {"製造商", "Manufacturer"},
        {"型號", "Model"},
        {"標記", "Mark"},
        {"配電盤", "Panel"},
        {"迴路編號", "Circuit Number"},
        {"功率", "Wattage"},
        {"電壓", "Voltage"},
        {"鋼筋直徑", "Bar Diameter"},
        {"鋼筋長度", "Bar Length"},
        {"數量", "Quantity"},
        {"間距", "Spacing"},
    };
    // Without a separator there would be no parts[1], and the access below would be out of range.
    const QStringList parts = text.split('|');
    // "尺寸" is also the name of a group, with another translation.
    const QString name = parts[1] == "尺寸" ? "Size" : words.value(parts[1]);
    return words.value(parts[0]) + '|' + name;
}

} // namespace

// Returns the Chinese names followed by the English ones in the same order. For walls these are 8
// + 8 = 16 entries, with the translation of entry i at i + 8.
std::optional<QStringList> uHelper::GetDefaultColumn(const QString &CategoryValue)
{
    for (const auto &[categories, parameters] : columns()) {
        // Walls and WALLS both find walls; Chinese names are unaffected by the conversion.
        if (!categories.contains(CategoryValue.toLower()))
            continue;
        // A copy to append to, since the table is shared and the loop below still walks the
        // original list.
        QStringList all = parameters;
        for (const QString &parameter : parameters)
            all << inEnglish(parameter);
        return all;
    }
    // An unknown category gives no value at all, which callers can tell apart from a list.
    return std::nullopt;
}
