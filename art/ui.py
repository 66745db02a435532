"""Everything of the screens' frame: skin, cursors, rarity frames."""
import ui_cursor
import ui_skin
from parts import *


def ui(name, w, h, f, *args, **look):
    picture('ui/' + name, w, h, grain=0, **look)(lambda a: f(a, *args))


for _s in ui_skin.BUTTON:
    for _size, _w, _h, _r in (('wide', 128, 48, 13), ('standard', 80, 48, 13), ('small', 56, 40, 11)):
        ui('storybook/btn_%s_%s' % (_size, _s), _w, _h, ui_skin.button, _s, _r, 3 if _r == 13 else 2.4)
for _n, _w, _h, _f, *_a in (
        ('panel_ornate', 96, 96, ui_skin.panel), ('panel_plain', 64, 64, ui_skin.plain), ('panel_inset', 48, 48, ui_skin.inset_panel), ('tooltip', 48, 48, ui_skin.tooltip),
        ('header_banner', 120, 56, ui_skin.banner), ('divider', 72, 18, ui_skin.divider), ('tab_active', 60, 44, ui_skin.tab, True), ('tab_inactive', 60, 44, ui_skin.tab, False),
        ('slider_track', 32, 14, ui_skin.slider_track, False), ('slider_fill', 32, 14, ui_skin.slider_track, True),
        ('slider_handle_normal', 28, 28, ui_skin.slider_handle),
        ('scrollbar_track', 18, 40, ui_skin.scrollbar, False), ('scrollbar_thumb', 18, 40, ui_skin.scrollbar, True)):
    ui('storybook/' + _n, _w, _h, _f, *_a)

for _n, _f, *_a in (('arrow', ui_cursor.arrow), ('point', ui_cursor.hand, False), ('point_press', ui_cursor.hand, True), ('grab', ui_cursor.grab), ('forbidden', ui_cursor.forbidden),
                    ('wait', ui_cursor.wait), ('sword', ui_cursor.sword), ('aim', ui_cursor.aim)):
    ui('cursor/' + _n, 32, 32, _f, *_a)

for _n, _c, _deep, _gems in (('bronze', '#cc8547', '#8a4a22', 0), ('silver', '#c7d1e0', '#7484a8', 0), ('gold', '#ffd140', '#d98a1e', 1),
                             ('legend', '#b873ff', '#6a35c4', 2), ('balance_breaker', '#ff4d59', '#a81840', 3)):
    ui('rarity_frame/' + _n, 96, 96, ui_skin.rarity_frame, _c, _deep, _gems)
picture('ui/one_shot_seal', 96, 96, 1.5, grain=0)(ui_skin.one_shot_seal)
picture('ui/title_logo', 964, 295, grain=0, light='#ffffff', rim='#fff6d0', seed=6)(ui_skin.logo)
