/*
 * Measures all the labels first and shrinks them only afterwards, since the smallest part found
 * applies to each of them, and a part of 1 undoes an earlier shrink().
 */
#include "platform/graphics/Letters.h"

#include "platform/graphics/Label.h"

void Letters::share(const std::vector<Place> &places, double least)
{
    double part = 1;
    for (const auto &[label, width] : places) {
        label->settle(); // needed to measure its words
        const bool fitsInLine = !label->isSurelyWider(width) && label->widestLine() <= width;
        if (fitsInLine || !label->hasWiderWord(width))
            continue;
        // A word 120 wide in a place of 90 gives 0.75. Letters of 20 would become 15, so it counts
        // only if leastLetters() is 15 or less.
        const double fits = width / label->widestWord();
        const bool isReadable = fits >= least || !label->canBreak();
        if (isReadable && fits * label->letters() >= label->leastLetters())
            part = std::min(part, fits);
    }
    for (const auto &[label, width] : places)
        label->shrink(part);
}
