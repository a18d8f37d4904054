"""Ends a script at once, not after minutes of work, when a program or Python module is missing that it will use."""
import importlib.util
import shutil
import sys

PACKAGES = {
    'PIL': 'python3-pil',
    'numpy': 'python3-numpy',
    'oggdec': 'vorbis-tools',
    'oggenc': 'vorbis-tools',
    'pocketsphinx_continuous': 'pocketsphinx',
    'rsvg-convert': 'librsvg2-bin',
}


def needs(*names):
    missing = sorted({
        PACKAGES.get(name, name)
        for name in names if not shutil.which(name) and not importlib.util.find_spec(name)
    })
    if missing:
        sys.exit('Please install what is missing: apt-get install ' + ' '.join(missing))
