// Shows every widget, box, text and particle feature on pages.

#include "gallery/kit_pages.h"

using namespace gallery;

int main(int count, char** arguments)
{
    std::vector<Entry> pages;
    for (const auto& some : {widget_pages(), moving_pages(), paint_pages()})
        pages.insert(pages.end(), some.begin(), some.end());
    return run(count, arguments, "kit_gallery", std::move(pages),
               [](kit::Tree&) { return nullptr; });
}
