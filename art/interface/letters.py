"""Takes the letters that players' names need out of open typefaces and packs them for content/fonts.

Debian's packages bring the writing of the world, and a package of npm the small pictures. Names are short and mostly of
common characters: of the tens of thousands that China, Japan and Korea have, those stay that their own older standards list.
"""
import io
import pathlib
import subprocess
import sys
import tempfile

import brotli
from fontTools import subset
from fontTools.pens.cu2quPen import Cu2QuPen
from fontTools.pens.ttGlyphPen import TTGlyphPen
from fontTools.ttLib import TTFont, newTable
from fontTools.ttLib.tables._c_m_a_p import CmapSubtable

FONTS = pathlib.Path("/usr/share/fonts")
TARGET = pathlib.Path(__file__).resolve().parents[2] / "content" / "fonts"
EMOJI_PACKAGE = "@expo-google-fonts/noto-emoji@0.4.7"
EMOJI_FILE = "package/500Medium/NotoEmoji_500Medium.ttf"

SCRIPTS = ["Arabic", "Armenian", "Bengali", "Devanagari", "Ethiopic", "Georgian", "Gujarati", "Gurmukhi", "Hebrew", "Kannada",
           "Khmer", "Lao", "Malayalam", "Myanmar", "Sinhala", "Tamil", "Telugu", "Thai"]

# What East Asian standards list in two bytes: the first bytes of their common characters.
STANDARDS = {
    "gb2312": (range(0xA1, 0xF8), range(0xA1, 0xFF)),
    "big5": (range(0xA4, 0xC7), [*range(0x40, 0x7F), *range(0xA1, 0xFF)]),
    "euc_jp": (range(0xA1, 0xD0), range(0xA1, 0xFF)),
    "euc_kr": (range(0xA1, 0xC9), range(0xA1, 0xFF)),
}

# What names hold of it: kana, signs between them, Korean, Chinese characters and wide forms of Latin letters.
EAST_ASIAN = [(0x3000, 0x30FF), (0x31F0, 0x31FF), (0x4E00, 0x9FFF), (0xAC00, 0xD7A3), (0xFF01, 0xFF9F)]


def common_characters():
    found = set(range(0x3041, 0x3100))
    for name, (firsts, seconds) in STANDARDS.items():
        for first in firsts:
            for second in seconds:
                text = bytes([first, second]).decode(name, "ignore")
                found.update(ord(letter) for letter in text)
    return sorted(letter for letter in found if any(low <= letter <= high for low, high in EAST_ASIAN))


def cut(font, characters, features):
    options = subset.Options(layout_features=features, hinting=False, notdef_outline=True, name_IDs=[0, 13, 14], drop_tables=["vhea", "vmtx", "VORG", "BASE", "DSIG", "MATH", "meta"])
    if not features: options.drop_tables += ["GSUB", "GPOS", "GDEF"]
    cutter = subset.Subsetter(options)
    cutter.populate(unicodes=characters)
    cutter.subset(font)


def turn_into_quadratics(font):
    """The game draws quadratic curves; this font comes with cubic ones."""
    order = font.getGlyphOrder()
    shapes = font.getGlyphSet()
    table = newTable("glyf")
    table.glyphOrder = order
    table.glyphs = {}
    for name in order:
        pen = TTGlyphPen(None)
        shapes[name].draw(Cu2QuPen(pen, max_err=1.2, reverse_direction=True))
        table.glyphs[name] = pen.glyph()
    font["loca"] = newTable("loca")
    font["glyf"] = table
    del font["CFF "]
    most = font["maxp"]
    most.tableVersion = 0x00010000
    for field in ("maxZones", "maxTwilightPoints", "maxStorage", "maxFunctionDefs", "maxInstructionDefs", "maxStackElements", "maxSizeOfInstructions", "maxComponentElements"):
        setattr(most, field, 0)
    font["post"].formatType = 3.0
    font.sfntVersion = "\x00\x01\x00\x00"


def pack(font, name):
    full = CmapSubtable.newSubtable(12)
    full.platformID, full.platEncID, full.language, full.cmap = 3, 10, 0, font.getBestCmap()
    font["cmap"].tables = [full]
    data = io.BytesIO()
    font.save(data)
    packed = brotli.compress(data.getvalue(), quality=11, lgwin=24)
    (TARGET / f"{name}.ttf.br").write_bytes(packed)
    print(f"{name}: {len(font.getBestCmap())} characters, {len(packed) // 1024} KB of {len(data.getvalue()) // 1024}")


def main():
    TARGET.mkdir(parents=True, exist_ok=True)
    for script in SCRIPTS:
        font = TTFont(FONTS / f"truetype/noto/NotoSans{script}-Bold.ttf")
        cut(font, list(font.getBestCmap()), ["*"])
        pack(font, script.lower())

    with tempfile.TemporaryDirectory() as folder:
        archive = subprocess.run(["npm", "pack", "--silent", EMOJI_PACKAGE], cwd=folder, check=True, capture_output=True, text=True).stdout.strip()
        subprocess.run(["tar", "xzf", archive, EMOJI_FILE], cwd=folder, check=True)
        font = TTFont(pathlib.Path(folder) / EMOJI_FILE)
        cut(font, list(font.getBestCmap()), ["*"])
        pack(font, "emoji")

    font = TTFont(FONTS / "opentype/noto/NotoSansCJK-Bold.ttc", fontNumber=2)
    cut(font, common_characters(), [])
    turn_into_quadratics(font)
    pack(font, "east-asian")


if __name__ == "__main__":
    sys.exit(main())
