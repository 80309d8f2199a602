#!/usr/bin/python3
"""Draws the icon set, on a grid of 64 x 64. Needs the Debian package python3-shapely."""
import math

from shapely.geometry import Polygon, LineString, Point, box
from shapely.ops import unary_union as U
from shapely.affinity import rotate, scale, translate, skew

from drawing import write

LEAN = 10                                             # the one angle of the interface
INK, CREAM = '#10262E', '#FFF3DC'
TONE = 'currentColor'
icons = {}

def P(*p): return Polygon(p)
def C(x, y, r): return Point(x, y).buffer(r, 24)
def R(x, y, w, h, r=0):
    return box(x, y, x+w, y+h) if not r else box(x+r, y+r, x+w-r, y+h-r).buffer(r, 10)
def L(w, *p, cap=1): return LineString(p).buffer(w/2, 10, cap_style=cap, join_style=1)
def ring(x, y, r, w): return C(x, y, r).difference(C(x, y, r-w))
def arc(x, y, r, a, b, w, cap=1, n=28):               # degrees, clockwise on the screen, 0 = right
    return L(w, *[(x+r*math.cos(math.radians(a+(b-a)*i/n)), y+r*math.sin(math.radians(a+(b-a)*i/n))) for i in range(n+1)], cap=cap)
def soft(g, r=2, inner=1): return g.buffer(-r, 8).buffer(r+inner, 8).buffer(-inner, 8)
def tip(x, y, deg, s):                                # arrow head, its point at x, y
    return soft(translate(rotate(P((0, 0), (-s, -s*.82), (-s, s*.82)), deg, origin=(0, 0)), x, y), s*.12, 0)
def turn(x, y, r, a, b, w, s):                        # an arc that ends in an arrow head, from angle a to b
    d = 1 if b > a else -1
    q = math.radians(b+d*math.degrees(s*.80/r)); m = math.radians(b+d*math.degrees(s*.30/r))   # the point lies on the curve too
    return arc(x, y, r, a, b-d*2, w).union(tip(x+r*math.cos(q), y+r*math.sin(q), math.degrees(math.atan2(math.cos(m)*d, -math.sin(m)*d)), s))
def star(x, y, r, k=.5, n=5, a0=-90):
    return P(*[(x+(r if i % 2 == 0 else r*k)*math.cos(math.radians(a0+i*180/n)), y+(r if i % 2 == 0 else r*k)*math.sin(math.radians(a0+i*180/n))) for i in range(2*n)])
def gear(x, y, r, teeth=8, hole=.36, depth=.2):
    g = C(x, y, r*(1-depth))
    for i in range(teeth): g = g.union(rotate(P((x-r*.21, y-r*.6), (x-r*.15, y-r), (x+r*.15, y-r), (x+r*.21, y-r*.6)), i*360/teeth, origin=(x, y)))
    return soft(g, r*.05, r*.06).difference(C(x, y, r*hole))
def lean(g): return skew(g, xs=-LEAN, origin=(32, 32))
def put(name, *parts):                                # parts: shapes in the text colour, or (colour, shape)
    icons[name] = [(p if isinstance(p, tuple) else (TONE, p)) for p in parts]

# ---- names used inside texts -------------------------------------------------------------------
back = L(10, (40, 12), (20, 32), (40, 52)); put('Previous', back)
put('Next', L(10, (24, 12), (44, 32), (24, 52)))
put('Check', L(11, (11, 34), (25, 48), (53, 17)))
put('Cross', L(11, (15, 15), (49, 49)).union(L(11, (49, 15), (15, 49))))
play = soft(P((15, 6), (58, 32), (15, 58)), 4, 0); put('Play', play)
put('Lock', R(10, 27, 44, 32, 7).difference(C(32, 40, 4.6).union(R(29.4, 40, 5.2, 11, 2))).union(arc(32, 22, 12.5, 180, 360, 7).union(L(7, (19.5, 22), (19.5, 28))).union(L(7, (44.5, 22), (44.5, 28)))))
put('Info', C(32, 32, 27).difference(C(32, 18.5, 4.6)).difference(R(27.6, 27.5, 8.8, 22, 3)))
put('Stopwatch', ring(32, 36, 23, 7).union(R(26, 3, 12, 7, 2)).union(R(29, 7, 6, 8)).union(L(6, (32, 36), (41, 26))).union(L(6.5, (50, 14), (53, 17))))
put('Search', ring(27, 27, 20, 7.5).union(L(10, (42.5, 42.5), (54, 54))))
put('Share', U([L(6.5, (17, 33), (45, 16)), L(6.5, (17, 33), (45, 49)), C(16, 32.5, 9.5), C(46, 15, 9.5), C(46, 49, 9.5)]))
put('Copy', R(6, 6, 36, 38, 6).difference(R(17, 17, 42, 44, 9)), R(22, 22, 36, 38, 6))
body = C(24, 19, 12.5).union(soft(P((2, 56), (4, 42), (14, 35), (34, 35), (44, 42), (46, 56)), 3, 0))
put('AddFriend', body.difference(C(50, 32, 15)), L(7, (50, 22), (50, 42)).union(L(7, (40, 32), (60, 32))))
put('History', turn(34, 33, 22, 120, -150, 7, 17).union(L(6.5, (34, 20), (34, 34), (43, 39))))
flag = soft(P((17, 7), (57, 7), (51, 39), (11, 39)), 2, 0)
chk = U([P((17+i*10-j*1.9, 7+j*10.7), (27+i*10-j*1.9, 7+j*10.7), (25.1+i*10-j*1.9, 17.7+j*10.7), (15.1+i*10-j*1.9, 17.7+j*10.7)) for j in range(3) for i in range(4) if (i+j) % 2])
put('Challenge', flag.difference(chk.buffer(-.2)).union(L(6.5, (17, 7), (8, 58))))
put('Ad', R(4, 9, 56, 38, 8).difference(soft(P((26, 17), (43, 28), (26, 39)), 1.5, 0)).union(L(6, (20, 56), (44, 56))))
put('Chevron', L(10, (12, 33), (32, 14), (52, 33)).union(L(10, (12, 53), (32, 34), (52, 53))))
bars = U([lean(R(22, 20, 5.5, 24)), lean(R(31, 20, 5.5, 24))])
put('Coin', ('#C9780B', C(32, 32, 29)), ('#FFC933', C(32, 30.5, 27)), ('#F2A516', ring(32, 30.5, 21, 4)), ('#B5650A', translate(lean(R(23, 21, 7, 19, 1.5)).union(lean(R(34, 21, 7, 19, 1.5))), 0, 0)))
put('Gem', ('#C3235F', soft(P((4, 24), (17, 8), (47, 8), (60, 24), (32, 58)), 1.6, 0)), ('#FF5C93', P((17, 8.4), (47, 8.4), (59, 24), (44, 24), (32, 10), (20, 24), (5, 24))), ('#FFC2D6', P((32, 10), (44, 24), (20, 24))), ('#F03C78', P((20, 24), (44, 24), (32, 57))))
put('Blueprint', ('#1D6FB8', gear(32, 33.5, 29, 8, .0)), ('#57B8FF', gear(32, 31, 28, 8, .0)), ('#1D6FB8', C(32, 31, 11.5)), ('#DDF1FF', C(32, 32, 8)))
put('MoneyBox', ('#8A4A1C', soft(P((5, 24), (59, 24), (59, 57), (5, 57)), 4, 0)), ('#E58A33', soft(P((5, 22), (14, 10), (50, 10), (59, 22), (59, 42), (5, 42)), 3, 0)), ('#8A4A1C', R(19, 20, 26, 6.5, 3)), ('#FFC933', R(25, 36, 14, 15, 3)), ('#8A4A1C', C(32, 42.5, 3)))
seal = soft(U([rotate(R(12, 7, 40, 40, 4), a, origin=(32, 27)) for a in (0, 30, 60)]), 1.5, 1)
put('Sponsor', ('#C93A12', soft(P((17, 36), (30, 42), (24, 62), (18, 55), (9, 57)), 1.5, 0).union(soft(P((47, 36), (34, 42), (40, 62), (46, 55), (55, 57)), 1.5, 0))), ('#FF7A2B', seal), (CREAM, soft(star(32, 28, 15.5, .5), 1, .5)))
put('Shop', soft(P((8, 20), (56, 20), (60, 60), (4, 60)), 4, 0).difference(arc(32, 28, 10.5, 0, 180, 5.5)).union(arc(32, 20, 11.5, 180, 360, 6)))
put('Female', ring(32, 22, 18, 7.5).union(L(7.5, (32, 40), (32, 58))).union(L(7.5, (22, 49), (42, 49))))
put('Male', ring(25, 39, 18.5, 7.5).union(L(7.5, (38, 26), (52, 12))).union(L(7.5, (38, 10), (54, 10), (54, 26))))
put('Jackpot', ('#E0461A', soft(star(32, 32, 31, .76, 10), 1, .6)), ('#FFC933', soft(star(32, 32, 25, .78, 10), 1, .6)), ('#B02C0A', soft(P((20, 16), (45, 16), (45, 23), (35, 48), (25.5, 48), (34.5, 25), (20, 25)), .8, 0)))

def key(cut, wide=0): return R(3+0, 5, 58, 54, 11).difference(cut)
up = soft(P((32, 14), (50, 33), (39, 33), (39, 49), (25, 49), (25, 33), (14, 33)), 1.3, 0)
for n, a in (('KeyUp', 0), ('KeyRight', 90), ('KeyDown', 180), ('KeyLeft', 270)): put(n, key(rotate(up, a, origin=(32, 32))))
bsp = soft(P((9, 32), (23, 17), (55, 17), (55, 47), (23, 47)), 2, 0).difference(L(5, (31, 25), (45, 39)).union(L(5, (45, 25), (31, 39))))
put('KeyBackspace', key(bsp))
put('KeyEnter', key(L(7, (48, 17), (48, 35), (22, 35), cap=1).union(tip(10, 35, 180, 17))))
put('KeySpace', key(L(7.5, (14, 28), (14, 41), (50, 41), (50, 28))))
put('KeyTab', key(L(7, (12, 32), (34, 32)).union(tip(47, 32, 0, 17)).union(L(7, (52.5, 19), (52.5, 45)))))
shf = soft(P((32, 11), (53, 32), (42, 32), (42, 51), (22, 51), (22, 32), (11, 32)), 1.3, 0)
put('KeyShift', key(shf.difference(soft(P((32, 19.5), (42, 29), (36, 29), (36, 45), (28, 45), (28, 29), (22, 29)), .8, 0))))
put('KeyCapsLock', key(soft(P((32, 10), (51, 29), (41, 29), (41, 40), (23, 40), (23, 29), (13, 29)), 1.3, 0).union(R(23, 45, 18, 7, 2))))
disc = C(32, 32, 28)
put('ButtonCross', disc.difference(L(7.5, (21, 21), (43, 43)).union(L(7.5, (43, 21), (21, 43)))))
put('ButtonSquare', disc.difference(R(17, 17, 30, 30, 3).difference(R(24, 24, 16, 16, 1))))
put('ButtonCircle', disc.difference(ring(32, 32, 17, 7)))
tri = lambda r: P(*[(32+r*math.cos(math.radians(a)), 34+r*math.sin(math.radians(a))) for a in (-90, 30, 150)])
put('ButtonTriangle', disc.difference(soft(tri(21), 1, 0).difference(tri(8.5))))
tk = soft(P((4, 16), (60, 16), (60, 48), (4, 48)), 4, 0).difference(C(4, 32, 6)).difference(C(60, 32, 6))
put('Ticket', ('#B3340F', translate(tk, 0, 2.5)), ('#FF7A2B', tk), (CREAM, soft(star(38, 32, 11.5, .5), .8, .4)), ('#B3340F', U([R(17, 20+i*7, 3.2, 4, 1) for i in range(4)])))

# ---- controls on the riding screen ------------------------------------------------------------
chev = lambda x: P((x, 10), (x+13, 10), (x+28, 32), (x+13, 54), (x, 54), (x+15, 32))
put('Gas', soft(chev(7), 1.6, 0), soft(chev(28), 1.6, 0))
put('Brake', ring(32, 32, 27, 7).difference(P((32, 32), (70, 8), (70, 56))), U([C(32+13*math.cos(a*math.pi/3), 32+13*math.sin(a*math.pi/3), 3.2) for a in range(6)]).union(C(32, 32, 6.5)), soft(P((47, 20), (60, 15), (60, 49), (47, 44)), 2.5, 0))
put('LeanBack', turn(34, 40, 23, -15, -172, 9.5, 23), C(34, 42, 8.5))
put('LeanForward', turn(30, 40, 23, -165, -8, 9.5, 23), C(30, 42, 8.5))
put('Jump', soft(P((32, 4), (54, 27), (41, 27), (41, 43), (23, 43), (23, 27), (10, 27)), 2, 0), L(8, (12, 55), (52, 55)))
put('Pause', R(12, 8, 14, 48, 4), R(38, 8, 14, 48, 4))

# ---- menu -------------------------------------------------------------------------------------
put('Star', soft(star(32, 34.5, 32, .52), 3.2, 1.5))
put('Restart', turn(32, 34, 21.5, -20, 262, 9, 23))
put('Checkpoint', soft(P((18, 7), (56, 7), (46, 22), (51, 38), (12.5, 38)), 2, 0).union(L(7, (18, 8), (9, 58))))
put('Menu', L(9, (12, 15), (52, 15)), L(9, (12, 32), (52, 32)), L(9, (12, 49), (52, 49)))
put('Gear', gear(32, 32, 29, 8, .36))
put('Plus', L(11, (32, 12), (32, 52)).union(L(11, (12, 32), (52, 32))))
bike = [ring(13.5, 43, 12.5, 5.5), ring(50.5, 43, 12.5, 5.5), soft(P((3, 20), (18, 24), (28, 24), (36, 19), (43, 20), (61, 30), (45, 29), (39, 41), (26, 41), (20, 32), (12, 28)), 1, .5).union(L(5, (33, 13), (41, 11), (50.5, 43))).union(L(5, (13.5, 43), (28, 39)))]; put('Bike', *bike)
helm = C(30, 29, 23).union(soft(P((26, 30), (58, 32), (60, 40), (52, 52), (24, 52), (10, 42)), 4, 0)).difference(soft(P((32, 23), (66, 20), (66, 36), (36, 37)), 3, 0))
put('Rider', helm, soft(P((20, 3), (62, 12), (62, 17), (34, 16)), 1, 0).difference(C(30, 29, 19)))
put('Torso', soft(P((21, 6), (43, 6), (54, 12), (63, 35), (51, 40), (48, 33), (48, 58), (16, 58), (16, 33), (13, 40), (1, 35), (10, 12)), 2.5, 0).difference(C(32, 3, 9)).difference(R(10, 38, 44, 5)))
put('Pants', soft(P((15, 5), (49, 5), (55, 59), (38, 59), (32, 27), (26, 59), (9, 59)), 2.5, 0).difference(R(8, 13.5, 48, 4.5)))
put('Levels', L(7, (9, 53), (26, 40), (35, 46), (52, 30)), C(9, 53, 6.5), soft(P((52, 2), (63, 13), (52, 31), (41, 13)), 1, 0).union(C(52, 13, 11)).difference(C(52, 13, 4.3)), soft(P((3, 38), (18, 14), (25, 24), (30, 17), (39, 31), (26, 33)), 1, 0))
put('Trophy', soft(P((16, 6), (48, 6), (46, 28), (38, 37), (26, 37), (18, 28)), 2, 0), L(6, (15, 12), (7, 12), (8, 22), (17, 27)), L(6, (49, 12), (57, 12), (56, 22), (47, 27)), R(28.5, 36, 7, 11), R(17, 46, 30, 12, 3))
two = C(23, 20, 11.5).union(soft(P((3, 55), (5, 42), (14, 35.5), (32, 35.5), (41, 42), (43, 55)), 3, 0))
put('Friends', two, C(45, 21, 9.5).difference(C(23, 20, 15)).union(soft(P((34, 33.5), (52, 34), (60, 41), (62, 54), (47, 54), (45.5, 41)), 2, 0)))
put('Events', R(6, 11, 52, 48, 8).difference(soft(star(32, 41, 14, .5), .8, .4)).difference(R(6, 22, 52, 4)), R(16, 4, 7, 13, 3), R(41, 4, 7, 13, 3))
put('Tools', rotate(R(27, 20, 10, 42, 4), 45, origin=(32, 32)).union(C(45, 19, 14)).difference(rotate(R(27.5, -8, 9, 24), 45, origin=(32, 32))))
put('Paint', R(8, 6, 44, 18, 4), L(6, (52, 13), (58, 13), (58, 32), (31, 34), (31, 42)), R(25, 40, 12, 20, 3))
put('Speed', arc(32, 40, 24, 165, 375, 8).union(C(32, 40, 6.5)).union(soft(P((29, 37), (50, 20), (35, 44)), .8, 0)))
put('Accelerate', soft(P((36, 3), (12, 36), (29, 36), (24, 61), (52, 25), (34, 25)), 1.6, 0))
put('Rotation', turn(32, 32, 22, 190, 318, 8, 18), turn(32, 32, 22, 10, 138, 8, 18), C(32, 32, 6.5))
put('Music', L(7, (23, 49), (23, 13), (51, 8), (51, 43)), scale(C(16, 49, 9), 1.1, .85), scale(C(44, 43, 9), 1.1, .85), P((23, 11), (51, 6), (51, 17), (23, 22)))
put('Sound', soft(P((5, 23), (17, 23), (33, 9), (33, 55), (17, 41), (5, 41)), 2, 0), arc(32, 32, 13, -48, 48, 6), arc(32, 32, 25, -48, 48, 6))
put('Ghost', ring(32, 20, 14, 0.01).union(U([C(32, 27, 21), R(11, 27, 42, 27)])).difference(U([C(18, 57, 6.5), C(32, 57, 6.5), C(46, 57, 6.5), C(24.5, 27, 4.6), C(39.5, 27, 4.6)])))
put('Bell', soft(P((12, 46), (16, 38), (16, 26), (22, 13), (32, 9), (42, 13), (48, 26), (48, 38), (52, 46)), 2.5, 2).union(C(32, 8, 4.5)), soft(P((24, 51), (40, 51), (36, 59), (28, 59)), 2, 0))
put('Vibration', R(20, 6, 24, 52, 6), L(6, (10, 20), (10, 44)), L(6, (54, 20), (54, 44)))
mountains = [soft(P((3, 54), (23, 20), (34, 38), (41, 28), (61, 54)), 2, 0), C(46, 14, 8)]; put('Quality', *mountains)
put('Controls', R(3, 16, 58, 33, 15).difference(U([L(5.5, (14, 32.5), (26, 32.5)), L(5.5, (20, 26.5), (20, 38.5)), C(42, 37, 3.6), C(49, 28, 3.6)])))
put('Shield', soft(P((32, 4), (56, 12), (54, 34), (32, 60), (10, 34), (8, 12)), 2.5, 0))
put('Replay', turn(32, 34, 23, -20, 262, 7, 18), soft(P((25.5, 24), (43, 34), (25.5, 44)), 1.5, 0))
put('Skip', soft(P((5, 9), (28, 32), (5, 55)), 2.5, 0), soft(P((27, 9), (50, 32), (27, 55)), 2.5, 0), R(50, 10, 9, 44, 3))
put('Goal', flag.difference(chk.buffer(-.2)).union(L(6.5, (17, 7), (8, 58))))
put('Chest', soft(P((5, 28), (5, 18), (13, 8), (51, 8), (59, 18), (59, 28)), 2, 0), R(5, 32, 54, 26, 3).difference(R(26, 30, 12, 12, 2)))
put('Customize', U([L(6, (8, 16), (56, 16)), L(6, (8, 32), (56, 32)), L(6, (8, 48), (56, 48))]).difference(U([C(42, 16, 10.5), C(20, 32, 10.5), C(38, 48, 10.5)])), C(42, 16, 7), C(20, 32, 7), C(38, 48, 7))
put('Storm', U([C(20, 25, 13), C(36, 19, 15), C(49, 28, 11), R(18, 22, 32, 17, 6)]), soft(P((35, 38), (22, 51), (31, 51), (27, 63), (43, 47), (34, 47)), .5, 0))
put('Fairy', soft(star(32, 32, 30, .34, 4), 2, 3), soft(star(52, 12, 11, .36, 4), .6, 1))
put('Flip', turn(32, 32, 22, -60, 225, 8.5, 20), C(32, 32, 7.5))
put('Pointer', soft(P((20, 6), (28, 6), (29, 27), (50, 31), (55, 38), (51, 60), (26, 60), (8, 40), (12, 35), (20, 40)), 3, 1))

put('Mail', R(4, 11, 56, 42, 7).difference(L(5.5, (10, 20), (32, 37), (54, 20), cap=2)))

# ---- challenges and missions -------------------------------------------------------------------
peak = soft(P((20, 3), (62, 12), (62, 17), (34, 16)), 1, 0)
def digit(n, x, y, s):                                # 1, 2 or 3 as a leaning figure, its middle at x, y
    paths = {1: [(-2, -6), (3, -10), (3, 10)], 2: [(-6, -6), (-2, -10), (4, -9), (6, -4), (-6, 10), (7, 10)], 3: [(-6, -10), (6, -10), (0, -2), (6, 3), (4, 9), (-3, 10), (-7, 7)]}
    return L(5.2*s, *[(x+a*s, y+b*s) for a, b in paths[n]], cap=2)
heart = soft(U([C(20.5, 23, 14.5), C(43.5, 23, 14.5), P((7.5, 30), (32, 57), (56.5, 30), (32, 16))]), 1.5, 1)
put('Heart', heart)
put('OneLife', heart.difference(digit(1, 31, 29, 1.15)))
put('Moon', soft(C(30, 33, 26).difference(C(42, 24, 21)), 1, 1), soft(star(47, 22, 12, .42, 4), .6, 1))
put('Weight', soft(P((16, 24), (48, 24), (58, 58), (6, 58)), 4, 0).difference(U([P((24, 36), (40, 36), (40, 40), (24, 40)), P((22, 46), (42, 46), (42, 50), (22, 50))])), ring(32, 15, 11.5, 6))
put('StuntRush', ring(32, 36, 24, 7).union(R(26, 3, 12, 7, 2)).union(R(29, 7, 6, 8)), L(6.5, (32, 26), (32, 46)).union(L(6.5, (22, 36), (42, 36))))
put('BigHead', translate(scale(helm, 1.02, 1.02, origin=(30, 29)), 1, -1), peak, soft(P((20, 62), (22, 54), (38, 54), (42, 62)), 1, 0))
put('FastForward', soft(P((5, 9), (33, 32), (5, 55)), 3, 0), soft(P((31, 9), (60, 32), (31, 55)), 3, 0))
put('Flame', soft(P((33, 2), (44, 16), (46, 26), (52, 20), (58, 38), (50, 55), (32, 62), (14, 55), (6, 38), (14, 22), (22, 28), (24, 14)), 2.5, 1).difference(soft(P((33, 34), (42, 46), (39, 55), (32, 57), (25, 55), (22, 46)), 2, 0)))
put('Wheelie', *[rotate(scale(p, .92, .92, origin=(13.5, 43)), -34, origin=(13.5, 43)) for p in bike], L(5, (3, 60), (61, 60)))
put('Fuel', soft(P((8, 18), (20, 6), (44, 6), (44, 14), (56, 14), (56, 58), (8, 58)), 4, 0).difference(U([R(22, 12, 17, 6, 2), L(6.5, (21, 29), (43, 49)), L(6.5, (43, 29), (21, 49))])), soft(P((48, 3), (57, 3), (57, 11), (48, 11)), 1.5, 0))
put('Wing', soft(P((4, 14), (60, 6), (54, 20), (18, 27)), 3, 0), soft(P((14, 31), (52, 24), (46, 36), (24, 42)), 3, 0), soft(P((22, 46), (44, 40), (38, 52), (28, 56)), 3, 0))
put('Unicycle', ring(32, 43, 18, 6.5), L(6, (32, 43), (32, 14)), soft(P((18, 4), (48, 7), (46, 14), (18, 13)), 2, 0), C(32, 43, 4.5))
put('BigWheels', ring(19, 41, 18, 7), ring(47, 45, 14, 6).difference(C(19, 41, 20)), L(6, (22, 16), (50, 16)).union(L(5, (19, 41), (30, 16))).union(L(5, (47, 45), (42, 16))))
put('Grounded', soft(P((32, 45), (54, 22), (41, 22), (41, 4), (23, 4), (23, 22), (10, 22)), 2, 0), L(8, (8, 56), (56, 56)))
put('Trailer', soft(P((16, 12), (60, 12), (57, 40), (13, 40)), 3, 0), L(6, (15, 37), (3, 37)).union(L(6, (3, 37), (3, 30))), ring(40, 48, 12, 5.5).union(C(40, 48, 3)))
put('Reverse', U([L(9, (20, 18), (42, 18)), arc(42, 33, 15, -90, 90, 9), L(9, (42, 48), (10, 48))]), tip(4, 18, 180, 21))
put('Shuffle', L(8, (5, 16), (17, 16), (38, 48), (48, 48), cap=2).union(tip(62, 48, 0, 17)), U([L(8, (5, 48), (17, 48), (22, 40), cap=2), L(8, (33, 23), (38, 16), (48, 16), cap=2)]).union(tip(62, 16, 0, 17)))
half = soft(P((26, 11), (26, 49), (3, 49)), 3, 0); put('Mirror', half, scale(half, -1, 1, origin=(32, 32)), L(4, (32, 8), (32, 56)))
put('Fog', *[L(7.5, *[(x0+i*2, y+3.2*math.sin(i/2.6)) for i in range(n)]) for x0, y, n in ((8, 12, 20), (16, 26, 22), (6, 40, 22), (18, 54, 18))])
put('Tilted', soft(P((4, 58), (60, 26), (60, 58)), 3, 0), ring(26, 28, 12.5, 6))
put('Danger', soft(P((32, 4), (62, 58), (2, 58)), 4, 0).difference(U([soft(P((28, 22), (36, 22), (34.5, 41), (29.5, 41)), .8, 0), C(32, 48.5, 3.8)])))
put('Resize', L(7, (40, 24), (50, 14)).union(tip(59, 5, -45, 19)), L(7, (24, 40), (14, 50)).union(tip(5, 59, 135, 19)))
flip = turn(32, 32, 24, -60, 225, 8, 19)
put('FrontFlip', scale(flip, -1, 1, origin=(32, 32)), C(32, 32, 7))
put('DoubleFlip', flip, digit(2, 32, 33, .95))
put('TripleFlip', flip, digit(3, 32, 33, .95))

# ---- shields of bronze, silver and gold, with one chevron more each time --------------------------
shield = soft(P((32, 5), (55, 12), (53, 35), (32, 60), (11, 35), (9, 12)), 3, 0)
for i, (dark, mid, light, marks) in enumerate((('#7C3E14', '#CE7A3B', '#F3B07A', [24]), ('#5F7680', '#B4C7CF', '#F1F7F9', [17, 29]), ('#B5650A', '#FFC933', '#FFEBA6', [12, 22, 32]))):
    put('Rank%d' % (i+1), (INK, shield.buffer(2.6)), (dark, shield), (mid, translate(shield.buffer(-3.4), 0, -1.2)), (light, shield.buffer(-3.4).intersection(P((10, -2), (30, -2), (20, 64), (0, 64)))),
        (dark, U([soft(P((32, y), (45, y+9), (45, y+17), (32, y+8), (19, y+17), (19, y+9)), .8, 0) for y in marks])))

write('icons.svg', icons)
