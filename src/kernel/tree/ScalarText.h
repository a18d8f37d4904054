#pragma once

// The scalars of a data tree as text. No device's culture shows in it.

#include "kernel/tree/DataPrimitve.h"

namespace Quillo {

std::string TextOf(const HeldValue& value);
std::string NearestWholeText(const Decimal& value);  // a half goes to the even neighbour

// They throw a FormatError or an OverflowError.
template <class T>
T ReadWhole(std::string_view text);
double ReadReal(std::string_view text);
Decimal ReadDecimal(std::string_view text);
bool ReadBool(std::string_view text);
char16_t ReadCharacter(std::string_view text);

Decimal ToDecimal(double value);  // with 15 digits

}  // namespace Quillo
