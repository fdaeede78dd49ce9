#pragma once

#include "core/texts/Translator.h"
#include "shell/pages/NoData.h"

#include <functional>

// The current page of a list.
struct InfoParams {
    int From = 0;  // 1 unless the list is empty
    int To = 0;    // number of pages
    int Focus = 0; // index of the current page

    void Reset() { *this = {}; }

    // Call it before Read() if the number of rows per page can change. Selects the page that now contains
    // this row of the current page, and returns its place there.
    int Resize(int PerPage, int Row)
    {
        if (m_perPage == 0) // no page was read yet
            return 0;
        const int row = Focus * m_perPage + Row;
        Focus = row / PerPage;
        return row % PerPage;
    }
    // Reads the rows of the current page, or of the last one if there are fewer pages now.
    //     Read(page from 1, rows per page, total &)
    template<class Reader> auto Read(int PerPage, const Reader &Read)
    {
        m_perPage = PerPage;
        auto rows = Read(Focus + 1, PerPage, m_total);
        if (m_total > 0 && Focus * PerPage >= m_total) {
            Focus = (m_total - 1) / PerPage;
            rows = Read(Focus + 1, PerPage, m_total);
        }
        From = m_total > 0;
        To = (m_total + PerPage - 1) / PerPage;
        return rows;
    }
    int Total() const { return m_total; }
    // "第 13 – 24 筆，共 37 筆"; empty if the list's tables haven't been downloaded yet.
    QString Text(const NoData::Tables &Of = {}) const;

    // Adds the paging bar. After a change of page it calls `Turned`, which must rebuild the list.
    template<class List> void Show(List *list, const NoData::Tables &Of, const std::function<void()> &Turned)
    {
        const auto turn = [this, Turned](int by) {
            return [=, this] {
                Focus += by;
                Turned();
            };
        };
        list->AddInfo(Text(Of), From, To, From ? Focus + 1 : 0, turn(-1), turn(1));
    }

private:
    int m_perPage = 0;
    int m_total = 0;
};
