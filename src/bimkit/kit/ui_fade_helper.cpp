/*
 * Looks up the sliding container by its node name on each call.
 */
#include "bimkit/kit/ui_fade_helper.h"

#include "platform/tree/Node.h"

Node *ui_corvane::ui_fade_helper::ContainerRT() const { return node()->child("Container"); }
