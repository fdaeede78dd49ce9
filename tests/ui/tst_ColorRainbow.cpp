/*
 * Checks how theme colours are read from JSON files and how painted nodes follow a change of
 * theme. The test registers its own files in place of the app's, compares each colour role with
 * the parsed value, then loads two templates and switches the theme while they exist. Everything
 * happens in one test function, since the chosen theme is shared by the whole program and the
 * later steps build on the earlier ones.
 */
#include "PackagedFiles.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Templates.h"
#include "ui/UiTypes.h"
#include "ui/helpers/ColorRainbow.h"

#include <QTest>

static void unpack() { Q_CLEANUP_RESOURCE(packaged); }
static void pack() { Q_INIT_RESOURCE(packaged); }

class tst_ColorRainbow : public QObject {
    Q_OBJECT

private slots:
    void switchesThemes()
    {
        registerUiTypes();
        unpack(); // the test's files only take precedence if they are registered before the app's
        const auto json = [](QByteArray text) { return text.replace("'", "\""); };
        const PackagedFiles files({
            {"text/ColorTool/Themes.json",
             json("{'Off': false, 'Red': true, 'Late': true, 'Caretaker': false}")},
            {"text/ColorTool/Theme/Red.json",
             json("{'PrimaryColor': '#FF0000', 'PrimaryLightColor': '#f008', 'PrimaryDarkColor': '#0102037f',"
                  " 'SecondaryColor': '#12345', 'SecondaryLightColor': 'moss', 'SecondaryDarkColor': "
                  "'black'}")},
            {"text/ColorTool/MyColors.json", json("{'Moss': {'r': 1, 'g': 2, 'b': 3, 'a': 4}}")},
        });
        // From here on both sets are registered: the test's files win where paths are equal, and
        // the app's resources serve the rest.
        pack();

        QCOMPARE(ColorRainbow::Theme(), "Red");
        // The alpha digits come last, unlike in QColor's own notation: #f008 is (255, 0, 0, 136)
        // and #0102037f is (1, 2, 3, 127). Five digits, an unknown colour name and a role without
        // an entry each give transparent black, whereas 'black' is opaque.
        const QList<QColor> colors{{255, 0, 0},  {255, 0, 0, 136}, {1, 2, 3, 127}, {0, 0, 0, 0},
                                   {0, 0, 0, 0}, {0, 0, 0},        {0, 0, 0, 0}};
        for (int role = 0; role < colors.size(); ++role)
            QCOMPARE(ColorRainbow::Color(ColorToolEnum(role)), colors[role]);
        QCOMPARE(ColorRainbow::Color("Moss"), QColor(1, 2, 3, 4));
        QCOMPARE(ColorRainbow::Color("Fern"), QColor(0, 0, 0, 0));
        QCOMPARE(ColorRainbow::Color(IColorEnum::Gray224), QColor(224, 224, 224));

        Templates::provide("Trial/Painted", "import QtQuick\nimport Caretaker\n"
                                            "Node { Rectangle {} ColorRainbow { colorKey: "
                                            "ColorRainbow.PrimaryColor } }");
        const Node *node = Templates::load("Trial/Painted");
        QCOMPARE(Graphics::color(node), QColor(255, 0, 0));
        // The arrow's template uses a colour of the theme.
        const Node *arrow = Templates::load("UI/UIItemBase/ArrowD");
        QCOMPARE(Graphics::color(arrow), QColor(255, 0, 0));
        // A theme that isn't listed leaves the present one in place.
        ColorRainbow::SetTheme("Unknown");
        QCOMPARE(ColorRainbow::Theme(), "Red");
        ColorRainbow::SetTheme("Caretaker");
        // Both nodes were loaded under the old theme and are repainted without being loaded again.
        QCOMPARE(Graphics::color(node), QColor(0, 0x5e, 0x93));
        QCOMPARE(Graphics::color(arrow), QColor(0, 0x5e, 0x93));
        // The switch also clears the flag of the theme that was on before.
        QCOMPARE(ColorRainbow::Themes().value("Red"), false);
        for (int role = 0; role < 8; ++role)
            QCOMPARE(ColorRainbow::Color(ColorToolEnum(role)).alpha(), 255);
    }
};

QTEST_MAIN(tst_ColorRainbow)
#include "tst_ColorRainbow.moc"
