// Shows every widget, box, text and particle feature on pages.

#include "gallery/gallery.h"
#include "gallery/moving_pages.h"
#include "gallery/widget_pages.h"
#include "kit/tree/tree.h"

using namespace gallery;

namespace {

/// A page that only draws.
class Painted : public Control {
public:
    explicit Painted(void (*paint)(Painter&)) : paint_(paint) {}

protected:
    void draw(Painter& painter) override { paint_(painter); }

private:
    void (*paint_)(Painter&);
};

/// A page that draws anew in each frame.
template <class Page> class Moving : public Control {
public:
    Moving()
    {
        draws_live();
        every_frame(true);
    }

protected:
    void on_frame(double seconds) override { page_.step(float(seconds)); }
    void draw_live(Canvas& canvas, const Transform2D&, const Transform2D&, const Color&) override
    {
        page_.draw(canvas);
    }

private:
    Page page_;
};

template <class Page> Entry entry(const char* name)
{
    return {name, [](Control& parent) { parent.add<Page>().fill(); }};
}

std::vector<Entry> all_pages()
{
    std::vector<Entry> pages{entry<ButtonPage>("buttons"),
                             entry<ContainerPage>("containers"),
                             entry<TextPage>("texts"),
                             entry<InputPage>("inputs"),
                             entry<MenuPage>("menus"),
                             entry<Moving<ParticlePage>>("particles"),
                             entry<Moving<MaterialPage>>("materials"),
                             entry<Moving<SolidPage>>("solids")};
    for (const Page& page : PAINT_PAGES)
        pages.push_back(
            {page.name, [&page](Control& parent) { parent.add<Painted>(page.draw).fill(); }});
    return pages;
}

} // namespace

int main(int count, char** arguments)
{
    return run(count, arguments, "kit_gallery", all_pages(), [](Tree&) { return 0; });
}
