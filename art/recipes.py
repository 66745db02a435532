"""All recipes: importing this registers every picture."""
import screens  # noqa: F401
