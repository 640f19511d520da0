/*
 * Opens a second connection with the same paths and row check, or none.
 */
#include "server/Database.h"

std::unique_ptr<Database> Database::ConnectAgain() const {
    if (_isAlone) return nullptr;
    std::unique_ptr<Database> other(new Database(*this, Again()));
    other->Open(_file);
    return other;
}
