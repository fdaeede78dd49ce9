#include "UiTypes.h"

#include "pickers/ColorRainbow.h"
#include "pickers/gifPlayer.h"
#include "scaling/Cat.h"
#include "scaling/Dinosaur.h"
#include "scaling/Gorilla.h"
#include "scaling/Hippo.h"
#include "scaling/LayoutElement_Multiresolution.h"
#include "scaling/Monkey.h"
#include "scaling/Outline.h"
#include "scaling/Pig.h"
#include "scaling/RowHeight.h"
#include "scaling/SafeArea.h"
#include "scaling/Simulator.h"
#include "scaling/Snake.h"
#include "scaling/Spider.h"
#include "widgets/ButtonHelper.h"
#include "widgets/CanvasHelper.h"
#include "widgets/DisplayDebug.h"
#include "widgets/FadeOnStart.h"
#include "widgets/FixSize_Debug.h"
#include "widgets/FixSize_LeftPanel.h"
#include "widgets/FixSize_Viewport.h"
#include "widgets/LowMemoryWarning.h"
#include "widgets/MaxHeight.h"
#include "widgets/Warning.h"

#include <QQmlEngine>

template<class T> static void add(const char *name) { qmlRegisterType<T>("Caretaker", 1, 0, name); }

void registerUiTypes()
{
    add<ButtonHelper>("ButtonHelper");
    add<CanvasHelper>("CanvasHelper");
    add<Cat>("Cat");
    add<ColorRainbow>("ColorRainbow");
    add<Dinosaur>("Dinosaur");
    add<DisplayDebug>("DisplayDebug");
    add<FadeOnStart>("FadeOnStart");
    add<FixSize_Debug>("FixSize_Debug");
    add<FixSize_LeftPanel>("FixSize_LeftPanel");
    add<FixSize_Viewport>("FixSize_Viewport");
    add<gifPlayer>("GifPlayer");
    add<Gorilla>("Gorilla");
    add<Hippo>("Hippo");
    add<LayoutElement_Multiresolution>("LayoutElement_Multiresolution");
    add<LowMemoryWarning>("LowMemoryWarning");
    add<MaxHeight>("MaxHeight");
    add<Monkey>("Monkey");
    add<Outline>("Outline");
    add<Pig>("Pig");
    add<RowHeight>("RowHeight");
    add<SafeArea>("SafeArea");
    add<Simulator>("Simulator");
    add<Snake>("Snake");
    add<Spider>("Spider");
    add<Warning>("Warning");
}
