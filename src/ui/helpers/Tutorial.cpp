/*
 * Shows a fixed series of pictures one at a time, with buttons to go back and forward. Load() puts
 * a single instance under the stage's root and onStart() connects the buttons. From then on each
 * change of step goes through SetFocus(), which updates the picture, the buttons and the texts
 * together.
 */
#include "ui/helpers/Tutorial.h"

#include "core/settings/MainSetting.h"
#include "core/texts/Translator.h"
#include "platform/graphics/Picture.h"
#include "platform/rect/AspectRatioFitter.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"

void Tutorial::Load()
{
    if (Instance)
        return;
    Instance = Templates::load<Tutorial>(VYAB::_tutorial + QString("/Tutorial"));
    Instance->node()->setParentNode(Stage::root());
}

void Tutorial::onStart()
{
    BackBTN->onClick.add([this] { SetFocus(m_focus - 1); });
    NextBTN->onClick.add([this] { OnClick_Next(); });
    SetFocus(0);
}

void Tutorial::SetFocus(int step)
{
    m_focus = step;
    BackBTN->setInteractable(step > 0);
    if (const auto picture = AB.LoadAsset<Sprite>(PICs[step])) {
        Graphics::picture(TargetIMG)->setSprite(picture);
        TargetIMG->component<AspectRatioFitter>()->setAspectRatio(picture.size().width() /
                                                                  picture.size().height());
    }
    Graphics::setText(StepTXT, QString("%1/%2").arg(step + 1).arg(PICs.size()));
    Graphics::setText(NextTXT, Translator::Translate(step == last() ? "[[關閉]]" : "[[下一步]]"));
}

void Tutorial::OnClick_Next()
{
    if (m_focus == last())
        return node()->destroy();
    SetFocus(m_focus + 1);
    // Set on arrival at the last picture, not when the tutorial is closed: with seven pictures,
    // the step from index 5 to 6 sets it.
    if (m_focus == last())
        SettingFile::Setting<MainSetting>().SkipTutorial = true;
}
