#pragma once

class Company;
struct DB_Rsc_Post;
struct Rsc_Post_Extra;

// Asks all vendors for the price of a repair; the report then has the addresses of their answers.
void startInquiry(const Company &company, DB_Rsc_Post &report, Rsc_Post_Extra &extra);
