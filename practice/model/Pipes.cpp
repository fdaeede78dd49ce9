/*
 * Turns points and lines into building elements: pipes with bends and valves, rectangular ducts
 * and cable trays. Straight stretches are cut into equal pieces of at most 6 m. Pipes, bends and
 * valves are modelled around their own origin, requested through Builder::shared and positioned
 * with a Placement. Ducts and trays are modelled directly at their final coordinates, so they are
 * added with an empty placement.
 */
#include "practice/model/Pipes.h"

namespace {

constexpr float bendWidth = 3; // in radii of the pipe

// The radius is in metres, so doubling it and converting to millimetres takes a factor of 2000:
// 0.075 gives "150A".
QString diameter(const Pipes::Kind &kind) { return QString::number(qRound(kind.radius * 2000)) + "A"; }

Builder::Parameters parameters(const Pipes::Kind &kind)
{
    // The diameter is given twice, as a number in feet and as a text in millimetres: a radius of
    // 0.05 gives about 0.328 and "100 mm".
    const QString size = QString::number(qRound(kind.radius * 2000));
    return {
        {"系統分類", -1140325, Builder::Mechanical, kind.system},
        {"直徑", -1140225, Builder::Dimensions, QString::number(kind.radius * 2 / 0.3048f), size + " mm"}};
}

// A horizontal vector perpendicular to `along`.
QVector3D across(const QVector3D &along, float width)
{
    // Chooses between the x and z axes only, so the result is exactly perpendicular just for lines
    // along an axis. A vertical line gets the x axis.
    return std::abs(along.x()) > std::abs(along.z()) ? QVector3D(0, 0, width) : QVector3D(width, 0, 0);
}

} // namespace

const Pipes::Kind Pipes::water{"給水", "給水管", 0.075f};
const Pipes::Kind Pipes::fire{"消防", "消防管", 0.05f};
const Pipes::Kind Pipes::drain{"排水", "排水管", 0.05f};

void Pipes::run(Builder &builder, const Kind &kind, const std::vector<QVector3D> &points)
{
    constexpr float longest = 6; // metres of a single pipe
    // A right-angled bend takes up its own radius on both sides of the corner, so the straight
    // pipes stop that far before it: 0.15 m for a pipe radius of 0.05. The two ends of the whole
    // run are not trimmed.
    const float trim = kind.radius * bendWidth;
    for (size_t i = 1; i < points.size(); ++i) {
        const QVector3D along = (points[i] - points[i - 1]).normalized();
        const QVector3D from = points[i - 1] + along * (i > 1 ? trim : 0);
        const QVector3D to = points[i] - along * (i + 1 < points.size() ? trim : 0);
        // A stretch of 14 m becomes three pieces of about 4.67 m. The maximum keeps one piece when
        // the length is zero, which also prevents a division by zero.
        const int pieces = std::max(1, int(std::ceil(from.distanceToPoint(to) / longest)));
        const float length = from.distanceToPoint(to) / float(pieces);
        // The key names all that the shape depends on: material, diameter and length. Extend it if
        // the shape gets another input.
        const auto &pipe =
            builder.shared(kind.material + diameter(kind) + QString::number(length, 'f', 3), [&] {
                Shape shape;
                shape.tube({0, 0, -length / 2}, {0, 0, length / 2}, kind.radius, 14);
                if (length > 1) // add a hanger
                    shape.tube({0, 0, -0.02f}, {0, 0, 0.02f}, kind.radius * 1.12f, 14);
                return Builder::Pieces{{kind.material, shape}};
            });
        for (int piece = 0; piece < pieces; ++piece) {
            // The shape is centred on its origin, so each piece is placed at its middle, hence the
            // added half.
            builder.add(kind.material + ' ' + diameter(kind), Builder::PipeCurves, pipe,
                        Placement::along(from + along * length * (float(piece) + 0.5f), along),
                        parameters(kind));
        }
        if (i + 1 == points.size())
            break;
        // The bend is modelled for a radius of 0.05 and scaled for others, so the key needs no
        // diameter. Its width grows in proportion and still matches the trim. The tube is 8%
        // thicker than the pipe, so it overlaps the joints.
        const auto &bend = builder.shared("彎頭 " + kind.material, [&] {
            constexpr float usual = 0.05f;
            return Builder::Pieces{{kind.material, Shape().bend(usual * bendWidth, usual * 1.08f, 14)}};
        });
        Placement corner = Placement::along(points[i], along);
        // Replaces the default up with the normal of the plane of both pipes. In Placement::map
        // the shape's x axis then points along the next pipe: coming along z and leaving along x,
        // up is y and x stays x.
        corner.up = QVector3D::crossProduct(along, (points[i + 1] - points[i]).normalized());
        builder.add("彎頭 90° " + diameter(kind), Builder::PipeFitting, bend,
                    corner.scaled(kind.radius / 0.05f), parameters(kind));
    }
}

void Pipes::valve(Builder &builder, const Kind &kind, const QVector3D &at, const QVector3D &along)
{
    // Modelled for a pipe radius of 0.05 along z, and 0.2 m long. Every outline lists pairs of a
    // distance along the axis and a radius.
    const auto &valve = builder.shared("閘閥", [] {
        Shape body, spindle, wheel;
        body.turned({0, 0, -0.1f}, {0, 0, 1},
                    {{0, 0},
                     {0, 0.085f},
                     {0.02f, 0.085f},
                     {0.02f, 0.06f},
                     {0.1f, 0.072f},
                     {0.18f, 0.06f},
                     {0.18f, 0.085f},
                     {0.2f, 0.085f},
                     {0.2f, 0}});
        // The parts overlap so that no gaps show: this neck starts inside the body and ends at a
        // height of 0.135, the spindle starts at 0.13, and the wheel sits around its upper end.
        body.turned({0, 0.05f, 0}, {0, 1, 0},
                    {{0, 0.04f}, {0.07f, 0.04f}, {0.07f, 0.06f}, {0.085f, 0.06f}, {0.085f, 0}});
        spindle.tube({0, 0.13f, 0}, {0, 0.22f, 0}, 0.01f, 8);
        // The outline returns to its first pair, which makes a closed ring; the two boxes are its
        // spokes.
        wheel.turned({0, 0.2f, 0}, {0, 1, 0},
                     {{0, 0.07f}, {0, 0.085f}, {0.016f, 0.085f}, {0.016f, 0.07f}, {0, 0.07f}}, 20);
        wheel.box({-0.07f, 0.203f, -0.007f}, {0.07f, 0.213f, 0.007f});
        wheel.box({-0.007f, 0.203f, -0.07f}, {0.007f, 0.213f, 0.07f});
        return Builder::Pieces{{"鑄鐵", body}, {"不鏽鋼", spindle}, {"消防紅", wheel}};
    });
    builder.add("閘閥 " + diameter(kind), Builder::PipeAccessory, valve,
                Placement::along(at, along).scaled(kind.radius / 0.05f), parameters(kind));
}

void Pipes::duct(Builder &builder, const QVector3D &from, const QVector3D &to, float width, float height)
{
    constexpr float longest = 6, flange = 0.03f;
    const QVector3D along = (to - from).normalized();
    const int pieces = std::max(1, int(std::ceil(from.distanceToPoint(to) / longest)));
    const QVector3D step = (to - from) / float(pieces);
    for (int piece = 0; piece < pieces; ++piece) {
        const QVector3D start = from + step * float(piece), end = start + step,
                        side = across(along, width / 2);
        // The rim widens the flange by 3 cm on all four sides of the duct, and each piece has one
        // flange, at its end.
        const QVector3D up(0, height / 2, 0), rim = side.normalized() * flange + QVector3D(0, flange, 0);
        Shape shape;
        shape.box(start - side - up, end + side + up);
        shape.box(end - along * flange - side - up - rim, end + side + up + rim);
        builder.add(QString("矩形風管 %1 x %2").arg(qRound(width * 1000)).arg(qRound(height * 1000)),
                    Builder::DuctCurves, builder.solid({{"風管", shape}}), {},
                    {{"系統分類", -1140325, Builder::Mechanical, "排風"}});
    }
}

void Pipes::tray(Builder &builder, const QVector3D &from, const QVector3D &to)
{
    // The name of the element below repeats this width and height as fixed text, so change them
    // together.
    constexpr float longest = 6, width = 0.3f, height = 0.08f, sheet = 0.006f;
    const QVector3D along = (to - from).normalized();
    const int pieces = std::max(1, int(std::ceil(from.distanceToPoint(to) / longest)));
    const QVector3D step = (to - from) / float(pieces), side = across(along, width / 2),
                    thin = across(along, sheet);
    for (int piece = 0; piece < pieces; ++piece) {
        const QVector3D start = from + step * float(piece), end = start + step;
        Shape shape;
        // A bottom and two side sheets, open at the top. The line from start to end lies at the
        // underside of the tray, whereas for a duct it is the centre. Both side sheets are
        // measured inwards, so the outer width stays 0.3 m.
        shape.box(start - side, end + side + QVector3D(0, sheet, 0));
        shape.box(start - side, end - side + thin + QVector3D(0, height, 0));
        shape.box(start + side - thin, end + side + QVector3D(0, height, 0));
        builder.add("電纜架 300 x 80", Builder::CableTray, builder.solid({{"電纜架", shape}}), {},
                    {{"系統分類", -1140325, Builder::Mechanical, "電力"}});
    }
}
