#pragma once

namespace base {

/// Lambdas as the rows of a table, one for each type that a `visit` may bring.
template <class... Rows> struct Overloaded : Rows... {
    using Rows::operator()...;
};
template <class... Rows> Overloaded(Rows...) -> Overloaded<Rows...>;

} // namespace base
