#pragma once

#include "Finger.h"
#include "platform/device/Screen.h"
#include "platform/graphics/Label.h"
#include "platform/tree/Graphics.h"
#include "ui/scaling/IOSDevices.h"

#include <QtTest>

// Selects the normal or large texts of the side menu.
inline void setLargeTexts(bool large)
{
    IOSDevices::SetTextScale(large ? IOSDevices::_120 : IOSDevices::_100);
    IOSDevices::SetPPIScale(large ? IOSDevices::_145 : IOSDevices::_100);
}

// Adds the texts below a node with the height of their letters in pixels of the screen.
inline void collectLetters(const Node *node, QList<std::pair<QString, double>> &letters)
{
    Label *label = node->activeInHierarchy() ? Graphics::label(node) : nullptr;
    if (label && !label->text().isEmpty()) {
        label->settle();
        const double scale = label->mapRectToItem(Stage::root(), {0, 0, 1, 1}).height();
        letters.emplaceBack(label->text(), scale * label->fontInfo().property("pixelSize").toNumber());
    }
    for (const Node *child : node->children())
        collectLetters(child, letters);
}

// The texts of a card that get smaller when the user selects large ones. `make` adds the card to the stage.
inline QString smallerIfLarge(const std::function<Node *()> &make)
{
    constexpr double tolerance = 1; // font sizes are whole pixels
    QString found;
    for (const char *screen : {"720x1440@270", "750x1334@326", "1600x2560@276"}) {
        Screen::describe(screen);
        QList<std::pair<QString, double>> normal, large;
        for (const bool isLarge : {false, true}) {
            setLargeTexts(isLarge);
            Node *card = make();
            Clock::step();
            Clock::step();
            collectLetters(card, isLarge ? large : normal);
            card->destroyNow();
        }
        if (normal.isEmpty() || normal.size() != large.size())
            return "The card has no texts, or not always the same.";
        for (qsizetype i = 0; i < normal.size(); ++i) {
            if (const auto &[text, height] = normal[i]; large[i].second <= height - tolerance)
                found += QString("%1: %2 has %3 instead of %4 pixels\n")
                             .arg(screen, text)
                             .arg(large[i].second)
                             .arg(height);
        }
    }
    setLargeTexts(false);
    Screen::describe("1125x2436@458"); // the default
    return found;
}
