/*
 * Opens the facility picker on three facilities and checks that a choice has to be confirmed. A
 * tap on a card brings up a dialog: Cancel leaves the sheet open, while OK closes it and then
 * hands the facility to the callback. Time passes only through pass(), so the test can look
 * between these steps.
 */
#include "planned/facilities/UIFacilityPicker.h"

#include "Community.h"
#include "Finger.h"
#include "capture/CaptureTypes.h"
#include "facilities/FacilitiesRoom.h"
#include "facilities/list/UIFacilityCell.h"
#include "platform/input/Button.h"
#include "storage/records/DB_Facility.h"
#include "ui/helpers/ButtonHelper.h"

#include <QtTest>

class tst_Picker : public QObject {
    Q_OBJECT

private slots:
    void oneIsChosen()
    {
        Community community;
        QList<DB_Facility> facilities(3);
        for (int i = 0; i < 3; ++i) {
            facilities[i].seq = i + 1;
            facilities[i].is_del = "0";
            facilities[i].name = "pump";
        }
        Community::store(facilities);
        registerCaptureTypes();
        enterFacilities();
        Clock::stepByHand(true);
        Stage::open();

        // The facilities are numbered from 1, so 0 means that nothing was picked.
        int picked = 0;
        const auto take = [&](const UIFacilityPicker::Facility &facility) { picked = facility->seq; };
        // Facility 2 is in the list of the last argument, so its card, the second one, can't be
        // tapped.
        UIFacilityPicker::Load(nullptr, take, {2});
        pass(1);
        const Node *sheet = Stage::root()->child("FacilityPicker");
        const auto cards = sheet->componentsBelow<UIFacilityCell>();
        QCOMPARE(cards.size(), 3);
        QVERIFY(cards[0]->Interactable() && !cards[1]->Interactable());
        // Taps the third card and, after 0.3 seconds for the dialog to open, one of its buttons.
        const auto answer = [&](const char *button) {
            cards[2]->node()->component<ButtonHelper>()->onClick.raise();
            pass(0.3);
            const Node *row = Stage::root()->child("Dialog")->child("Room")->child("Card")->child("Buttons");
            row->child(button)->component<Button>()->onClick.raise();
            pass(0.1);
        };
        answer("Cancel");
        pass(0.4);
        QVERIFY(Stage::root()->child("FacilityPicker"));
        answer("OK");
        QCOMPARE(picked, 0); // the callback is only called after the sheet has closed
        pass(0.4);
        QCOMPARE(picked, 3);
        QVERIFY(!Stage::root()->child("FacilityPicker"));
        Stage::close();
    }
};

QTEST_MAIN(tst_Picker)
#include "tst_Picker.moc"
