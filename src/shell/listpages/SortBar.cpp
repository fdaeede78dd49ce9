/*
 * Lets the user choose the order of a list and turns the choice into sort terms. Show() makes a
 * bar item for each key; its handler stores key and direction in m_now, from which SORTs() builds
 * the terms. The handlers hold `this`, so the SortBar must outlive the bar.
 */
#include "shell/listpages/SortBar.h"

#include "core/texts/Translator.h"
#include "shell/pages/PageBase.h"
#include "ui/widgets/bars/UISortByItem.h"

SortBar::Keys SortBar::OfFacilities()
{
    return {{"[[設備名稱]]", {"name"}}, {"[[系統類別]]", {"_class", "sysname"}}};
}

void SortBar::Show(const std::function<void()> &OnChanged)
{
    PageBase::Target().Bottom->SetHeight(TessaroUI::UIBox::Height73);
    auto *bar = UISortBy::Load();
    PageBase::Target().Bottom->AddChild(bar);
    bar->ToMax = m_now.second;
    const auto sort = [=, this](int key) {
        return [=, this](bool ascending) {
            const std::pair chosen(key, ascending);
            // The choice is stored before OnChanged runs, so SORTs() is up to date there.
            // Selecting the same order again does nothing.
            if (std::exchange(m_now, chosen) != chosen)
                OnChanged();
        };
    };
    for (int key = 0; key < m_keys.size(); ++key)
        UISortByItem::Load({.Text = Translator::Translate(m_keys[key].first),
                            .Parent = bar,
                            .IsOn = key == m_now.first,
                            .OnSelected = sort(key)});
}

QStringList SortBar::SORTs() const
{
    const auto &[key, ascending] = m_now;
    QStringList sorts;
    // The columns of a key share one direction: descending, the second key of OfFacilities() gives
    // "_class DESC" and "sysname DESC".
    for (const QString &column : m_keys[key].second)
        sorts.append(column + (ascending ? " ASC" : " DESC"));
    return sorts;
}
