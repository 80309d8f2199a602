"""The rider's skeleton, and how it moves: on the bike, in the air and on foot.

A clip is a function from its share of time, 0 to 1, to a pose. A pose says where hips, hands and feet are and how the back bends;
elbows, knees and all turns follow from that. Lengths are in metres, angles in degrees, and the rider faces +z.
"""
import math

from mathutils import Matrix, Vector

from kit import reach

BACK = 0.485  # from the hips to the neck
SPINE = (0.0, 0.120, 0.240, 0.360, BACK)  # where its four bones meet
ARM, LEG = (0.285, 0.255), (0.425, 0.420)
SHOULDERS, HIPS = 0.172, 0.092
REST_LEAN = 30  # the model is made sitting, leaning ahead by this much
ELBOW, KNEE = Vector((1, 0.15, -0.35)), Vector((0.30, 0.1, 1))
GRIP = Vector((0.350, 1.198, 0.144))  # the right wrist on the handlebar
PEG = Vector((0.176, 0.478, -0.205))  # the right ankle above its peg
TOES = Vector((0.014, -0.073, 0.195))
KNUCKLES = Vector((-0.012, -0.040, 0.120))


def turn(axis, degrees):
    return Matrix.Rotation(math.radians(degrees), 3, axis)


def mirrored(point):
    return Vector((-point[0], point[1], point[2]))


def joints(shoulders=SHOULDERS):
    """The joints of the model's own pose, right side, by the names that its shapes use."""
    hips, lean = Vector((0, 0.995, -0.345)), math.radians(REST_LEAN)
    up, back = Vector((0, math.cos(lean), math.sin(lean))), Vector((0, math.sin(lean), -math.cos(lean)))
    made = {'hips': hips, 'neck': hips + up * BACK}
    for i, bulge in ((1, 0.004), (2, 0.012), (3, 0.014)):
        made[f'spine_{i}'] = hips + up * SPINE[i] + back * bulge
    made['head'] = made['neck'] + Vector((0, 0.085, 0.055))
    made['shoulder'] = made['neck'] - up * 0.060 + Vector((shoulders, -0.008, 0.012))
    made['wrist'], made['hand'] = GRIP.copy(), GRIP + Vector((-0.012, -0.030, 0.070))
    made['elbow'] = reach(made['shoulder'], GRIP, *ARM, ELBOW)
    made['hip'] = hips + Vector((HIPS, -0.015, 0))
    made['ankle'], made['toe'] = PEG.copy(), PEG + TOES
    made['knee'] = reach(made['hip'], PEG, *LEG, KNEE)
    return made


def skeleton():
    """{bone: (start, end, bone above)} in the model's own pose."""
    j = joints()
    back = [j['hips'], j['spine_1'], j['spine_2'], j['spine_3'], j['neck']]
    made = {'Spine': (back[0], back[1], None)}
    for i in (1, 2, 3):
        made[f'Spine.00{i}'] = (back[i], back[i + 1], 'Spine' if i == 1 else f'Spine.00{i - 1}')
    made['Head'] = (j['neck'], j['head'] + Vector((0, 0.16, 0.02)), 'Spine.003')
    for side in 'LR':
        at = (lambda name: j[name]) if side == 'R' else (lambda name: mirrored(j[name]))
        made |= {
            f'{side}.Shoulder': (at('shoulder'), at('elbow'), 'Spine.003'),
            f'{side}.Arm': (at('elbow'), at('wrist'), f'{side}.Shoulder'),
            f'{side}.Hand': (at('wrist'), at('wrist') + (KNUCKLES if side == 'R' else mirrored(KNUCKLES)), f'{side}.Arm'),
            f'{side}.Hip': (at('hip'), at('knee'), 'Spine'),
            f'{side}.Shin': (at('knee'), at('ankle'), f'{side}.Hip'),
            f'{side}.Foot': (at('ankle'), at('toe'), f'{side}.Shin'),
        }
    # tells the game what it has to know of a pose. Ahead: how far the rider leans, 1 is fully forward and -1 fully back. Up: metres
    # from where his hips are as he rides. To the right: 1 when the right hand has let go of the bar
    made['Lean'] = (Vector((0, 0, 0)), Vector((0, 0.1, 0)), None)
    return made


# ---------------------------------------------------------------- from a pose to the bones

REST = skeleton()

# Everything that a pose can say, as the rider stands at ease. Hips, wrists and ankles are measured from the ground below the
# rider and turn with `heading`. Hands follow their arms; `hold` is how much they keep to the handlebar's own direction instead.
EASE = dict(
    at=(0, 0, 0),
    heading=0,
    hips=(0, 0.925, 0),
    tilt=(0, 0, 0),
    bend=(6, 0, 0),
    look=(0, 0, 0),
    lean=0,
    seat=0,
    free=0,
    wrist_r=(0.285, 0.880, 0.060),
    wrist_l=(-0.285, 0.880, 0.060),
    elbow_r=(0.55, 0, -1),
    elbow_l=(-0.55, 0, -1),
    fist_r=(0, 0, 0),
    fist_l=(0, 0, 0),
    hold_r=0,
    hold_l=0,
    ankle_r=(0.120, 0.112, -0.030),
    ankle_l=(-0.120, 0.112, -0.030),
    foot_r=(0, 12, 0),
    foot_l=(0, -12, 0),
    knee_r=(0.22, 0, 1),
    knee_l=(-0.22, 0, 1),
)

# standing on the pegs, hands on the bars; the ground below the rider is the bike's origin
RIDE = dict(
    EASE,
    hips=(0, 1.150, -0.330),
    tilt=(34, 0, 0),
    bend=(22, 0, 0),
    look=(2, 0, 0),
    foot_r=(0, 0, 0),
    foot_l=(0, 0, 0),
    hold_r=1,
    hold_l=1,
    wrist_r=tuple(GRIP),
    wrist_l=tuple(mirrored(GRIP)),
    elbow_r=(1, 0.15, -0.35),
    elbow_l=(-1, 0.15, -0.35),
    ankle_r=tuple(PEG),
    ankle_l=tuple(mirrored(PEG)),
    knee_r=(0.30, 0.1, 1),
    knee_l=(-0.30, 0.1, 1),
)


def tilted(angles):
    """A turn ahead, then to the right, then over to the right side."""
    ahead, round_, over = angles
    return turn('Y', round_) @ turn('X', ahead) @ turn('Z', -over)


def hinge(start, joint, end):
    """The frames of both bones of a limb: along the bone, and the axis that the joint bends about."""
    axis = (end - start).cross(joint - start).normalized()
    frames = []
    for a, b in ((start, joint), (joint, end)):
        along = (b - a).normalized()
        frames.append(Matrix((along, axis, along.cross(axis))).transposed())
    return frames


def between(a, b, share):
    return a.to_quaternion().slerp(b.to_quaternion(), share).to_matrix()


def solve(pose):
    """{bone: (place, turn from the model's own pose)}"""
    p = EASE | pose
    heading = turn('Y', p['heading'])
    place = lambda point: Vector(p['at']) + heading @ Vector(point)
    made = {'Lean': (Vector((p['free'], p['seat'], p['lean'])), Matrix.Identity(3))}

    at, facing = place(p['hips']), heading @ tilted(p['tilt'])
    for bone in ('Spine', 'Spine.001', 'Spine.002', 'Spine.003'):
        if bone != 'Spine':
            facing = facing @ tilted(Vector(p['bend']) / 3)
        made[bone] = (at, facing @ turn('X', -REST_LEAN))
        at = at + made[bone][1] @ (REST[bone][1] - REST[bone][0])
    made['Head'] = (at, heading @ tilted(p['look']))

    def limb(upper, lower, above, lengths, goal, pole):
        start = made[above][0] + made[above][1] @ (REST[upper][0] - REST[above][0])
        joint = reach(start, place(goal), *lengths, heading @ Vector(pole))
        end = joint + (place(goal) - joint).normalized() * lengths[1]
        now, rest = hinge(start, joint, end), hinge(REST[upper][0], REST[upper][1], REST[lower][1])
        made[upper], made[lower] = (start, now[0] @ rest[0].transposed()), (joint, now[1] @ rest[1].transposed())
        return end

    for side in 'RL':
        own = side.lower()
        end = limb(f'{side}.Shoulder', f'{side}.Arm', 'Spine.003', ARM, p[f'wrist_{own}'], p[f'elbow_{own}'])
        made[f'{side}.Hand'] = (end, between(made[f'{side}.Arm'][1] @ tilted(p[f'fist_{own}']), heading, p[f'hold_{own}']))
        end = limb(f'{side}.Hip', f'{side}.Shin', 'Spine', LEG, p[f'ankle_{own}'], p[f'knee_{own}'])
        made[f'{side}.Foot'] = (end, heading @ tilted(p[f'foot_{own}']))
    return made


# ---------------------------------------------------------------- clips


def wave(t, start=0.0):
    """Round and round between -1 and 1."""
    return math.sin(2 * math.pi * (t - start))


def mix(a, b, share):
    """Between two poses, or two values of one."""
    if isinstance(a, dict):
        return {key: mix(a[key], b[key], share) for key in a}
    if isinstance(a, (tuple, list, Vector)):
        return tuple(mix(x, y, share) for x, y in zip(a, b))
    return a + (b - a) * share


def moved(pose, **by):
    """The pose with some of its values changed by so much."""
    return pose | {
        key: tuple(x + y for x, y in zip(pose[key], step)) if isinstance(step, tuple) else pose[key] + step for key, step in by.items()
    }


def keys(*steps):
    """A clip through poses at set shares of its time, slow at each of them."""

    def at(t):
        for (before, a), (after, b) in zip(steps, steps[1:]):
            if t <= after:
                share = max(0, t - before) / (after - before)
                return mix(a, b, share * share * (3 - 2 * share))
        return steps[-1][1]

    return at


def bump(t, rise, fall):
    """0 at both ends, 1 between `rise` and `fall`, soft on the way."""
    share = min(1, t / rise, (1 - t) / (1 - fall))
    return share * share * (3 - 2 * share)


def riding(height, along, tilt, bend, lean=0, **how):
    return RIDE | dict(hips=(0, height, along), tilt=(tilt, 0, 0), bend=(bend, 0, 0), lean=lean, **how)


SIT = riding(0.985, -0.345, 16, 26, seat=-0.165)
STILL = {
    'sit': SIT,
    'stand': riding(1.150, -0.330, 38, 22),
    'forward': riding(1.175, -0.130, 36, 34, 1),
    'back': riding(1.000, -0.590, 50, -10, -1),
    'crouch': riding(1.025, -0.390, 52, 20),
}


def spell(t, start, end, soft=0.3):
    """A bump between two shares of the time."""
    return bump((t - start) / (end - start), soft, 1 - soft) if start < t < end else 0


def ride(t):
    """Stands on the pegs, and gives a little with the knees all the time."""
    give = 0.5 - 0.5 * math.cos(4 * math.pi * t)
    return moved(
        STILL['stand'],
        hips=(0, -0.014 * give, 0),
        seat=-0.014 * give,
        tilt=(1.5 * give, 0, 0),
        bend=(1.5 * wave(t), 1.2 * wave(t, 0.3), 0),
        look=(1.5 * wave(t, 0.4), 2 * wave(t, 0.2), 0),
    )


def wait(t):
    """Sits on the bike, breathes, looks at who is watching and down the track, and shakes a stiff hand before he rests it on his thigh."""
    crowd, track = spell(t, 0.08, 0.30), spell(t, 0.32, 0.44)
    off, loose = spell(t, 0.46, 0.90, 0.16), spell(t, 0.49, 0.64)
    glance = spell(t, 0.66, 0.84)
    breath = wave(3 * t)
    sat = moved(
        SIT,
        hips=(0.008 * wave(t), 0, -0.012 * off),
        tilt=(-7 * off, 0, 0),
        bend=(2.5 * breath - 4 * track - 6 * off, 9 * crowd + 6 * off, 0),
        look=(3 * wave(3 * t, 0.1) - 6 * track + 14 * loose, 50 * crowd + 16 * loose - 26 * glance, 5 * crowd - 3 * glance),
    )
    shaken = (0.345 + 0.016 * wave(18 * t), 1.150 + 0.014 * wave(18 * t, 0.25), 0.050)
    rests = dict(
        wrist_r=mix((0.238, 0.985, -0.060), shaken, loose),
        elbow_r=(1, 0.1, -0.6),
        fist_r=(14 * wave(18 * t, 0.2) * loose, 0, 0),
        hold_r=0,
        free=1,
    )
    return mix(sat, sat | rests, off)


def cheer(t):
    """A fist for the crowd, the other hand on the bar."""
    up = wave(2 * t, 0.25)
    raised = STILL['stand'] | dict(
        hips=(0, 1.17, -0.33),
        seat=0.02,
        free=1,
        tilt=(16, 0, -4),
        bend=(4, -8, 0),
        look=(-8, 14, 4),
        wrist_r=(0.27, 1.985, 0.02),
        elbow_r=(1, -0.2, 0.3),
        hold_r=0,
    )
    return moved(raised, hips=(0, 0.025 * up, 0), seat=0.025 * up, wrist_r=(0.01 * up, 0.085 * up, -0.03 * up), look=(-3 * up, 0, 0))


def sulk(t):
    """Slumps on the seat and shakes the head."""
    return moved(
        SIT | dict(hips=(0, 0.975, -0.37), seat=-0.175, tilt=(8, 0, 0), bend=(58, 0, 0)),
        look=(36, 16 * wave(2 * t), 0),
        bend=(2 * wave(t), 3 * wave(2 * t, 0.05), 0),
    )


def regret(t):
    """Back on the bike after a fall: shakes the head over it, takes a deep breath and looks ahead again."""
    low, deep = spell(t, -0.25, 0.72, 0.25), spell(t, 0.60, 0.98)
    return moved(
        SIT,
        tilt=(-5 * low, 0, 0),
        bend=(26 * low - 9 * deep, 3 * low * wave(3 * t, 0.05), 0),
        look=(30 * low - 8 * deep, 24 * low * wave(3 * t), 0),
    )


def fall(t):
    """Arms and legs row in the air."""
    flung = EASE | dict(
        hips=(0, 1.20, -0.25), tilt=(38, 0, 0), bend=(-18, 0, 0), look=(8, 0, 0), elbow_r=(1, -0.3, -0.6), elbow_l=(-1, -0.3, -0.6)
    )
    row = lambda start, size: (size * wave(t, start), size * wave(t, start + 0.25))
    made = dict(flung)
    for own, sign, start in (('r', 1, 0.0), ('l', -1, 0.45)):
        (ahead, high), (stride, lift) = row(start, 0.26), row(start + 0.4, 0.20)
        made[f'wrist_{own}'] = (0.46 * sign, 1.62 + high, 0.24 + ahead)
        made[f'ankle_{own}'] = (0.17 * sign, 0.56 + lift * 0.5, -0.52 + stride)
        made[f'foot_{own}'] = (45 + 20 * wave(t, start), 0, 0)
    return moved(made, tilt=(5 * wave(t), 6 * wave(t, 0.3), 8 * wave(t, 0.1)), bend=(8 * wave(t, 0.2), 10 * wave(t), 0))


def idle(t):
    """Stands at ease and breathes."""
    sway, breath = wave(t), wave(2 * t)
    return moved(
        EASE,
        hips=(0.014 * sway, 0.004 * breath, 0),
        tilt=(0, 2 * sway, 0),
        bend=(2.5 * breath, -3 * sway, 2 * sway),
        look=(2 * wave(2 * t, 0.1), 6 * wave(t, 0.2), 0),
        wrist_r=(0.006 * breath, 0.006 * breath, 0.01 * sway),
        wrist_l=(-0.006 * breath, 0.006 * breath, -0.01 * sway),
    )


def idle_woman(t):
    """A hand on the hip, the weight on one leg."""
    sway, breath = wave(t), wave(2 * t)
    stand = EASE | dict(
        hips=(-0.055, 0.925, 0),
        tilt=(0, 8, -5),
        bend=(2, -6, 10),
        look=(0, 6, 3),
        wrist_l=(-0.245, 1.035, 0.020),
        elbow_l=(-1, 0.1, -0.8),
        fist_l=(40, 0, 30),
        ankle_r=(0.165, 0.112, 0.090),
        foot_r=(0, 26, 0),
        knee_r=(0.45, 0, 1),
        wrist_r=(0.250, 0.875, 0.080),
    )
    return moved(
        stand,
        hips=(0.008 * sway, 0.003 * breath, 0),
        bend=(2.5 * breath, 0, 2 * sway),
        look=(2 * breath, 7 * wave(t, 0.2), 2 * sway),
        wrist_r=(0.01 * sway, 0.006 * breath, 0),
    )


def greet(t):
    """Waves."""
    up = bump(t, 0.22, 0.78)
    high = EASE | dict(bend=(0, 6, -5), look=(-4, 8, 5), wrist_r=(0.430, 1.640, 0.120), elbow_r=(1, -0.9, -0.2))
    return moved(mix(EASE, high, up), wrist_r=(0.11 * up * wave(3 * t), 0, 0), look=(0, 0, 3 * up * wave(3 * t, 0.1)))


def leap(t):
    """Jumps for joy, both fists up."""
    low = bump(t / 0.28, 0.6, 0.62) if t < 0.28 else bump((t - 0.66) / 0.34, 0.3, 0.35) if t > 0.66 else 0
    way = min(1, max(0, (t - 0.20) / 0.48))
    high = 0.34 * 4 * way * (1 - way)
    arms = bump(t, 0.30, 0.72)
    ready = EASE | dict(bend=(6, 0, 0))
    up = EASE | dict(
        bend=(-14, 0, 0),
        look=(-16, 0, 0),
        wrist_r=(0.34, 1.82, 0.06),
        wrist_l=(-0.34, 1.82, 0.06),
        elbow_r=(1, 0, -0.4),
        elbow_l=(-1, 0, -0.4),
    )
    made = moved(
        mix(ready, up, arms),
        hips=(0, high - 0.17 * low, -0.05 * low),
        tilt=(16 * low, 0, 0),
        bend=(20 * low, 0, 0),
        wrist_r=(0, high - 0.12 * low, -0.10 * low),
        wrist_l=(0, high - 0.12 * low, -0.10 * low),
    )
    tuck = high * 0.55
    return moved(
        made,
        ankle_r=(0, high + tuck * 0.4, -tuck),
        ankle_l=(0, high + tuck, -tuck * 1.4),
        foot_r=(110 * high, 0, 0),
        foot_l=(140 * high, 0, 0),
    )


def pump(t):
    """Pulls the fist down to the hip: done it."""
    pull = 0.5 - 0.5 * math.cos(4 * math.pi * t)
    up = EASE | dict(
        hips=(0, 0.925, 0),
        bend=(2, 14, 0),
        look=(-6, 0, 0),
        wrist_r=(0.30, 1.60, 0.22),
        elbow_r=(1, -0.6, -0.4),
        ankle_r=(0.17, 0.112, 0.10),
        ankle_l=(-0.16, 0.112, -0.10),
    )
    down = up | dict(
        hips=(0, 0.855, 0),
        tilt=(8, 0, 0),
        bend=(16, -14, 0),
        look=(4, -4, 0),
        wrist_r=(0.27, 1.05, 0.12),
        elbow_r=(0.4, 0, -1),
        wrist_l=(-0.30, 0.98, 0.10),
    )
    return mix(up, down, pull * pull * (3 - 2 * pull))


def slump(t):
    """Hangs the head and shakes it."""
    low = EASE | dict(
        hips=(0, 0.895, -0.02),
        tilt=(4, 0, 0),
        bend=(44, 0, 0),
        look=(38, 0, 0),
        wrist_r=(0.215, 0.800, 0.190),
        wrist_l=(-0.215, 0.800, 0.190),
    )
    return moved(
        low,
        look=(0, 15 * wave(2 * t), 0),
        bend=(2 * wave(t), 4 * wave(2 * t, 0.05), 0),
        wrist_r=(0, 0, 0.02 * wave(t)),
        wrist_l=(0, 0, 0.02 * wave(t, 0.1)),
    )


def grumble(t):
    """Throws up the hands, turns away and kicks the ground."""
    open_ = EASE | dict(
        bend=(-4, 0, 0),
        look=(-10, 0, 0),
        wrist_r=(0.52, 1.18, 0.24),
        wrist_l=(-0.52, 1.18, 0.24),
        elbow_r=(0.5, -1, -0.5),
        elbow_l=(-0.5, -1, -0.5),
    )
    drop = EASE | dict(hips=(0, 0.905, 0), bend=(24, 0, 0), look=(26, 24, 0))
    back = drop | dict(hips=(-0.05, 0.905, -0.03), ankle_r=(0.13, 0.230, -0.300), foot_r=(50, 0, 0), bend=(20, 10, 0))
    kick = drop | dict(
        hips=(-0.05, 0.915, 0.01),
        ankle_r=(0.12, 0.260, 0.340),
        foot_r=(-10, 0, 0),
        bend=(16, -12, 0),
        wrist_l=(-0.34, 0.95, 0.22),
        wrist_r=(0.32, 0.90, -0.14),
    )
    return keys((0, EASE), (0.14, open_), (0.30, open_), (0.44, drop), (0.56, back), (0.66, kick), (0.80, drop), (1, EASE))(t)


def walk(t):
    """Two steps in place; the ground goes by at 1.3 metres a second."""
    made = moved(
        EASE,
        hips=(0.016 * wave(t, 0.02), 0.004 + 0.016 * wave(2 * t, 0.16), 0),
        tilt=(3, 7 * wave(t, 0.28), 2 * wave(t, 0.05)),
        bend=(0, -14 * wave(t, 0.28), 0),
        look=(0, 0, 0),
    )
    for own, sign, start in (('r', 1, 0.0), ('l', -1, 0.5)):
        phase = (t + start) % 1
        if phase < 0.6:  # on the ground, from heel to toes
            ahead, high, toes = 0.34 - 0.68 * phase / 0.6, 0.0, -16 * max(0, 1 - phase / 0.10) + 42 * max(0, (phase - 0.42) / 0.18) ** 2
        else:
            way = (phase - 0.6) / 0.4
            ahead, high, toes = -0.34 + 0.68 * way * way * (3 - 2 * way), 0.085 * math.sin(math.pi * way), 42 - 58 * way
        made[f'ankle_{own}'] = (0.085 * sign, 0.112 + high + 0.17 * math.sin(math.radians(max(0, toes))), ahead - 0.03)
        made[f'foot_{own}'] = (toes, 5 * sign, 0)
        swing = wave(t, 0.28 + start)
        made[f'wrist_{own}'] = (0.270 * sign, 0.900 + 0.05 * max(0, swing), 0.05 + 0.23 * swing)
    return made


def look_around(t):
    """Looks over one shoulder, then over the other."""
    right, left = bump(min(1, t / 0.5), 0.35, 0.65), bump(max(0, t - 0.5) / 0.5, 0.35, 0.65)
    side = right - left
    return moved(
        EASE,
        hips=(0.02 * side, 0, 0),
        tilt=(0, 8 * side, 0),
        bend=(0, 24 * side, 0),
        look=(0, 62 * side, 4 * side),
        wrist_r=(0, 0, -0.05 * side),
        wrist_l=(0, 0, 0.05 * side),
    )


def stretch(t):
    """Arms up, to one side and the other."""
    up, side = bump(t, 0.25, 0.78), wave(min(1, max(0, (t - 0.22) / 0.56)))
    high = EASE | dict(
        hips=(0, 0.945, 0),
        bend=(-10, 0, 0),
        look=(-14, 0, 0),
        wrist_r=(0.13, 1.86, 0.04),
        wrist_l=(-0.13, 1.86, 0.04),
        elbow_r=(1, 0, -0.2),
        elbow_l=(-1, 0, -0.2),
    )
    return moved(
        mix(EASE, high, up),
        bend=(0, 0, 24 * side),
        look=(0, 0, 12 * side),
        wrist_r=(0.20 * side, -0.03 * abs(side), 0),
        wrist_l=(0.20 * side, -0.03 * abs(side), 0),
        hips=(-0.03 * side, 0, 0),
    )


def new_helmet(t):
    """Both hands to the helmet: it sits."""
    up = bump(t, 0.25, 0.75)
    high = EASE | dict(
        bend=(2, 0, 0),
        look=(4, 0, 0),
        wrist_r=(0.225, 1.585, 0.060),
        wrist_l=(-0.225, 1.585, 0.060),
        elbow_r=(1, -0.5, 0.3),
        elbow_l=(-1, -0.5, 0.3),
        fist_r=(0, 0, -30),
        fist_l=(0, 0, 30),
    )
    return moved(
        mix(EASE, high, up),
        look=(8 * up * wave(2 * t), 10 * up * wave(2 * t, 0.2), 0),
        wrist_r=(0, 0.012 * up * wave(2 * t), 0),
        wrist_l=(0, 0.012 * up * wave(2 * t), 0),
    )


def new_torso(t):
    """Tugs at the shirt and shows the chest."""
    tug, proud = bump(min(1, t / 0.55), 0.4, 0.6), bump(max(0, t - 0.45) / 0.55, 0.4, 0.6)
    hold = EASE | dict(
        bend=(14, 0, 0),
        look=(30, 0, 0),
        wrist_r=(0.13, 1.19, 0.27),
        wrist_l=(-0.13, 1.19, 0.27),
        elbow_r=(1, -0.5, -0.2),
        elbow_l=(-1, -0.5, -0.2),
    )
    show = EASE | dict(
        bend=(-16, 0, 0),
        look=(-6, 0, 0),
        wrist_r=(0.245, 1.035, 0.020),
        wrist_l=(-0.245, 1.035, 0.020),
        elbow_r=(1, 0.1, -0.7),
        elbow_l=(-1, 0.1, -0.7),
    )
    return moved(mix(mix(EASE, hold, tug), show, proud), bend=(0, 10 * proud * wave(2 * t), 0))


def new_legs(t):
    """Looks down and shakes a leg."""
    up = bump(t, 0.25, 0.75)
    lifted = EASE | dict(
        hips=(-0.075, 0.925, -0.01),
        tilt=(2, 0, -3),
        bend=(12, 0, 6),
        look=(30, 12, 0),
        wrist_r=(0.245, 1.035, 0.020),
        wrist_l=(-0.245, 1.035, 0.020),
        elbow_r=(1, 0.1, -0.7),
        elbow_l=(-1, 0.1, -0.7),
        ankle_r=(0.17, 0.330, 0.270),
        foot_r=(-12, 14, 0),
        ankle_l=(-0.085, 0.112, -0.030),
    )
    return moved(
        mix(EASE, lifted, up), ankle_r=(0.03 * up * wave(3 * t), 0, 0.05 * up * wave(3 * t, 0.2)), foot_r=(14 * up * wave(3 * t), 0, 0)
    )


# name: (seconds, from its share of time to a pose)
CLIPS = {name: (0, lambda t, pose=pose: pose) for name, pose in STILL.items()} | {
    'ride': (1.4, ride),
    'wait': (12, wait),
    'cheer': (1.3, cheer),
    'sulk': (3.2, sulk),
    'regret': (2.8, regret),
    'fall': (0.8, fall),
    'idle': (5, idle),
    'idle_woman': (5, idle_woman),
    'look_around': (4.5, look_around),
    'stretch': (4, stretch),
    'walk': (1.05, walk),
    'greet': (2.2, greet),
    'leap': (1.3, leap),
    'pump': (1.6, pump),
    'slump': (3.6, slump),
    'grumble': (3, grumble),
    'new_helmet': (2, new_helmet),
    'new_torso': (2.2, new_torso),
    'new_legs': (2, new_legs),
}
