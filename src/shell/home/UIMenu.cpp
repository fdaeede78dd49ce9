/*
 * Fills the side menu, slides it in and out, and starts what the user selects there. Opening
 * rebuilds the options only if the offered communities differ from those of the last opening.
 * Input is blocked during each slide, and the page gets it back only when the menu has closed. An
 * action that has to wait for the closing is stored in OnClosed and runs at the end of that slide.
 * Each section begins with beginSection(), whose toggle group takes the options that follow.
 */
#include "shell/home/UIMenu.h"

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/graphics/Label.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"
#include "shell/home/ModelQuality.h"
#include "shell/pages/OpenForms.h"
#include "shell/pages/PageBase.h"
#include "shell/pages/UIContainer.h"
#include "shell/pages/UIHellper.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/helpers/WelmarUtility.h"
#include "ui/scaling/Cat.h"
#include "ui/scaling/Dinosaur.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/scaling/Outline.h"
#include "ui/widgets/buttons/TessaroUIButton.h"
#include "ui/widgets/display/UILabel.h"
#include "ui/widgets/display/UISpace.h"

using TessaroUI::UIButton;
using TessaroUI::UIToggle;
using TessaroUI::UIToggleGroup;

static MainSetting &setting() { return SettingFile::Setting<MainSetting>(); }

void UIMenu::onCreate()
{
    // A second menu removes itself before it connects anything, so Instance and its buttons stay
    // those of the first one.
    if (Instance)
        return node()->destroyNow();
    Instance = this;
    // The function stays in PageBase, so it looks up Instance at each call instead of capturing
    // this menu.
    PageBase::OpenMenu = [] {
        if (Instance)
            Instance->OnClick_MenuBTN();
    };
    // Only hidden here; the first OnClick_MenuBTN() fills in the options.
    SetIsVisible(false);
    m_sync->onClick.add([this] { OnClick_SyncBTN(); });
    m_logout->onClick.add([this] { OnClick_LogoutBTN(); });
    for (Button *button : {m_close, m_outside})
        button->onClick.add([this] { OnClick_CloseBTN(); });
}

void UIMenu::INIT()
{
    const auto [user, community] = UIHellper::GetUserInfo();
    Graphics::setText(HeadTXT0, user);
    Graphics::setText(HeadTXT1, community);
}

void UIMenu::showOptions()
{
    // This empties ContentRT, including what others have put there with AddChild(). addLanguages()
    // then begins a new section before it adds options, so m_section isn't used while it still
    // refers to a removed group.
    Welmar::Utility::DestroyAllChild(ContentRT);
    addLanguages();
    addModules();
    addCommunities();
    addTextSizes();
    addQualities();
    addModel();
}

void UIMenu::slide(double x, std::function<void()> done)
{
    // The panel and the page parts get the same target x and duration, so they move as one, and
    // each keeps its own y. Only the panel's tween carries `done`; otherwise it would run once for
    // each part.
    for (Node *part : MoveableRT)
        Tweens::move(part, {x, part->anchoredPosition().y()}, {.seconds = Duration});
    Tweens::move(MainPanelRT, {x, MainPanelRT->anchoredPosition().y()},
                 {.seconds = Duration, .done = std::move(done)});
}

void UIMenu::OnClick_MenuBTN()
{
    // Not before, because the options would delay the start of the app. Communities may arrive later.
    const QList<QList<int>> offered{OAuthController::RSC_COMs().keys(), OAuthController::AST_COMs().keys()};
    // m_offered is empty at first, while `offered` has two entries even without communities, so
    // the first opening always builds the options. Later ones rebuild them only after a change of
    // the ids.
    if (std::exchange(m_offered, offered) != offered)
        showOptions();
    UINotification::CloseMessage();
    // Held until the closing slide has ended, not just until the user closes the menu.
    m_withoutCards.emplace();
    SetIsVisible(true);
    SetInteractable(true);
    // Neither the menu nor the page takes taps while they move. After the slide only the menu
    // does; the page stays blocked until OnClick_CloseBTN() has finished.
    SetBlocksRaycasts(false);
    UIContainer::Instance->SetBlocksRaycasts(false);
    slide(MainPanelRT->width(), [this] { SetBlocksRaycasts(true); });
}

void UIMenu::OnClick_CloseBTN()
{
    SetBlocksRaycasts(false);
    UIContainer::Instance->SetBlocksRaycasts(false);
    // The way back to x = 0. The page takes input again only at the end, so a tap can't reach it
    // while it is still moving.
    slide(0, [this] {
        SetIsVisible(false);
        m_withoutCards.reset();
        UIContainer::Instance->SetBlocksRaycasts(true);
        // Runs last, because the action may reload the scene. OnClosed is emptied before the call,
        // so the next plain closing doesn't repeat the action.
        if (const auto then = std::exchange(OnClosed, {}))
            then();
    });
}

void UIMenu::OnClick_CloseBTN(std::function<void()> OnClosed)
{
    // The parameter hides the member of the same name, hence `this->`. It must be stored before
    // the slide starts, because the end of the slide takes it from there.
    this->OnClosed = std::move(OnClosed);
    OnClick_CloseBTN();
}

void UIMenu::OnClick_SyncBTN()
{
    Debug2::Log("同步");
    if (OnSync)
        OnSync();
}

void UIMenu::OnClick_LogoutBTN()
{
    Debug2::Log("登出");
    // Without OnLogout nothing happens, not even the question about unsaved input.
    if (OnLogout)
        OpenForms::leave(OnLogout);
}

void UIMenu::AddChild(const UIBase *Child, int Index) { Child->node()->setParentNode(ContentRT, Index); }

void UIMenu::beginSection(const QString &title)
{
    auto *label = UILabel::Load({.Text = Translator::Translate(title),
                                 .Alignment = TextAnchor::LowerLeft, // closer to the options of its section
                                 .TextColor = Qt::white,
                                 .Height = 40});
    label->node()->component<Cat>()->Set({.PaddingLeft = 0}); // aligned with the options
    label->node()->child("Text")->component<Dinosaur>()->Set({.FontSize = 13});
    AddChild(label);
    // Options added from here on belong to this group, so a selection in one section leaves the
    // others as they are.
    m_section = UIToggleGroup::Load();
    AddChild(m_section);
}

void UIMenu::addOption(const QString &text, bool isOn, std::function<void()> OnSelected)
{
    AddChild(UIToggle::Load({.Text = Translator::Translate(text),
                             .IsOn = isOn,
                             .ToggleGroup = m_section,
                             .OnSelected = std::move(OnSelected)}));
}

void UIMenu::addWay(const QString &text, bool isOn, const std::function<void()> &OnSelected)
{
    // showOptions() marks the options from the values in use, which moves the mark back if the
    // selected one wasn't applied.
    addOption(text, isOn, [=, this] { OpenForms::leave(OnSelected, [this] { showOptions(); }); });
}

void UIMenu::addButton(const QString &text, const std::function<void()> &OnClick)
{
    // `text` comes without brackets, unlike the titles and options: "下載圖資" is logged as it is and
    // translated as "[[下載圖資]]".
    auto *button = UIButton::Load({.Text = Translator::Translate("[[" + text + "]]"),
                                   .TextColor = Qt::white,
                                   .Color = ColorRainbow::Color("raisedOnDark"),
                                   .OnClick = [=] {
                                       Debug2::Log(text);
                                       OnClick();
                                   }});
    auto *corners = button->node()->add<Outline>();
    corners->Radius = 6;
    corners->Redraw();
    Label *label = Graphics::label(button->node()->child("Text"));
    QFont font = label->font();
    font.setBold(true);
    label->setFont(font);
    AddChild(button);
    AddChild(UISpace::Load());
}

void UIMenu::addLanguages()
{
    beginSection("[[更換語系]]");
    for (const Metadata &language : Translator::Languages()) {
        // The language is set and stored at once, but the scene is reloaded only after the menu
        // has closed. `code` is a copy, because the function is called long after the loop.
        addWay(language.Language, language.Lang == Translator::Lang(), [this, code = language.Lang] {
            Translator::SetLang(code);
            setting().Lex = code;
            OnClick_CloseBTN(OAuthController::LoadSceneAuto);
        });
    }
}

void UIMenu::addModules()
{
    beginSection("[[切換系統]]");
    const auto add = [this](const QString &name, OAuthController::HomeType module) {
        // homeType must change first, since COMID() and OnLeave() work with the new module. This
        // way reloads the scene directly, without the closing slide.
        addWay(name, OAuthController::homeType == module, [this, module] {
            OAuthController::homeType = module;
            OAuthController::COMID(); // selects another community if the module doesn't have the current one
            Database::PreventSyncLoop = false; // the other module has a first synchronisation of its own
            OnLeave();
            OAuthController::LoadSceneAuto();
        });
    };
    // A module is offered only if it has communities for this user.
    if (!OAuthController::RSC_COMs().isEmpty())
        add("[[修繕售服]]", OAuthController::RSC);
    if (!OAuthController::AST_COMs().isEmpty())
        add("[[資產管理]]", OAuthController::AST);
}

void UIMenu::addCommunities()
{
    const IntMap<QString> &communities = OAuthController::COMs();
    // Leaves out the title as well, so that no empty section appears.
    if (communities.isEmpty())
        return;
    beginSection("[[切換社區]]");
    QList<int> ids = communities.keys();
    // Sorted by id, so that the order doesn't depend on that of the map.
    std::ranges::sort(ids);
    for (const int id : ids) {
        addWay(communities.value(id), id == OAuthController::COMID(),
               [this, id] { OnClick_CloseBTN([this, id] { OnCommunity(id); }); });
    }
}

void UIMenu::addTextSizes()
{
    struct Size {
        QString Name;
        int TextScale, PPIScale;
    };
    beginSection("[[文字大小]]");
    // The larger size scales text by 120 and the layout by 145. Both numbers are stored and also
    // passed on as ScaleEnum, so each must be a value of that enum.
    for (const Size &size : {Size{"[[一般]]", 100, 100}, Size{"[[較大]]", 120, 145}}) {
        const auto apply = [size] {
            setting().TextSize = size.TextScale;
            setting().PPIScale = size.PPIScale;
            IOSDevices::SetTextScale(IOSDevices::ScaleEnum(size.TextScale));
            IOSDevices::SetPPIScale(IOSDevices::ScaleEnum(size.PPIScale));
            OAuthController::LoadSceneAuto();
        };
        // The PPI scale alone identifies the size in use: 145 marks "[[較大]]", 100 marks "[[一般]]",
        // and another value marks neither.
        addWay(size.Name, IOSDevices::PPIScale() == size.PPIScale,
               [this, apply] { OnClick_CloseBTN(apply); });
    }
}

void UIMenu::addQualities()
{
    AddChild(UISpace::Load());
    beginSection("[[BIM圖資]]");
    for (int mode = 0; mode < ModelQuality::All().size(); ++mode) {
        // addOption() instead of addWay(), because the quality applies at once and the menu and
        // pages stay open. The setting stores the index in ModelQuality::All(), so a new order
        // there would change the meaning of stored settings.
        addOption(ModelQuality::All()[mode].Name, setting().threeDMode == mode, [mode] {
            setting().threeDMode = mode;
            ModelQuality::Apply(mode);
        });
    }
    AddChild(UISpace::Load());
}

void UIMenu::addModel()
{
    // Tested while the options are built. A function that is set later gets its button only with
    // the next showOptions().
    if (DownloadBIM)
        addButton("下載圖資", DownloadBIM);
    if (ClearBIM)
        addButton("清空圖資", ClearBIM);
}
