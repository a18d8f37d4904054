"""Ends a script at once, not after minutes of work, when a program is missing that it will call."""
import shutil
import sys

PACKAGES = {
    'oggdec': 'vorbis-tools',
    'oggenc': 'vorbis-tools',
    'pocketsphinx_continuous': 'pocketsphinx',
    'rsvg-convert': 'librsvg2-bin',
}


def needs(*programs):
    missing = sorted({PACKAGES.get(program, program) for program in programs if not shutil.which(program)})
    if missing:
        sys.exit('Please install what is missing: apt-get install ' + ' '.join(missing))
