/*
 * Keeps one watcher alive across scenes and redraws the scaling when its rectangle or the screen's
 * density changes. INIT() loads the template, but Instance is set only when a Simulator starts.
 */
#include "ui/scaling/Simulator.h"

#include "platform/device/Screen.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Templates.h"
#include "ui/scaling/IOSDevices.h"

#include <stdexcept>

void Simulator::INIT(OrientationEnum Orientation)
{
    if (Instance)
        return;
    Node *watcher = Templates::load("Multiresolution/Simulator");
    if (!watcher)
        throw std::runtime_error("There is no template Multiresolution/Simulator.");
    watcher->setObjectName("Simulator");
    IOSDevices::SetOrientation(Orientation);
}

void Simulator::onStart()
{
    // A second copy removes itself, and the first one stays in charge.
    if (Instance)
        return node()->destroyNow();
    Scenes::keepAlive(node()->parentNode());
    Instance = this;
    // If the user of a phone chooses another scale, only the density changes.
    m_density = Screen::dpi();
    listen(Screen::onChange(), [this] {
        // exchange() stores the new density and returns the former one, so screen changes with an
        // equal density are ignored.
        if (std::exchange(m_density, Screen::dpi()) != Screen::dpi())
            IOSDevices::Redraw();
    });
}

void Simulator::onRectChange() { IOSDevices::Redraw(); }
