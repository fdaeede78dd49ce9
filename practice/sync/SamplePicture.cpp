/*
 * Draws simple scenes as sample photos, and writes a small PDF by hand for the subject "Document".
 * draw() looks up the scene function by subject and passes it an Artist set up with the seed, a
 * random enlargement and a random shift. The scenes paint from back to front, so the order of
 * their calls decides what covers what. Their coordinates are for an area 640 wide and 480 high.
 * What varies within a scene comes from artist.dice(), so an added or moved throw can change the
 * pictures of existing seeds.
 */
#include "practice/sync/SamplePicture.h"

#include "practice/sync/Artist.h"

#include <QBuffer>
#include <QImage>
#include <QMap>
#include <QPainterPath>

namespace {

const QColor plaster(205, 208, 202);
const QColor concrete(142, 148, 146);
const QColor steel(178, 186, 190);
const QColor blue(32, 92, 158);
const QColor green(46, 140, 108);
const QColor red(196, 40, 38);
const QColor dark(52, 58, 62);
const QColor wood(166, 124, 82);

void pump(Artist &artist)
{
    artist.room({126, 158, 150}, concrete);
    artist.tube({0, 120, 640, 46}, green, true);
    artist.tube({190, 140, 44, 150}, green, false);
    artist.shadow({120, 390, 430, 50});
    artist.box({130, 372, 400, 34}, concrete.darker(115));
    artist.disc({212, 318}, 64, blue);
    artist.disc({212, 318}, 26, blue.darker(120));
    artist.tube({262, 280, 210, 82}, blue, true);
    for (int rib = 0; rib < 9; ++rib)
        artist.painter().fillRect(QRectF(290 + rib * 17, 284, 4, 74), blue.darker(160));
    artist.box({456, 272, 40, 98}, dark, 10);
    artist.disc({212, 208}, 26, red);
}

void tank(Artist &artist)
{
    artist.room({168, 204, 228}, concrete.lighter(115));
    artist.shadow({130, 390, 400, 60});
    artist.tube({160, 90, 320, 320}, steel, false);
    for (int ring = 0; ring < 4; ++ring)
        artist.painter().fillRect(QRectF(160, 140 + ring * 66, 320, 5), steel.darker(125));
    artist.box({270, 66, 100, 30}, steel.darker(112));
    // The rungs go under the two rails drawn next, which hide their ends: x 494 to 540 against
    // rails at 490 to 498 and 536 to 544. The factor is 32.0 because braces don't allow an int
    // variable to narrow to qreal.
    for (int step = 0; step < 9; ++step)
        artist.tube({494, 110 + step * 32.0, 46, 6}, steel, true);
    artist.tube({490, 90, 8, 320}, steel, false);
    artist.tube({536, 90, 8, 320}, steel, false);
}

void panel(Artist &artist)
{
    artist.room(plaster, concrete);
    artist.shadow({50, 400, 560, 44});
    for (int door = 0; door < 3; ++door) {
        const qreal left = 70 + door * 168;
        artist.box({left, 76, 160, 346}, {206, 210, 204}, 3);
        artist.box({left + 36, 106, 88, 52}, {238, 240, 236}, 2);
        // The dice are thrown anew for each lamp, so a door can have no red lamp or more than one.
        for (int lamp = 0; lamp < 3; ++lamp)
            artist.disc({left + 48 + lamp * 32.0, 190}, 9, lamp == artist.dice(3) ? red : green.lighter(130));
        artist.box({left + 132, 240, 10, 44}, dark, 4);
    }
}

void engine(Artist &artist)
{
    artist.room({176, 180, 172}, concrete.darker(110));
    artist.shadow({60, 392, 540, 50});
    artist.box({80, 350, 490, 50}, dark);
    artist.box({110, 210, 250, 144}, {214, 168, 44});
    artist.tube({356, 234, 150, 112}, {214, 168, 44}, true);
    artist.box({504, 196, 50, 160}, dark, 4);
    for (int slot = 0; slot < 7; ++slot)
        artist.painter().fillRect(QRectF(134 + slot * 28, 240, 12, 74), dark);
    // Ends at y 212, 2 below the top edge of the yellow box at 210, so that no gap shows.
    artist.tube({200, 60, 26, 152}, steel.darker(130), false);
}

void lamp(Artist &artist)
{
    artist.room({222, 220, 210}, wood.lighter(125));
    // Both stops have the same colour and differ only in alpha, so the glow fades out towards 420
    // from its centre. It is laid over the room before the other shapes, which therefore stay
    // untinted.
    QRadialGradient light(QPointF(320, 84), 420);
    light.setColorAt(0, QColor(255, 250, 224, 235));
    light.setColorAt(1, QColor(255, 250, 224, 0));
    artist.painter().setBrush(light);
    artist.painter().drawRect(QRectF(QPointF(), Artist::size));
    artist.box({200, 62, 240, 28}, {244, 244, 240}, 12);
    artist.fill({212, 80, 216, 12}, Qt::white, {255, 246, 206});
    artist.box({70, 150, 110, 290}, wood);
    artist.disc({164, 300}, 7, steel);
}

void lift(Artist &artist)
{
    artist.room({198, 184, 160}, {150, 140, 128});
    artist.box({120, 50, 330, 372}, steel.darker(140), 2);
    artist.tube({134, 66, 150, 356}, steel, false);
    artist.tube({286, 66, 150, 356}, steel, false);
    artist.box({486, 190, 56, 130}, steel.lighter(112), 4);
    artist.disc({514, 230}, 14, {250, 210, 96});
    artist.disc({514, 276}, 14, steel);
    artist.box({250, 18, 70, 26}, dark, 3);
}

void fan(Artist &artist)
{
    artist.room(concrete.lighter(120), concrete);
    artist.tube({150, 90, 330, 290}, steel.darker(110), true);
    artist.disc({316, 234}, 132, dark);
    for (int blade = 0; blade < 6; ++blade) {
        // Without save() and restore() the turns would add up from blade to blade. restore() also
        // brings back the shift and scale set in draw().
        artist.painter().save();
        artist.painter().translate(316, 234);
        artist.painter().rotate(blade * 60 + artist.dice(50));
        // The inner end lies 10 from the centre, where the disc of radius 26 drawn last covers it.
        artist.tube({-20, -118, 40, 108}, steel, false);
        artist.painter().restore();
    }
    artist.disc({316, 234}, 26, red.darker(110));
}

void hydrant(Artist &artist)
{
    artist.room(plaster, concrete.lighter(110));
    artist.box({200, 90, 240, 300}, red.darker(115), 4);
    artist.box({212, 102, 216, 276}, red, 3);
    for (const QRectF &stroke :
         {QRectF(268, 170, 22, 100), QRectF(350, 170, 22, 100), QRectF(268, 210, 104, 20)})
        artist.painter().fillRect(stroke, QColor(245, 240, 232));
    artist.box({404, 220, 12, 50}, steel, 4);
    artist.disc({320, 56}, 18, red);
}

void extinguisher(Artist &artist)
{
    artist.room(plaster, concrete.lighter(115));
    artist.shadow({240, 400, 170, 36});
    artist.tube({264, 170, 112, 250}, red, false);
    artist.box({280, 240, 80, 74}, {240, 236, 226}, 3);
    artist.box({300, 132, 42, 42}, dark, 6);
    artist.box({270, 116, 110, 16}, dark, 6);
    artist.painter().setPen(QPen(dark, 14, Qt::SolidLine, Qt::RoundCap));
    // With a brush set, drawPath() would also fill the area enclosed by the curve.
    artist.painter().setBrush(Qt::NoBrush);
    QPainterPath hose({342, 152});
    hose.cubicTo(460, 160, 430, 300, 396, 352);
    artist.painter().drawPath(hose);
    // Takes back the wide pen, so that it doesn't carry over to the disc.
    artist.painter().setPen(Qt::NoPen);
    artist.disc({320, 152}, 12, {236, 214, 92});
}

void camera(Artist &artist)
{
    artist.room({150, 156, 158}, {96, 102, 104});
    for (int column = 0; column < 3; ++column) {
        artist.box({60 + column * 230.0, 120, 46, 260}, plaster, 2);
        for (int band = 0; band < 3; ++band)
            artist.painter().fillRect(QRectF(60 + column * 230, 300 + band * 26, 46, 13),
                                      QColor(236, 190, 40));
    }
    artist.tube({310, 0, 18, 74}, steel, false);
    artist.tube({232, 66, 190, 72}, {236, 238, 238}, true);
    artist.disc({232, 102}, 42, dark);
    artist.disc({232, 102}, 20, blue.darker(160));
}

void door(Artist &artist)
{
    artist.room({214, 206, 190}, {160, 150, 138});
    artist.box({170, 40, 300, 384}, dark, 2);
    // The panes end at x 316 and start again at 324, leaving 8 of the dark frame visible between
    // them.
    artist.fill({182, 52, 134, 372}, {164, 196, 208}, {110, 142, 156});
    artist.fill({324, 52, 134, 372}, {150, 184, 198}, {100, 130, 146});
    artist.tube({300, 180, 8, 140}, steel, false);
    artist.tube({332, 180, 8, 140}, steel, false);
    artist.box({506, 200, 50, 80}, dark, 6);
    artist.disc({531, 222}, 6, green.lighter(150));
}

void sofa(Artist &artist)
{
    artist.room({224, 216, 200}, wood);
    artist.shadow({70, 384, 500, 60});
    // Only the hue is thrown; the low saturation and the shades derived from this one colour keep
    // the parts matching.
    const QColor cloth = QColor::fromHsv(artist.dice(360), 70, 130);
    artist.box({100, 200, 440, 120}, cloth, 22);
    artist.box({90, 296, 460, 96}, cloth.lighter(112), 16);
    artist.box({70, 250, 60, 146}, cloth.darker(108), 20);
    artist.box({510, 250, 60, 146}, cloth.darker(108), 20);
}

void plant(Artist &artist)
{
    artist.room({176, 208, 226}, {112, 150, 92});
    artist.shadow({180, 380, 300, 50});
    artist.tube({306, 220, 34, 190}, {112, 84, 58}, false);
    // Leaves come after the trunk and hide its top. The hue starts at 95, and the throw of 30
    // keeps it among the greens.
    for (int leaf = 0; leaf < 26; ++leaf)
        artist.disc({200.0 + artist.dice(240), 70.0 + artist.dice(170)}, 34 + artist.dice(26),
                    QColor::fromHsv(95 + artist.dice(30), 150, 110 + artist.dice(50)));
}

void tool(Artist &artist)
{
    artist.room({190, 194, 190}, wood.darker(110));
    artist.box({60, 330, 520, 30}, wood, 3);
    artist.shadow({140, 300, 360, 40});
    artist.box({180, 170, 220, 80}, {222, 128, 30}, 18);
    artist.box({220, 236, 64, 88}, dark, 10);
    artist.box({196, 304, 110, 30}, dark, 6);
    artist.tube({396, 192, 56, 36}, steel.darker(140), true);
    artist.tube({450, 204, 96, 12}, steel, true);
}

void stain(Artist &artist)
{
    artist.fill({QPointF(), Artist::size}, {226, 226, 220}, {204, 204, 198});
    for (int line = 1; line < 6; ++line) {
        artist.painter().fillRect(QRectF(line * 128 - 30, 0, 3, 480), QColor(180, 180, 176));
        artist.painter().fillRect(QRectF(0, line * 96 - 20, 640, 3), QColor(180, 180, 176));
    }
    const QPointF centre(270 + artist.dice(100), 210 + artist.dice(60));
    QPainterPath edge;
    for (int drop = 0; drop < 9; ++drop) {
        QPainterPath part;
        part.addEllipse(centre + QPointF(artist.dice(190) - 95, artist.dice(110) - 55), 50 + artist.dice(50),
                        34 + artist.dice(34));
        // Joined into one outline, overlapping ellipses have no edges inside the stain and the
        // translucent fill is even.
        edge = edge.united(part);
    }
    // A stain with darker rings.
    for (int ring = 0; ring < 5; ++ring) {
        // The pens are 4, 9, 14, 19 and 24 wide and nearly transparent. They overlap most along
        // the outline, so it gets darkest there.
        artist.painter().setPen(QPen(QColor(146, 108, 56, 26), 4 + ring * 5));
        // Only the first round fills; five fills would add up to a nearly opaque stain.
        artist.painter().setBrush(ring ? QBrush(Qt::NoBrush) : QBrush(QColor(186, 154, 102, 110)));
        artist.painter().drawPath(edge);
    }
    artist.painter().setPen(Qt::NoPen);
}

void box(Artist &artist)
{
    artist.room({212, 208, 198}, concrete);
    for (int number = 0; number < 3; ++number) {
        const QRectF front(80 + number * 165, 250 - artist.dice(70), 150, 170);
        artist.shadow({front.x() - 10, 400, 170, 40});
        // The floor is at y 420, so the height follows from the thrown top: a top at 200 gives
        // 220.
        artist.box({front.x(), front.y(), 150, 420 - front.y()}, wood.lighter(110 + artist.dice(20)), 3);
        artist.painter().fillRect(QRectF(front.x() + 62, front.y(), 26, 420 - front.y()),
                                  QColor(222, 200, 150));
    }
}

void laptop(Artist &artist)
{
    artist.room({220, 222, 220}, wood.lighter(115));
    artist.shadow({110, 366, 430, 50});
    artist.box({170, 110, 300, 210}, dark, 12);
    artist.fill({184, 124, 272, 180}, {70, 140, 190}, {30, 72, 112});
    artist.box({130, 318, 380, 56}, steel, 10);
    artist.box({270, 336, 100, 28}, steel.darker(112), 4);
}

// Each name is a subject that draw() accepts besides "Document"; a new scene needs an entry here.
const QMap<QString, void (*)(Artist &)> artists{{"Box", box},
                                                {"Camera", camera},
                                                {"Door", door},
                                                {"Engine", engine},
                                                {"Extinguisher", extinguisher},
                                                {"Fan", fan},
                                                {"Hydrant", hydrant},
                                                {"Lamp", lamp},
                                                {"Laptop", laptop},
                                                {"Lift", lift},
                                                {"Panel", panel},
                                                {"Plant", plant},
                                                {"Pump", pump},
                                                {"Sofa", sofa},
                                                {"Stain", stain},
                                                {"Tank", tank},
                                                {"Tool", tool}};

// A PDF with one page.
QByteArray document(size_t seed)
{
    const QByteArray words =
        "BT /F1 24 Tf 72 720 Td (Document " + QByteArray::number(seed % 100000) + ") Tj ET";
    // The position gives the object number, so "4 0 R" means the fourth entry here. Length counts
    // just the bytes of words, without the line breaks around them.
    const QByteArrayList objects{
        "<</Type/Catalog/Pages 2 0 R>>", "<</Type/Pages/Kids[3 0 R]/Count 1>>",
        "<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F1 5 0 R>>>>>>",
        "<</Length " + QByteArray::number(words.size()) + ">>stream\n" + words + "\nendstream",
        "<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>"};
    QByteArray pdf = "%PDF-1.4\n";
    // Six entries: the free entry 0 and the five objects. Each must be exactly 20 bytes long,
    // hence the blank before the line break.
    QByteArray places = "xref\n0 6\n0000000000 65535 f \n";
    for (qsizetype i = 0; i < objects.size(); ++i) {
        // Takes the offset before the object is added: the first is at 9, after the header, and
        // the second at 9 + 45 = 54.
        places += QByteArray::number(pdf.size()).rightJustified(10, '0') + " 00000 n \n";
        pdf += QByteArray::number(i + 1) + " 0 obj\n" + objects[i] + "\nendobj\n";
    }
    // startxref is the size of pdf alone, as the table is put right behind it.
    const QByteArray end =
        "trailer<</Size 6/Root 1 0 R>>\nstartxref\n" + QByteArray::number(pdf.size()) + "\n%%EOF\n";
    return pdf + places + end;
}

} // namespace

QByteArray SamplePicture::draw(const QString &subject, size_t seed)
{
    if (subject == "Document")
        return document(seed);
    QImage image(Artist::size, QImage::Format_RGB32);
    {
        // The inner block ends the artist before save() reads the image.
        Artist artist(image, seed);
        // Vary the position from photo to photo.
        const qreal scale = 1.05 + artist.dice(20) / 100.0;
        // The shift comes before the scale, so it counts in pixels of the image. It stays within
        // the excess: at a scale of 1.10 the scene is 704 wide and may move left by up to 64,
        // which leaves no bare edge.
        artist.painter().translate(-artist.dice(int(Artist::size.width() * (scale - 1)) + 1),
                                   -artist.dice(int(Artist::size.height() * (scale - 1)) + 1));
        artist.painter().scale(scale, scale);
        // The subject must be a key of artists, since a const QMap gives a null pointer for an
        // unknown name.
        artists[subject](artist);
    }
    QByteArray bytes;
    QBuffer buffer(&bytes);
    image.save(&buffer, "JPG", 85);
    return bytes;
}
