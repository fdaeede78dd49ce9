/*
 * Judges the gallery by two things: the texts that are reported as visible and the pixels of the
 * window. The sources of the pages are read once at the start, and the words that a page gives to
 * its widgets must turn up among its visible texts, apart from those listed in hidden. The other
 * tests tap or hold widgets on one page, move the clock with pass() and compare sizes or Ink
 * before and after. Pictures need an exposed window, so the program brings a virtual display of
 * its own.
 */
#include "Seen.h"
#include "VirtualDisplay.h"
#include "bimkit/panel/ui_little_button.h"
#include "bimkit/panel/ui_panel.h"
#include "core/settings/SettingFile.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "gallery/GalleryController.h"
#include "gallery/frame/Exhibit.h"
#include "planned/bimkit/pictures/ui_map.h"
#include "platform/data/WholeFile.h"
#include "platform/inspector/Seen.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Scenes.h"

#include <QDirIterator>
#include <QQuickWindow>
#include <QTemporaryDir>
#include <QtTest>

// Keeps the graphics driver loaded. Otherwise the memory that it still uses would look like a leak.
extern "C" int dlclose(void *) noexcept { return 0; }

// Words that a page only shows after a tap, or not in the state of its widget.
static const QMap<QString, QString> hidden{
    {"KitPanel", "登出"},
    {"KitToggles", "顯示模式"},
    {"MenuRows", "請輸入說明"},
    {"TabbedList", "座落 樓層 設備名稱"},
    {"Ticks", "每月保養 鋼索檢查"},
    {"UILeftPanel", "棟 主選單 樓層 情境 篩選分類"},
    {"UIPicker", "先生 機電設備 給水 消防設備 消防栓 電氣設備 低壓配電暨緊急發電機自動切換設備"},
    {"UISearchPanel", "特別長的區域名稱寫不下就會被省略 大廳"},
    {"UISelector", "葉輪清潔 基本資料 修繕紀錄 養護紀錄"},
    {"UIToolbarItemLabel", "加入 設備清單 清除清單"},
    {"ViewerDialog", "清空 完成"},
};

using namespace ui_corvane;

// What is visible of a node on its background.
struct Ink {
    QImage image;
    QRect box; // in the window
    int pixels = 0;
    QColor brightest = Qt::black;

    // The top left pixel is taken as the background, so it must not be covered itself. A pixel
    // counts as ink if its HSV value, from 0 to 255, differs from the background by at least 100,
    // which leaves out faint edges.
    explicit Ink(const Node *node)
    {
        QRect place = node->mapRectToScene(node->boundingRect()).toRect();
        place.adjust(0, 0, 0, -3); // without the line below a row
        image = Stage::window()->grabWindow().copy(place);
        for (int y = 0; y < image.height(); ++y) {
            for (int x = 0; x < image.width(); ++x) {
                const QColor color = image.pixelColor(x, y);
                if (std::abs(color.value() - image.pixelColor(0, 0).value()) < 100)
                    continue;
                // Uniting a null box with a pixel gives just that pixel, so the box grows from the
                // first ink and stays null if there is none.
                box |= QRect(place.topLeft() + QPoint(x, y), QSize(1, 1));
                ++pixels;
                if (color.value() > brightest.value())
                    brightest = color;
            }
        }
    }
};

// Opens and draws every page of the gallery. A warning by Qt or QML is an error, and so is a widget that
// doesn't show its text. Also uses widgets of the viewer's panels that no page of the app has.
class tst_Gallery : public QObject {
    Q_OBJECT

    const QTemporaryDir m_data;
    QString m_sources; // of all pages

    // The Chinese words in the texts that a page passes to its widgets, read from its source. Functions are
    // left out, because most of them only run after a tap.
    QStringList wordsOf(const QString &page) const
    {
        // \x22 is a quotation mark, which moc would take for the end of a raw string.
        static const QRegularExpression function(
            R"(\[[^][\x22]*\]\s*(\((?:[^()]|(?1))*\))?\s*(\{(?:[^{}]|(?2))*\}))");
        // The first alternative consumes the names of icons without capturing them, so captured(1)
        // is empty there. The second one captures what stands between the quotation marks.
        static const QRegularExpression text(R"(icon\(\x22[^\x22]*\x22\)|\x22([^\x22\n]*)\x22)");
        static const QRegularExpression words(R"(\p{Han}+)");
        // Cuts out the body of the page, from its EXHIBIT line to the first line that holds
        // nothing but a closing brace.
        QString source = m_sources.section("EXHIBIT(" + page + ")\n", 1, 1).section("\n}\n", 0, 0);
        source.remove(function);
        QStringList found;
        for (auto texts = text.globalMatch(source); texts.hasNext();) {
            for (auto parts = words.globalMatch(texts.next().captured(1)); parts.hasNext();)
                found << parts.next().captured();
        }
        return found;
    }
    // The name has to be set before the scene is loaded, so that the gallery starts with this
    // page.
    static void open(const QString &page)
    {
        GalleryController::First = page;
        Scenes::load("Gallery");
        pass(0.5);
    }
    // Leaves out texts that are hidden, fully transparent or without an area, so such a text
    // counts as missing from the page.
    static QString visibleTexts()
    {
        QStringList texts;
        for (const Seen &seen : Seen::all()) {
            if (seen.visible && seen.alpha > 0 && !seen.rect.isEmpty())
                texts << seen.text;
        }
        return texts.join('\n');
    }

private slots:
    void initTestCase()
    {
        // Keeps the settings in a temporary folder, which must be set before the gallery is
        // entered.
        SettingFile::LocalDataPath = m_data.path();
        Debug2::DebugEnabled = false; // the app's own log contains warnings about normal events
        // The sources are read at run time, so the program has to lie two folders below the one
        // that contains src.
        QDirIterator files(QCoreApplication::applicationDirPath() + "/../../src/gallery/pages", {"*.cpp"});
        while (files.hasNext())
            m_sources += QString::fromUtf8(WholeFile::read(files.next()).value());
        GalleryController::Enter();
        Clock::stepByHand(true);
        Stage::open();
        QVERIFY(QTest::qWaitForWindowExposed(Stage::window()));
    }
    void cleanupTestCase() { Stage::close(); }

    void everyPageOpens_data()
    {
        QTest::addColumn<QString>("language");
        QTest::addColumn<QString>("page");
        for (const QString language : {"zhtw", "en"}) {
            for (const auto &[name, show] : Exhibit::all())
                QTest::addRow("%s %s", qPrintable(name), qPrintable(language)) << language << name;
        }
    }
    void everyPageOpens()
    {
        QFETCH(QString, language);
        QFETCH(QString, page);
        // The pattern matches a warning with at least one character. It has to be in place before
        // the page is opened, or warnings from loading would be missed.
        QTest::failOnWarning(QRegularExpression("."));
        Translator::SetLang(language);
        open(page);
        QVERIFY(!Stage::window()->grabWindow().isNull());
        QCOMPARE(Graphics::text(Stage::root()->child("Gallery")->child("Head")->child("Title")), page);
        // The words to look for are Chinese, so they are only compared in the language zhtw.
        if (language != "zhtw")
            return;
        const QString visible = visibleTexts();
        QStringList missing = wordsOf(page);
        missing.removeDuplicates();
        missing.removeIf([&](const QString &word) { return visible.contains(word); });
        // The rest must match exactly and in the order of the source. An entry in hidden whose
        // word becomes visible fails too: on KitToggles, 顯示模式 and nothing else may be missing.
        QCOMPARE(missing.join(' '), hidden.value(page));
    }

    void aMapIsZoomed()
    {
        open("KitPictures");
        const Node *frame = Stage::root()->componentBelow<ui_map>()->node()->child("Container");
        const Node *map = frame->child("Map"), *in = frame->child("ZoomIn"), *out = frame->child("ZoomOut");
        const auto size = [map] { return map->mapRectToScene(map->boundingRect()).width(); };
        const auto hold = [](const Node *button, double seconds) {
            Hand finger(0);
            finger.press(middleOf(button));
            pass(seconds);
            finger.release(middleOf(button));
        };
        const double whole = size();
        const int drawn = Ink(map).box.width();
        // The map starts at its smallest size, so zooming out changes nothing.
        tap(out);
        QCOMPARE(size(), whole);
        tap(in);
        // One tap enlarges the map by the factor 1.2. The drawn pixels are measured as well, with
        // a margin down to 1.15, to see that the picture grows with its node.
        QCOMPARE(float(size() / whole), 1.2F);
        QVERIFY(Ink(map).box.width() > 1.15 * drawn);
        // A held button keeps zooming, to more than double after 0.5 seconds, and the size must
        // stay the same once it is released.
        hold(in, 0.5);
        const double larger = size();
        QVERIFY(larger > 2 * whole);
        pass(0.5);
        QCOMPARE(size(), larger);
        // Six seconds are enough to run into the limits: 16 times the whole map, and then back to
        // exactly the whole.
        hold(in, 6);
        QCOMPARE(float(size() / whole), 16.F);
        hold(out, 6);
        QCOMPARE(size(), whole);
    }

    void littleWidgetsOfAPanel()
    {
        open("KitPanel");
        const ui_panel *panel = Stage::root()->componentBelow<ui_panel>();
        // Also gives false if the node isn't in the list at all; the comparison with the end comes
        // first, so that the iterator isn't read then.
        const auto isThere = [](const ui_bim *widget) {
            const QList<Seen> all = Seen::all();
            const auto seen = std::ranges::find(all, widget->node(), &Seen::item);
            return seen != all.end() && seen->shown && seen->reachable();
        };
        QStringList taps;
        // Empties the list first, so the answer names just the widgets that reacted to this tap.
        const auto tapped = [&taps](const ui_bim *widget) {
            taps.clear();
            tap(widget->node());
            return taps.join(' ');
        };

        ui_little_group *group = panel->LittleGroup();
        const auto buttons = group->node()->componentsBelow<ui_little_button>();
        QCOMPARE(buttons.size(), 2);
        for (ui_little_button *button : buttons)
            button->OnClick.add([&taps, button] { taps << button->ui_id; });
        QVERIFY(seen("2", buttons[0]->node()));
        QCOMPARE(tapped(buttons[0]), buttons[0]->ui_id);
        QCOMPARE(tapped(buttons[1]), buttons[1]->ui_id);
        const QImage before = Ink(panel->node()).image;
        group->FadeOut();
        pass(0.1);
        QCOMPARE(Ink(panel->node()).image, before); // they slide away behind the panel
        pass(0.2);
        QVERIFY(!isThere(buttons[0]) && !isThere(buttons[1]));
        group->FadeIn();
        pass(0.3);
        QVERIFY(isThere(buttons[0]) && isThere(buttons[1]));
        // The second button has to move to the place of the first once that is destroyed.
        const QPointF top = middleOf(buttons[0]->node());
        group->DestroyButton(buttons[0]->ui_id);
        pass(0.1);
        QCOMPARE(middleOf(buttons[1]->node()), top);

        ui_little_text *text = panel->LittleText();
        text->OnClick.add([&taps] { taps << "text"; });
        // The text starts in the style 中文靠左, so returning to that style must bring back exactly
        // this picture.
        const QImage upright = Ink(text->node()).image;
        text->SetStyle(ui_little_text::STYLE::英文靠左);
        pass(0.1);
        QVERIFY(Ink(text->node()).image != upright);
        QCOMPARE(tapped(text), "text");
        text->SetStyle(ui_little_text::STYLE::中文靠左);
        pass(0.1);
        QCOMPARE(Ink(text->node()).image, upright);
        QCOMPARE(tapped(text), "text");
        // The text can't be reached right after FadeOut(), without a pass() in between.
        text->FadeOut();
        QVERIFY(!isThere(text));
        text->FadeIn();
        pass(0.3);
        QCOMPARE(tapped(text), "text");

        ui_little_anim_arrow *arrow = panel->LittleArrow();
        arrow->OnClick.add([&taps] { taps << "arrow"; });
        const QImage still = Ink(arrow->node()).image;
        // The arrow moves by itself, so its picture changes without a tap. A tap then raises
        // OnClick and hides it at once.
        pass(2.5);
        QVERIFY(Ink(arrow->node()).image != still);
        QCOMPARE(tapped(arrow), "arrow");
        QVERIFY(!isThere(arrow));
    }

    void rowsAreStyled()
    {
        open("KitStyles");
        // Finds a row by the name of its style, which the row shows, and measures one part of the
        // same row.
        const auto ink = [](const char *style, const char *part = "LeftText") {
            return Ink(seen(style)->parentNode()->child(part));
        };
        const auto isOrange = [](const Ink &ink) {
            // Accepts hues from 34 to 52. White and gray have the hue -1 and no saturation, so
            // they fail both conditions.
            return std::abs(ink.brightest.hsvHue() - 43) < 10 && ink.brightest.hsvSaturation() > 200;
        };
        const Ink plain = ink("none");
        QVERIFY(ink("Font").pixels < 0.95 * plain.pixels); // thinner lines
        QVERIFY(ink("FontStyle").pixels > 1.1 * plain.pixels);
        QVERIFY(ink("FontSize").box.width() < plain.box.width());
        QVERIFY(ink("LineSpacing").box.height() < plain.box.height());
        // The aligned text starts to the right of where the plain one ends.
        QVERIFY(ink("Alignment").box.left() > plain.box.right());
        QVERIFY(isOrange(ink("Color")) && !isOrange(plain));
        QVERIFY(isOrange(ink("RichText")));
        QVERIFY(ink("BestFit").box.height() < plain.box.height() / 2);

        const Ink icon = ink("Icon", "Icon"), plainIcon = ink("none", "Icon");
        QVERIFY(isOrange(icon));
        QVERIFY(icon.box.width() > plainIcon.box.width());
        QVERIFY(icon.box.center().x() > plainIcon.box.center().x());
        const Ink arrow = ink("Arrow", "Arrow"); // a triangle that was wider than high
        QVERIFY(isOrange(arrow));
        QVERIFY(arrow.box.height() > arrow.box.width());
        QVERIFY(arrow.box.height() > ink("none", "Arrow").box.height());
    }

    // The picker still calls its page when it is destroyed.
    void closesWithAnOpenPicker()
    {
        // This test stands last because it closes the stage that the tests before it use.
        open("PhotoPicker");
        tapText("圖片");
        QVERIFY(Stage::root()->child("PhotoLibrary"));
        Stage::close();
    }
};

// The 3D views need OpenGL.
struct ShownDisplay : VirtualDisplay {
    ShownDisplay()
    {
        qputenv("DISPLAY", name);
        qputenv("QT_QPA_PLATFORM", "xcb");
    }
};
// Bases are built in the order in which they are listed, so the display is there and both
// variables are set before QGuiApplication reads them. Destruction runs the other way, so the
// application ends before its display.
struct DisplayedApplication : ShownDisplay, QGuiApplication {
    using QGuiApplication::QGuiApplication;
};

// Takes the place of QTEST_MAIN, so that the test runs with DisplayedApplication.
static const TestProgram program("tst_Gallery", runTest<tst_Gallery, DisplayedApplication>);
#include "tst_Gallery.moc"
