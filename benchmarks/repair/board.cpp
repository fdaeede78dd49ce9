// The board of a report with 300 replies of two photos each, against one of 30.
#include "Compare.h"
#include "repair/Reports.h"

#include "repair/board/MessageBoard.h"
#include "storage/records/DB_Rsc_Post.h"

static std::shared_ptr<inter_DB_Rsc_Post> reportWith(int replies, int id)
{
    SQLiteConnection &connection = DB_TableBase_rsc::I()->connection();
    connection.BeginTransaction();
    DB_Rsc_Post post;
    for (int i = 0; i <= replies; ++i) {
        post.id = id + i;
        post.threadid = i == 0 ? "t" + QString::number(id) : QString();
        post.parent_id = i == 0 ? QString() : "t" + QString::number(id);
        post.p_name = "林淑芬";
        post.f_type = 2;
        post.extra = R"({"f_content":"揚水泵浦間漏水，今早約 30 公分","f_pics":["a.jpg","b.jpg"]})";
        connection.InsertOrReplace(recordType<DB_Rsc_Post>(), &post);
    }
    connection.Commit();
    return inter_DB_Rsc_Post::Get_Repair_Record(QString::number(id));
}

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const Reports device;
    const auto few = reportWith(30, 1'000), many = reportWith(300, 2'000);
    const auto show = [](const MessageBoard::Report &report) {
        auto *page = TessaroUI::UIPage::Load();
        page->node()->setParentNode(Stage::root());
        const double time = timed(
            [&] {
                MessageBoard::fill(page, report);
                Clock::step();
            },
            1);
        page->node()->destroyNow();
        Clock::step();
        return time;
    };
    show(few); // templates are read once
    double plain = 10, ours = 10;
    for (int round = 0; round < 5; ++round) {
        plain = std::min(plain, show(few));
        ours = std::min(ours, show(many));
    }
    return report("board", ours, plain, 12);
}
