"""All recipes. A file is named after the folder of assets/ that it fills, which is how it is found: importing this registers every picture."""
from importlib import import_module
from pathlib import Path

here = Path(__file__).parent
folders = {path.name for path in (here.parent / 'assets').iterdir()}
for path in sorted(here.glob('*.py')):
    if path.stem in folders or path.stem.split('_')[0] in folders:
        import_module(path.stem)
