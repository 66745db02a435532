"""All recipes: importing this registers every picture."""
import cast  # noqa: F401
import dragons  # noqa: F401
import fireworks  # noqa: F401
import foes  # noqa: F401
import gambler  # noqa: F401
import glyphs  # noqa: F401
import keepsakes  # noqa: F401
import leaders  # noqa: F401
import machines  # noqa: F401
import neutral  # noqa: F401
import particles  # noqa: F401
import places  # noqa: F401
import screens  # noqa: F401
import signs  # noqa: F401
import smith  # noqa: F401
import summoner  # noqa: F401
import tokens  # noqa: F401
