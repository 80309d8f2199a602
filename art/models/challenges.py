"""What challenges put into levels.

    blender -b -P models/challenges.py [name ...]

Things to collect and barrels stand on the ground at their origin. The trailer's origin is its hitch, 0.685 m above the ground.
"""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
import kit
from kit import around, box, hoop, join, lathe, plate, tube

kit.PALETTE.update({
    'fairy_skin': ('#FFC9A0', 0.70, 0.0, 0),
    'fairy_dress': ('#FF6FB5', 0.60, 0.0, 1),
    'fairy_wing': ('#B8FFF2', 0.40, 0.0, 1),
    'fairy_wing_2': ('#6FE8FF', 0.40, 0.0, 1),
    'fairy_hair': ('#FFC531', 0.60, 0.0, 1),
})

TO_CAMERA = -90
FLAME = [(0, -0.5), (0.26, -0.42), (0.36, -0.18), (0.30, 0.06), (0.20, 0.20), (0.17, 0.02), (0.08, 0.30), (-0.06, 0.55), (-0.10, 0.24), (-0.24, 0.06), (-0.34, -0.16), (-0.26, -0.42)]
DROP = [(0, -0.5), (0.22, -0.44), (0.34, -0.24), (0.30, 0.0), (0.14, 0.28), (0, 0.55), (-0.14, 0.28), (-0.30, 0.0), (-0.34, -0.24), (-0.22, -0.44)]


def mark(outline, size, mat):
    """A sign for eyes that look from the right, with its twin for those on the left."""
    flat = plate([(x * size, y * size) for x, y in outline], 0.02, 0, mat, 'Z').turned('Y', TO_CAMERA)
    return flat


def powder_barrel():
    """Says what is in it, to both sides."""
    rows = [(0, 0.0), (0.245, 0.0), (0.27, 0.03), (0.30, 0.28), (0.305, 0.43), (0.30, 0.58), (0.27, 0.83), (0.245, 0.86), (0.225, 0.84), (0, 0.84)]
    body = lathe(rows, 20, 'Y', 'signal')
    bands = [lathe([(0, y - 0.03), (r, y - 0.03), (r, y + 0.03), (0, y + 0.03)], 20, 'Y', 'ink') for y, r in ((0.17, 0.298), (0.69, 0.298))]
    sign = plate([(0, -0.21), (0.21, 0), (0, 0.21), (-0.21, 0)], 0.03, 0, 'sun_yellow', 'Z').turned('Y', TO_CAMERA).moved(0.292, 0.43, 0)
    flame = mark(FLAME, 0.25, 'ink').moved(0.309, 0.42, 0)
    fuse = tube([(0.02, 0.84, 0), (0.03, 0.95, 0.02), (0.10, 1.00, 0.06)], 0.018, 6, 6, 'white')
    spark = lathe([(0, 0.05), (0.045, 0), (0, -0.05)], 6, 'Y', 'lamp').moved(0.11, 1.01, 0.07)
    return join(body, *bands, sign, flame, (sign + flame).turned('Y', 180), fuse, spark)


def canister():
    """Fuel: a can with a handle, a spout and a drop on its sides."""
    outline = [(-0.27, 0.0), (0.27, 0.0), (0.27, 0.54), (0.13, 0.70), (-0.27, 0.70)]
    body = plate(outline, 0.30, 0.04, 'signal', segments=2)
    spout = tube([(0, 0.60, 0.20), (0, 0.76, 0.31)], [0.055, 0.045], 10, 2, 'ink')
    cap = lathe([(0, 0.045), (0.062, 0.045), (0.062, -0.02), (0, -0.02)], 10, 'Y', 'sun_yellow').turned('X', 35).moved(0, 0.78, 0.325)
    handle = tube([(0, 0.68, -0.22), (0, 0.80, -0.19), (0, 0.80, 0.02), (0, 0.68, 0.05)], 0.03, 8, 12, 'ink')
    field = plate([(-0.17, 0.10), (0.17, 0.10), (0.17, 0.50), (-0.17, 0.50)], 0.33, 0.01, 'white')
    drop = mark(DROP, 0.27, 'ink').moved(0.166, 0.29, 0)
    return join(body, spout, cap, handle, field, drop, drop.turned('Y', 180))


def trailer():
    """A cart on a goose neck that leads over the bike's rear wheel."""
    neck = tube([(0, 0.02, 0.04), (0, 0.07, -0.22), (0, -0.02, -0.48), (0, -0.28, -0.70), (0, -0.31, -1.0)], 0.04, 8, 20, 'sun_yellow')
    ball = lathe([(0, 0.07), (0.055, 0.04), (0.07, 0), (0.055, -0.04), (0, -0.07)], 10, 'X', 'iron').moved(0, 0.02, 0.04)
    floor = [box(0.82, 0.05, 0.172, 0.008, 1, 'wood').moved(0, -0.26, -0.78 - i * 0.18) for i in range(6)]
    rails = [box(0.05, 0.06, 1.10, 0.01, 1, 'iron').moved(x, -0.315, -1.23) for x in (-0.30, 0.30)]
    board = box(0.04, 0.20, 1.10, 0.01, 1, 'ink').moved(0.42, -0.17, -1.23)
    edge = box(0.055, 0.03, 1.14, 0.006, 1, 'sun_yellow').moved(0.42, -0.065, -1.23)
    side = join(board, edge)
    axle = tube([(-0.50, -0.385, -1.25), (0.50, -0.385, -1.25)], 0.03, 8, 2, 'iron')
    whip = tube([(0.36, -0.2, -1.78), (0.36, 0.55, -1.84), (0.36, 0.95, -1.93)], 0.012, 5, 8, 'white')
    flag = plate([(-1.92, 0.95), (-1.90, 0.72), (-2.22, 0.86)], 0.015, 0, 'signal').moved(0.36)
    return join(neck, ball, *floor, *rails, side, side.turned('Y', 180, (0, 0, -1.23)), axle, whip, flag)


def trailer_wheels():
    """Turn about their hub, with spokes that show it."""
    tyre = hoop([(0.30, -0.045), (0.30, 0.045), (0.27, 0.065), (0.215, 0.055), (0.215, -0.055), (0.27, -0.065)], 26, 'rubber')
    rim = hoop([(0.222, -0.03), (0.222, 0.03), (0.19, 0.03), (0.19, -0.03)], 26, 'sun_yellow')
    spokes = around(box(0.03, 0.20, 0.045, 0, mat='sun_yellow').moved(0, 0.10, 0), 5)
    hub = lathe([(0, 0.06), (0.05, 0.06), (0.06, 0), (0.05, -0.05), (0, -0.05)], 10, 'X', 'signal')
    return join(tyre, rim, spokes, hub).moved(0.50).both()


def fairy_body():
    """Flies ahead, with her wand stretched out."""
    dress = lathe([(0, 0.20), (0.055, 0.19), (0.075, 0.10), (0.062, 0.02), (0.13, -0.13), (0.20, -0.24), (0.15, -0.235), (0, -0.20)], 10, 'Y', 'fairy_dress')
    legs = join(tube([(0.05, -0.2, 0), (0.055, -0.40, -0.03), (0.05, -0.52, -0.12)], [0.036, 0.03, 0.022], 6, 8, 'fairy_skin'),
                lathe([(0, 0.03), (0.034, 0.02), (0.034, -0.05), (0, -0.06)], 6, 'Y', 'fairy_dress').moved(0.05, -0.53, -0.13)).both()
    arm = tube([(0.07, 0.15, 0), (0.12, 0.17, 0.14), (0.08, 0.24, 0.28)], [0.03, 0.024, 0.022], 6, 8, 'fairy_skin')
    back_arm = tube([(-0.07, 0.15, 0), (-0.15, 0.05, -0.04), (-0.18, -0.07, -0.10)], [0.03, 0.024, 0.022], 6, 8, 'fairy_skin')
    wand = tube([(0.08, 0.20, 0.24), (0.08, 0.36, 0.42)], 0.010, 5, 2, 'white')
    star = plate([(0.105 * math.sin(i * math.pi / 5) * (1 if i % 2 == 0 else 0.42), 0.105 * math.cos(i * math.pi / 5) * (1 if i % 2 == 0 else 0.42)) for i in range(10)], 0.03, 0, 'lamp')
    body = join(dress, legs, arm, back_arm, wand, star.moved(0.08, 0.39, 0.45)).turned('X', 28)
    ball = lambda r, n=12: [(r * math.sin(math.pi * i / n), -r * math.cos(math.pi * i / n)) for i in range(n + 1)]
    skull = lathe(ball(0.145), 14, 'Y', 'fairy_skin')
    hair = lathe([(a * 1.12, b * 1.12) for a, b in ball(0.145) if b > -0.03] , 14, 'Y', 'fairy_hair').turned('X', -38)
    bun = lathe(ball(0.075, 8), 10, 'Y', 'fairy_hair').moved(0, 0.17, -0.10)
    eyes = lathe(ball(0.026, 6), 8, 'Y', 'ink').scaled(0.7, 1.4, 0.7).moved(0.085, 0.0, 0.112).both()
    nose = lathe(ball(0.018, 6), 6, 'Y', 'fairy_skin').moved(0, -0.035, 0.148)
    head = join(skull, hair, bun, eyes, nose).moved(0, 0.33, 0.10)
    return body + head


def fairy_wing():
    """Two leaves that stand up from her back, so that the camera sees them at their largest."""
    def leaf(outline, mat, thick):
        return plate(outline, thick, 0, mat)

    upper = [(0, 0), (0.02, 0.22), (-0.10, 0.48), (-0.32, 0.62), (-0.52, 0.58), (-0.56, 0.40), (-0.40, 0.18), (-0.18, 0.02)]
    lower = [(0, 0), (-0.18, 0.03), (-0.38, -0.02), (-0.46, -0.16), (-0.36, -0.30), (-0.18, -0.26), (-0.05, -0.12)]
    inner = lambda rows: [(z * 0.72 - 0.05, y * 0.72 + 0.03 * (1 if y > 0 else -1)) for z, y in rows]
    return join(leaf(upper, 'fairy_wing', 0.012), leaf(lower, 'fairy_wing', 0.012), leaf(inner(upper), 'fairy_wing_2', 0.018), leaf(inner(lower), 'fairy_wing_2', 0.018))


def build_single(function):
    thing = kit.place(function.__name__, function(), smooth=38)
    kit.bake_occlusion([thing], [], 0.35, 48, ground=0.0)


def build_trailer():
    top = kit.empty('trailer')
    cart = kit.place('cart', trailer(), smooth=38)
    wheels = kit.place('wheels', trailer_wheels().moved(0, -0.385, -1.25), (0, -0.385, -1.25), smooth=38)
    kit.bake_occlusion([cart, wheels], [], 0.35, 48)
    cart.parent = wheels.parent = top


def build_fairy():
    top = kit.empty('fairy')
    body = kit.place('body', fairy_body(), smooth=60)
    kit.bake_occlusion([body], [], 0.15, 40, 0.6)
    body.parent = top
    for name in ('wing_right', 'wing_left'):
        kit.place(name, fairy_wing().moved(0, 0.10, -0.05), (0, 0.10, -0.05), smooth=30).parent = top


MODELS = {
    'powder_barrel': lambda: build_single(powder_barrel),
    'canister': lambda: build_single(canister),
    'trailer': build_trailer,
    'fairy': build_fairy,
}

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for name, build in MODELS.items():
        if not wanted or name in wanted:
            kit.clear()
            build()
            kit.save(name)
