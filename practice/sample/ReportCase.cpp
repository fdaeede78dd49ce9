/*
 * Creates the rows that follow from a repair report: the assignment, the work order with its days
 * and journals, the acceptance requests and the expense. assign() picks company and agent first,
 * because the helpers above it read them from the ReportCase, and then turns the report's status
 * into a progress that decides which helpers run. The report needs its id, status and date
 * beforehand, and the agent must be among the DB_Agent rows, where the helpers look up its name.
 */
#include "practice/sample/ReportCase.h"

#include "storage/records/DB_Agent.h"
#include "storage/records/DB_Rsc_Expense.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/DB_Rsc_Works_Report.h"

namespace {

using Progress = DB_Rsc_Post::f_progressEnum;

void addValidations(Sample &sample, const ReportCase &report, Progress progress)
{
    // Only an accepted report can have an earlier rejection: in 30 of 100 cases it gets request 1
    // with result 2 and then request 2 with result 1.
    const bool failedBefore = progress == Progress::驗收通過 && sample.chance(30);
    for (int number = 1; number <= 1 + failedBefore; ++number) {
        DB_Rsc_Validate request;
        request.rsc_id = report.post.id;
        request.belong = QString::number(report.company); // as the app writes it
        request.assigned_company_id = report.company;
        request.vendor_name = sample.tables.find<DB_Agent>(report.agent)->aname;
        request.c_date = report.later(sample, 3 + number);
        request.sign = request.photo = "[]";
        request.v_count = number;
        request.is_diy = (report.post.f_action & int(DB_Rsc_Post::f_actions::自行修繕)) != 0;
        if (progress == Progress::驗收未通過 || (failedBefore && number == 1)) {
            request.result = 2;
            request.desc = "現場仍有滲漏，請再處理。";
        } else if (progress == Progress::驗收通過) {
            request.result = 1;
            request.desc = "測試正常。";
        }
        // With 申請驗收 neither branch above sets a result, so there is no verdict date. Otherwise the
        // verdict comes half a day after the request, which is more than the 7000 seconds of
        // scatter in later(), so it can't precede it.
        if (request.result)
            request.v_date = report.later(sample, 3.5 + number);
        sample.add(request, std::max(request.c_date, request.v_date));
    }
}

void addWorks(Sample &sample, const ReportCase &report)
{
    DB_Rsc_Works works = WorkOrder{sample.company, report.post, report.company, report.agent}.works();
    works.remark = sample.chance(50) ? QString("施工前請先聯絡管理中心。") : QString();
    works.c_date = report.later(sample, 0.8);
    // The journals refer to the order by its id, which is taken from the added row.
    works.id = sample.add(works, works.c_date).id;

    // Work on open reports takes place around today.
    const bool open = report.post.f_status == int(ReportCase::Status::執行);
    const DateTime first = open ? sample.today.addDays(-1) : report.date.date().addDays(1);
    // The condition is evaluated before each pass, with a new roll: day 0 always passes, day 1 in
    // half of the cases and day 2 never, so a report that is not open gets one or two days. An
    // open one gets yesterday, today and tomorrow.
    for (int day = 0; day < (open ? 3 : 1 + sample.dice(2)); ++day) {
        const DB_Rsc_Works_Date date = WorkOrder::day(works, first.addDays(day), sample.pick(QList{9, 13}));
        sample.add(date, works.c_date);
        // Today's work and later work is only planned, so it has no journal yet.
        if (date.date >= sample.today)
            continue;
        DB_Rsc_Works_Report journal;
        journal.wid = works.id;
        journal.date = date.date;
        journal.log = sample.pick(sample.words.journal);
        journal.pics = ReportCase::json(QStringList{report.photo(sample)});
        sample.add(journal, std::min(date.end_time, sample.now));
    }
}

void addExpense(Sample &sample, const ReportCase &report)
{
    DB_Rsc_Expense expense;
    expense.rsc_id = report.post.id;
    expense.comid = report.post.comid;
    expense.name = report.post.f_title + "維修費";
    expense.equip_seq = report.facility ? report.facility->seq : 0;
    expense.executed_by = sample.tables.find<DB_Agent>(report.agent)->aname;
    expense.executed_id = QString::number(report.company);
    expense.price_repair = 100 * (5 + sample.dice(80));
    expense.price_wage = 500 * (1 + sample.dice(6));
    // Both prices are multiples of 100, so a twentieth leaves no remainder: 500 + 500 gives 50,
    // and 8400 + 3000 gives 570.
    expense.price_tax = (expense.price_repair + expense.price_wage) / 20;
    expense.other_items = "[]";
    sample.add(expense, report.later(sample, 5));
}

} // namespace

void ReportCase::assign(Sample &sample)
{
    const bool own = sample.chance(45);
    const Words::Vendor &vendor =
        facility ? sample.words.vendorOf(facility->name) : sample.pick(sample.words.vendors);
    company = own ? WorkOrder::ownCompany : vendor.id;
    agent = own ? QString(WorkOrder::ownAgent) : vendor.account;

    const Status status = Status(post.f_status);
    const Progress progress = status == Status::等待驗收 ? Progress::申請驗收
                              : status == Status::結案   ? Progress::驗收通過
                              : status == Status::未結案 ? Progress::驗收未通過
                              : sample.chance(25)        ? Progress::新案件
                                                         : Progress::處理中;
    DB_Rsc_Vendor_Mapping mapping = WorkOrder{sample.company, post, company, agent}.mapping();
    mapping.progress = int(progress);
    mapping.can_view = sample.dice(2);
    mapping.validation = progress == Progress::驗收通過;
    sample.add(mapping, later(sample, 0.6));
    if (progress != Progress::新案件)
        addWorks(sample, *this);
    // This compares the numbers of the enum, so it depends on the order of the values in
    // f_progressEnum.
    if (progress >= Progress::申請驗收)
        addValidations(sample, *this, progress);
    if (status == Status::結案)
        addExpense(sample, *this);
}
