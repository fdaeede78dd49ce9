#pragma once

class Company;
struct DB_Rsc_Post;
struct Rsc_Post_Extra;

// Requests quotations for a repair from all vendors, and adds their addresses to the report.
void startInquiry(const Company &company, DB_Rsc_Post &report, Rsc_Post_Extra &extra);
