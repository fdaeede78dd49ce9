#pragma once

#include "core/texts/Translator.h"
#include "shell/pages/NoData.h"

#include <functional>

// Which page of a list is shown.
struct InfoParams {
    int From = 0;  // 1 if there is anything
    int To = 0;    // how many pages there are
    int Focus = 0; // the page, counted from 0

    void Reset() { *this = {}; }

    // The rows of that page, or of the last one if there are fewer by now.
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
    // "第 13 – 24 筆，共 37 筆"; nothing while the tables that the list is made of were never downloaded.
    QString Text(const NoData::Tables &Of = {}) const;

    // The paging bar of a list or of a group of pages. It moves Focus, then `Turned` builds the list anew.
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
    int m_perPage = 1;
    int m_total = 0;
};
