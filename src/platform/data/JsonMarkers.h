#pragma once

// The field's name in JSON, where it differs from its own.
struct JsonName {
    const char *name;
};

// Written to JSON, but a member of this name is ignored when JSON is read.
struct NeverFromJson {};
