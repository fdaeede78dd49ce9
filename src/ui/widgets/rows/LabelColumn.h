#pragma once

class Node;
class QString;

// The column that labels stand in beside their values and fields.
class LabelColumn {
public:
    static constexpr float Width = 92; // points, more on larger screens

    // In pixels, with the letters of the label or value:
    static double fit(const Node *label, const QString &text); // widens the column for a long word
    static void squeeze(const Node *label, const QString &text,
                        double room); // or its last letter stands alone
    static double longestWord(const Node *label, const QString &text);
    static double widest(const Node *label, QChar end); // part of its text up to such a character
    static void setWidth(const Node *label, double width);
    static void shrink(const Node *label); // to its text, where the values stand at the right
    // In smaller letters, if the value hasn't that much room: a large day or phone number.
    static void keepWords(const Node *value, double room);

    static bool isNarrow();                                // large texts leave too little room beside it
    static QChar gap() { return isNarrow() ? '\n' : ' '; } // between parts of a value that stay whole
};
