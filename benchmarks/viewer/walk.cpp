// The mean time of a frame on a walk through the basement in the complete viewer, against the renderer alone
// with the same parts and positions.
#include "ViewerStage.h"
#include "platform/time/Clock.h"

#include <QQuickWindow>

namespace {

// Some consecutive frames of the walk, with the parts that were loaded at their beginning.
struct Stretch {
    static constexpr size_t length = 20;

    std::vector<Scenery> frames;
    QList<J_v2componets_min> parts;
};

// The frames in which the building was redrawn, not counting the first one, and their total time.
struct Drawn {
    int frames = 0;
    double time = 0; // seconds from the first to the last
};

// Calls `step` at each tick of the clock until it returns true, and `onFrame` after each redrawn frame.
Drawn draw(ModelView &view, const std::function<bool()> &step, const std::function<void()> &onFrame = [] {})
{
    using Time = std::chrono::steady_clock;
    Drawn drawn{.frames = -1};
    Scenery shown;
    Time::time_point first;
    const auto note = [&] {
        if (view.scenery == shown)
            return;
        shown = view.scenery;
        if (++drawn.frames == 0)
            first = Time::now();
        drawn.time = std::chrono::duration<double>(Time::now() - first).count();
        onFrame();
    };
    // Queued calls still arrive after disconnect(), but not after their receiver is destroyed.
    const QObject receiver;
    QObject::connect(view.window(), &QQuickWindow::frameSwapped, &receiver, note);
    ViewerStage::wait(step);
    return drawn;
}

class Walk {
public:
    Walk(QVector3D from, QVector3D to) : m_from(from), m_to(to) {}

    // Gives the mean time of a frame.
    double go()
    {
        bool arrived = false;
        viewer().FlyToPos(m_from, QQuaternion::fromDirection(m_to - m_from, {0, 1, 0}),
                          [&] { arrived = true; });
        ViewerStage::wait([&] { return arrived && ViewerStage::isComplete(); });
        stretches.assign(1, {});
        const Drawn drawn = draw(*viewer().View(), [this] { return step(); }, [this] { note(); });
        return drawn.time / drawn.frames;
    }

    std::vector<Stretch> stretches;

private:
    static ARSceneController &viewer() { return *ARSceneController::Instance; }

    bool step()
    {
        constexpr float pace = 1.5f; // metres per second
        QVector3D &eye = viewer().CAM().position;
        const QVector3D rest = m_to - eye;
        eye += rest.normalized() * std::min(rest.length(), pace * float(Clock::delta()));
        viewer().Wake();
        return rest.length() < 0.01f;
    }
    void note()
    {
        if (stretches.back().frames.size() == Stretch::length)
            stretches.emplace_back();
        Stretch &stretch = stretches.back();
        stretch.frames.push_back(viewer().View()->scenery);
        if (stretch.frames.size() > 1)
            return;
        for (const auto &[guid, item] : viewer().Items().all()) {
            if (item->DisplayAsBox() != ModuleLoader::Display::Nothing)
                stretch.parts << item->myIFCInfo;
        }
    }

    QVector3D m_from, m_to;
};

// A window with only the renderer.
class BareView {
public:
    explicit BareView(ARSceneController &viewer)
        : m_view(m_window.contentItem()), m_items(&viewer, &m_view, viewer.MAP())
    {
        const QSizeF size = viewer.View()->mapRectToScene(viewer.View()->boundingRect()).size();
        m_window.resize(size.toSize());
        m_view.setSize(size);
        m_window.show();
    }

    // Gives the mean time of a frame.
    double show(const std::vector<Stretch> &stretches)
    {
        Drawn all;
        for (const Stretch &stretch : stretches) {
            load(stretch.parts);
            const Drawn drawn = draw(m_view, [&, next = size_t(0)]() mutable {
                m_view.scenery = stretch.frames[next];
                m_view.advance();
                return ++next == stretch.frames.size();
            });
            all.frames += std::max(drawn.frames, 0);
            all.time += drawn.time;
        }
        return all.time / all.frames;
    }

private:
    void load(const QList<J_v2componets_min> &parts)
    {
        QSet<QString> wanted;
        for (const J_v2componets_min &part : parts) {
            wanted << part.guid;
            if (!m_items.Contains(part.guid))
                m_items.LoadItem(part, {});
        }
        m_items.RemoveUnless([&](const J_v2componets_min &part) { return wanted.contains(part.guid); });
        while (m_items.advance() || m_view.busy())
            m_view.advance();
    }

    QQuickWindow m_window;
    ModelView m_view;
    SceneItems m_items;
};

} // namespace

int main(int argc, char **argv)
{
    needDisplay(argv);
    const QGuiApplication app(argc, argv);
    const ViewerStage stage;
    ViewerStage::open();
    ARSceneController &viewer = *ARSceneController::Instance;
    const QVector3D room = ViewerStage::pumpRoom();
    viewer.ChangeFloor(viewer.MoveOnFloorToNearest(room), false);
    viewer.ChangeMode(ARSceneController::_3D);

    Walk walk(room - QVector3D(9, 0, 5), room);
    BareView bare(viewer);
    double ours = 1, plain = 1; // shortest times in seconds
    for (int round = 0; round < 5; ++round) {
        ours = std::min(ours, walk.go());
        plain = std::min(plain, bare.show(walk.stretches));
    }
    return report("walk", ours, plain, 1.3);
}
