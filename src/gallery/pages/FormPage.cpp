/*
 * Shows a complete form above the page that opens it. The exhibit puts a clickable label into a
 * region and opens the form once at the start, then again at each click. fill() lays out the
 * fields and binds them to the form's members, and save() reads some of these members back to
 * report them.
 */
#include "capture/forms/FormPhotos.h"
#include "gallery/frame/Region.h"
#include "shell/forms/Form.h"
#include "ui/widgets/display/UILabel.h"

namespace {

// A complete form, written like those of the app.
class ReportForm : public Form {
public:
    ReportForm() : Form({.Title = "[[新提報]]", .Button = "新提報_確認"})
    {
        // The photos are there before fill() passes m_photos on, so the form starts with the
        // indexes 0, 1 and 2.
        for (int i = 0; i < 3; ++i)
            m_photos->Add({.Index = i});
    }

private:
    void fill(SubPage &page) override
    {
        page.rule();
        page.rows({choice("[[提報模式]]", {"[[一般提報]]", "[[提報給本公司]]"}, m_mode),
                   text("[[電子信箱]]", m_email, {.OneLine = true, .Email = true})});
        page.gap();
        page.rows({text("[[修繕標題]]", m_title, {.Required = true, .OneLine = true}),
                   text("[[提報說明]]", m_content, {.Required = true}), day("[[預定完成日]]", m_due),
                   text("[[處理天數]]", m_days, {.OneLine = true, .Type = InputField::IntegerNumber}),
                   choice("[[是否避開六日]]", {"[[是]]", "[[否]]"}, m_skipsWeekends),
                   FormPhotos::Load(m_photos, [this] { changed(); })});
        page.rule();
    }

    void save() override // the app's forms call saveAndSend(), which also closes them
    {
        // Reported before close(), while the form and its members are surely still there.
        Exhibit::told("save", m_mode, m_title, m_photos->Names());
        close();
    }

    QString m_mode, m_email = "works@example.com", m_title = "B2 揚水泵浦運轉異音", m_content;
    QString m_days = "3", m_skipsWeekends;
    DateTime m_due = DateTime(2024, 9, 10);
    // One object for both sides: fill() gives it to the photo row, and save() reads the names from
    // it.
    const std::shared_ptr<FormPhotos> m_photos = std::make_shared<FormPhotos>();
};

} // namespace

EXHIBIT(Form)
{
    const auto &views = openRegion(page, "a form above the page that opens it", "修繕");
    auto *below = TessaroUI::UIPage::Load();
    below->AddChild(UILabel::Load({.Text = "新提報", .OnClick = [] { Form::open<ReportForm>(); }}));
    views.PageGroup->AddChild(below);
    Form::open<ReportForm>();
}
