// Scrolling through a list of 1,000 facilities with cached photos in 200 steps, against a ListView that
// reuses plain items with the same texts and pictures. Without painting.
#include "Compare.h"
#include "facilities/Device.h"

#include "platform/graphics/Picture.h"
#include "shell/lists/UIPageLoopFacilities.h"
#include "ui/helpers/TessaroUIUtility.h"

#include <QAbstractListModel>
#include <QQmlComponent>
#include <private/qquickwindow_p.h>

namespace {

// With items of 510 pixels the plain list is 510,000 pixels high. One of the 200 steps moves it by
// (510,000 - 2,436) / 200, about 2,538 pixels, which is more than the view's height, so each step
// brings in a new set of rows.
constexpr int rows = 1000, steps = 200;

const char *const qml = R"(
import QtQuick

ListView {
    id: list
    width: 1125; height: 2436; cacheBuffer: 0; reuseItems: true; clip: true
    delegate: Rectangle {
        width: 1125; height: 510
        Text { x: 162; y: 38; text: name; font { pixelSize: 51; bold: true } }
        Image { x: 48; y: 138; width: 312; height: 330; source: photo; cache: false; fillMode: Image.PreserveAspectCrop }
        Repeater {
            model: 4
            Item {
                y: 138 + index * 82
                Text { x: 402; text: "位置"; textFormat: Text.PlainText; font.pixelSize: 39; color: "#56656F" }
                Text { x: 582; width: 495; text: name + index; textFormat: Text.PlainText; elide: Text.ElideRight; font.pixelSize: 42 }
                Rectangle { x: 402; y: 80; width: 675; height: 3; color: "#ECECEC" }
            }
        }
        MouseArea { anchors.fill: parent }
    }
}
)";

QString photoOf(int row) { return QString("https://example.com/%1.jpg").arg(row); }
// Both makeCards, which writes the files, and Model, which reads them, get the name here. "thumb"
// is added to the address before hashing, so a photo and its thumbnail have unrelated file names.
QString cached(const QString &address)
{
    return MainSetting::TempPath() + '/' + TessaroUI::Utility::ToMD5(address) + ".jpg";
}

class Model : public QAbstractListModel {
public:
    int rowCount(const QModelIndex &) const override { return rows; }
    // The role names must match `name` and `photo` in the delegate of the QML above.
    QHash<int, QByteArray> roleNames() const override { return {{0, "name"}, {1, "photo"}}; }
    QVariant data(const QModelIndex &index, int role) const override
    {
        return role == 0 ? QVariant(QString::number(index.row()))
                         : QVariant(QUrl::fromLocalFile(cached(photoOf(index.row()) + "thumb")));
    }
};

// Writes two files for each row, the photo and its thumbnail, before the list asks for them. The
// hue follows the row and repeats after 360 rows: row 400 gets the hue 40.
UIPageLoopFacilities::Items makeCards()
{
    QImage picture(200, 200, QImage::Format_RGB32);
    UIPageLoopFacilities::Items cards;
    for (int row = 0; row < rows; ++row) {
        picture.fill(QColor::fromHsv(row % 360, 200, 200));
        for (const QString kind : {"", "thumb"})
            picture.save(cached(photoOf(row) + kind));
        const QString name = QString::number(row);
        cards.append(std::make_shared<FacilityCell::Metadata>(
            FacilityCell::Metadata{.Avatar = {photoOf(row), photoOf(row)},
                                   .Title = {.Text = name},
                                   .Text0 = {"[[位置]]", name + '0'},
                                   .Text1 = {"[[位置]]", name + '1'},
                                   .Text2 = {"[[位置]]", name + '2'},
                                   .Text3 = {"[[位置]]", name + '3'}}));
    }
    return cards;
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const Device12 device;
    QDir().mkpath(MainSetting::TempPath());
    auto *list = UIPageLoopFacilities::Load();
    list->node()->setParentNode(device.root);
    list->SetMetaDatas(makeCards());
    // Waits until the list reports a top row, so that its first filling isn't part of the
    // measurement.
    while (list->TopRow() < 0)
        Clock::step();

    Model model;
    QQmlComponent component(&Templates::engine());
    component.setData(qml, {});
    // The caller owns what create() returns, and setParentItem sets only the visual parent. The
    // view is therefore deleted by hand below, while the model on the stack still exists.
    auto *view = qobject_cast<QQuickItem *>(component.create());
    view->setParentItem(Stage::root());
    view->setProperty("model", QVariant::fromValue<QAbstractItemModel *>(&model));

    // The 200 steps are split into 20 parts of 10, so that both lists can take turns. A part
    // continues where the one before ended: part 3, step 1 shows the place 31 / 200 = 0.155.
    constexpr int parts = 20, stepsPerPart = steps / parts;
    const auto scroll = [](int part, const std::function<void(double)> &show) {
        for (int step = 1; step <= stepsPerPart; ++step) {
            show(double(part * stepsPerPart + step) / steps);
            // No frame is painted here, so the pending polish of the items is done by hand and
            // counts towards the time of both lists.
            QQuickWindowPrivate::get(Stage::window())->polishItems();
        }
    };
    const auto showPlain = [&](double place) {
        view->setProperty("contentY", place * (rows * 510 - view->height()));
    };
    const auto showOurs = [&](double place) {
        list->SR()->setOffset({0, place * list->SR()->furthest().y()});
        Clock::step();
    };
    // Each list has its own counter, because the two advance in turns. The functions must run
    // exactly `parts` times: a part number of 20 would scroll beyond the end.
    int plainPart = 0, ourPart = 0;
    const Alternating time(
        parts, [&] { scroll(plainPart++, showPlain); }, [&] { scroll(ourPart++, showOurs); });
    // Both spend most of the time on reading pictures, three quarters of the instructions of a card. The rest
    // of a card takes four times as long as the plain items, which have no states, tick boxes or scaling.
    const int result = report("fling", time.ours / stepsPerPart, time.plain / stepsPerPart, 1.8);
    delete view;
    list->node()->destroyNow();
    return result;
}
