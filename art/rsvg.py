"""What turns our SVG into PNG."""
import shutil
import subprocess
import sys


def need():
    """To be called first: the pictures of a long run are drawn in vain without it."""
    if not shutil.which('rsvg-convert'):
        sys.exit('rsvg-convert is missing. Install the package librsvg2-bin (and pngquant).')


def convert(*arguments, svg=None):
    subprocess.run(['rsvg-convert', '--unlimited', *arguments], input=svg, check=True)
