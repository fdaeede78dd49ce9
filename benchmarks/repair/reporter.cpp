// Writing a report on behalf of a resident in a building with 5,000 rooms, against 10 rooms.
#include "Compare.h"
#include "repair/Reports.h"

#include "repair/form/ReporterBlock.h"

// Replaces the residents of all buildings with one building, under the key 12. Each room has a key
// of its own, from "A-0", and two residents, so 5,000 rooms hold 10,000 people.
static void moveIn(int rooms)
{
    using House = UserSetting::InhabitantsData::HidData;
    UserSetting::InhabitantsData all;
    for (int i = 0; i < rooms; ++i) {
        House::InhabitantData person;
        person.iname = "住戶 " + QString::number(i);
        House house;
        house.inhabitant = QList<House::InhabitantData>{person, person};
        all.data.insert("A-" + QString::number(i), house);
    }
    OAuthController::UserSettingInstance().com_inhabitants =
        IntMap<UserSetting::InhabitantsData>{{12, std::move(all)}};
}

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const Reports device;
    auto *page = TessaroUI::UIPage::Load();
    page->node()->setParentNode(Stage::root());
    const auto add = [page](auto *row) {
        page->AddChild(row);
        return row;
    };
    auto *mode = add(UITextTextXL::Load({.Left = "模式"}));
    const ReporterBlock::Fields fields{add(UIInputTextXL::Load({})), add(UIInputTextXL::Load({})),
                                       add(UIInputTextXL::Load({}))};
    ReportDraft draft;
    FormRows form;
    ReporterBlock block(page, mode, fields, draft, form);
    // Measures the change from an ordinary report to one for a resident. The block is put back to
    // Ordinary and the clock stepped before the measurement, so that work left over from the
    // preparation isn't counted. moveIn() must come first, as the residents are read from the
    // settings.
    const auto choose = [&] {
        block.build(ReportDraft::ForResident); // clears the data of the previous building
        block.build(ReportDraft::Ordinary);
        Clock::step();
        return timed(
            [&] {
                block.build(ReportDraft::ForResident);
                Clock::step();
            },
            1);
    };
    double plain = 1, ours = 1;
    // The sizes alternate, so each measurement follows data of the other size, and a disturbance
    // is unlikely to hit just one of them. The shortest of 20 rounds counts.
    for (int round = 0; round < 20; ++round) {
        moveIn(10);
        plain = std::min(plain, choose());
        moveIn(5'000);
        ours = std::min(ours, choose());
    }
    const int result = report("reporter", ours, plain, 1.5);
    page->node()->destroyNow();
    return result;
}
