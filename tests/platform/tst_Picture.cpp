#include "PackagedFiles.h"
#include "platform/graphics/Picture.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"
#include "platform/tree/Resources.h"

#include <QBuffer>
#include <QQuickWindow>
#include <QTest>

class tst_Picture : public QObject {
    Q_OBJECT

    static QByteArray png(const QImage &image)
    {
        QBuffer buffer;
        image.save(&buffer, "PNG");
        return buffer.data();
    }

private slots:
    void showsFramesInTheirColours()
    {
        QImage pair(8, 4, QImage::Format_ARGB32);
        pair.fill(Qt::red);
        for (int i = 0; i < 16; ++i)
            pair.setPixelColor(4 + i % 4, i / 4, Qt::white);
        const PackagedFiles files({
            {"pictures/Shelf/pair.png", png(pair)},
            {"pictures/Shelf/pair.json", R"({"red": [0, 0, 4, 4], "white": [4, 0, 4, 4]})"},
            {"pictures/Shelf/bar.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='4' height='8' "
                                       "fill='currentColor'><rect width='4' height='8'/></svg>"},
        });

        QQuickWindow window;
        window.resize(120, 40);
        window.setColor(Qt::black);
        Node *node = Node::create("Pictures");
        node->setParentItem(window.contentItem());
        const auto add = [&](double x, const Sprite &sprite, QColor color) {
            auto *picture = new Picture(node);
            picture->setPosition({x, 0});
            picture->setSize({40, 40});
            picture->setSprite(sprite);
            picture->setColor(color);
        };
        const auto frames = Resources::LoadAll<Sprite>("Shelf/pair");
        add(0, frames[0], Qt::white);
        add(40, frames[1], QColor(0, 0, 255, 51));
        add(80, Resources::Load<Sprite>("Shelf/bar"), QColor(0, 255, 0));
        window.show();
        QVERIFY(QTest::qWaitForWindowExposed(&window));

        const QImage shown = window.grabWindow();
        QCOMPARE(shown.pixelColor(20, 20), QColor(255, 0, 0));
        QCOMPARE(shown.pixelColor(60, 20), QColor(0, 0, 51));
        QCOMPARE(shown.pixelColor(100, 2), QColor(0, 255, 0));
        QCOMPARE(shown.pixelColor(85, 20), QColor(0, 0, 0)); // it keeps its proportions

        Graphics::setColor(node, Qt::transparent);
        QCOMPARE(window.grabWindow().pixelColor(20, 20), QColor(0, 0, 0));

        Graphics::setColor(node, QColor(255, 255, 0));
        QImage photo(400, 200, QImage::Format_RGB32);
        photo.fill(Qt::white);
        Graphics::picture(node)->setPhoto(photo);
        const QImage withPhoto = window.grabWindow();
        QCOMPARE(withPhoto.pixelColor(20, 20), QColor(255, 255, 0));
        QCOMPARE(withPhoto.pixelColor(20, 5), QColor(0, 0, 0));
        node->destroyNow();
    }
};

QTEST_MAIN(tst_Picture)
#include "tst_Picture.moc"
