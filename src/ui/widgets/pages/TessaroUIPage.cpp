/*
 * Fills, empties and fades a scrolling page. Widgets go into the content node, while the bottom
 * button and the spinner belong to the page's own node and so survive Clear and Renew. Both fades
 * block touches until the animation is done.
 */
#include "ui/widgets/pages/TessaroUIPage.h"

#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"
#include "ui/helpers/WelmarUtility.h"

using TessaroUI::UIPage;

UIPage *UIPage::Load(std::optional<QColor> Color)
{
    auto *page = UIBase::Load<UIPage>();
    if (Color)
        page->SetColor(*Color);
    return page;
}

Node *UIPage::AddChild(Node *child, int Index)
{
    child->setParentNode(m_content, Index);
    return child;
}

Node *UIPage::AddChild(UIBottomButton *button)
{
    button->node()->setParentNode(node());
    return button->node();
}

void UIPage::Clear()
{
    Renew();
    SR()->setOffset({0, 0});
}

void UIPage::Renew()
{
    Welmar::Utility::DestroyAllChild(m_content);
    // Because it isn't in the content node, the loop over the content's children misses it.
    if (Node *placard = node()->child("NoData")) // a sibling of the content
        placard->destroy();
}

void UIPage::INITSpinner(std::function<void()> OnLoading)
{
    SpinnerHelper::INIT(node(), std::move(OnLoading));
}

void UIPage::PlaySpinnerAction() const
{
    // Does nothing on a page without a spinner, or with one that has no action.
    if (const SpinnerHelper *spinner = Spinner(); spinner && spinner->OnLoading)
        spinner->OnLoading();
}

void UIPage::StopSpinner() const
{
    if (SpinnerHelper *spinner = Spinner())
        spinner->StopLoading();
}

void UIPage::FadeIn()
{
    // Has to come before the fade, or the page would stay hidden during it. Touches return when
    // the fade ends, and the page then moves behind its siblings in order, so it is the last one.
    SetIsActive(true);
    CG()->setBlocksRaycasts(false);
    CG()->fade(1, {.seconds = Duration, .done = [this] {
                       CG()->setBlocksRaycasts(true);
                       node()->setSiblingIndex(std::numeric_limits<int>::max());
                   }});
}

void UIPage::FadeOut()
{
    CG()->setBlocksRaycasts(false);
    // The page stays active until it is fully transparent, or the fade couldn't be seen.
    CG()->fade(0, {.seconds = Duration, .done = [this] { SetIsActive(false); }});
}

QColor UIPage::Color() const { return Graphics::color(node()); }
void UIPage::SetColor(const QColor &color) { Graphics::setColor(node(), color); }
