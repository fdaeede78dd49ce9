/*
 * Starts the process, plays the splash and moves on to "Login", unless a problem was reported.
 * Refuse stores the problem in s_problem before the scene starts, and onStart then shows a dialog
 * in place of the splash. INIT links this scene with the others: onStart sets it, and Ran reads it
 * to send a controller that came too early back to "Welcome".
 */
#include "shell/start/WelcomeController.h"

#include "core/VYAB.h"
#include "core/settings/MainSetting.h"
#include "core/texts/Translator.h"
#include "platform/input/Pointer.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Tweens.h"
#include "ui/helpers/gifPlayer.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/scaling/Simulator.h"
#include "ui/widgets/TessaroUIDialog.h"

#include <QCoreApplication>

static std::optional<WelcomeController::Problem> s_problem;

void WelcomeController::Refuse(const Problem &problem)
{
    s_problem = problem;
    SettingFile::MaySave = false;
}

bool WelcomeController::Ran(const Component *controller)
{
    if (!INIT) {
        Scenes::load("Welcome");
        controller->node()->destroyNow();
    }
    return INIT;
}

void WelcomeController::onEnable() { VYAB::UnloadAB(VYAB::_welcome, true); }

void WelcomeController::onStart()
{
    constexpr int logoFrame = 94;
    Simulator::INIT(OrientationEnum::Portrait);
    // The exchange lets prepareProcess run only at the first visit. INIT is set before the problem
    // is checked, so Ran returns true even if the dialog appears.
    if (!std::exchange(INIT, true))
        prepareProcess();
    if (s_problem)
        return showProblem();

    auto *player = vyanim->component<gifPlayer>();
    // The logos wait for frame 94 of the animation; other frames are ignored.
    player->OnUpdate = [this](int frame) {
        if (frame != logoFrame)
            return;
        showLogo(LogoA);
        showLogo(LogoB);
    };
    player->OnComplete = [] { Scenes::load("Login"); };
}

void WelcomeController::prepareProcess()
{
    Pointer::setMultiTouch(false);
    const QString stored = SettingFile::Setting<MainSetting>().Lex;
    for (const auto &language : Translator::Languages()) {
        if (language.Lang == stored)
            return Translator::SetLang(stored);
    }
    // If the stored language isn't available, the first one is used, but the setting stays.
}

void WelcomeController::ApplyTextSize()
{
    const auto &setting = SettingFile::Setting<MainSetting>();
    IOSDevices::SetTextScale(IOSDevices::ScaleEnum(setting.TextSize));
    IOSDevices::SetPPIScale(IOSDevices::ScaleEnum(setting.PPIScale));
}

void WelcomeController::showProblem()
{
    ApplyTextSize();
    const auto exit = [] { QCoreApplication::exit(); };
    // Without Solve both callbacks exit the app, and the last argument becomes true.
    TessaroUI::UIDialog::Load(Translator::Translate(s_problem->Title), Translator::Translate(s_problem->Text),
                              exit, s_problem->Solve ? s_problem->Solve : exit, !s_problem->Solve);
}

void WelcomeController::showLogo(Node *logo)
{
    // Has to be read before the scale is set to 0.5, as it is the target of the tween. A logo laid
    // out at 0.8 springs from 0.5 to 0.8, overshooting on the way.
    const double laidOut = logo->localScale().x();
    Graphics::setColor(logo, Qt::white);
    logo->setLocalScale({0.5, 0.5, 1});
    Tweens::scale(logo, laidOut, {.seconds = 1.16, .ease = QEasingCurve::OutElastic});
}
