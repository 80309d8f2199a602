"""Writes drawings of the interface as symbols of filled paths of lines and quadratic curves, which is all that the game reads."""
import math
import pathlib

from shapely.geometry import LineString, Point

TOLERANCE = 0.02
SHARPEST_BEND = 20  # degrees between two sides that may belong to one curve
FOLDER = pathlib.Path(__file__).parent / '../../content/ui'


def curve(start, pull, pull2, end, steps=24):
    """Points along a cubic curve, without its start."""
    for i in range(1, steps + 1):
        t = i / steps
        u = 1 - t
        yield tuple(u ** 3 * start[k] + 3 * u * u * t * pull[k] + 3 * u * t * t * pull2[k] + t ** 3 * end[k] for k in (0, 1))


def path(shape):
    parts = [part for part in getattr(shape, 'geoms', [shape]) if part.geom_type == 'Polygon']
    return ''.join(bend(list(ring.coords[:-1])) for part in parts for ring in (part.exterior, *part.interiors))


def bend(points):
    """Writes a closed contour with as few quadratic curves as come close enough to its points."""
    points = [p for i, p in enumerate(points) if math.dist(p, points[i - 1]) > 1e-4]
    corners = [i for i in range(len(points)) if is_corner(points, i)]
    first = corners[0] if corners else 0
    points = points[first:] + points[:first + 1]
    text, at = 'M' + write_point(points[0]), 0
    while at < len(points) - 1:
        end, pull = at + 1, None
        while end + 1 < len(points) and not is_corner(points, end):
            found = fit(points, at, end + 1)
            if not found:
                break
            end, pull = end + 1, found
        text += f'Q{write_point(pull)} {write_point(points[end])}' if pull else 'L' + write_point(points[end])
        at = end
    return text + 'Z'


def write_point(point):
    return ' '.join(f'{round(number, 2) + 0.0:.6g}' for number in point)


def way(a, b):
    length = math.dist(a, b)
    return (b[0] - a[0]) / length, (b[1] - a[1]) / length


def is_corner(points, i):
    before, after = way(points[i - 1], points[i]), way(points[i], points[(i + 1) % len(points)])
    return before[0] * after[0] + before[1] * after[1] < math.cos(math.radians(SHARPEST_BEND))


def fit(points, start, end):
    """The pull of a curve that passes by all points between two, or None. It is found from the point half way."""
    a, b = points[start], points[end]
    lengths = [0.0]
    for i in range(start, end):
        lengths.append(lengths[-1] + math.dist(points[i], points[i + 1]))
    middle = min(range(1, end - start), key=lambda i: abs(lengths[i] - lengths[-1] / 2))
    t = lengths[middle] / lengths[-1]
    m = points[start + middle]
    pull = tuple((m[k] - (1 - t) ** 2 * a[k] - t * t * b[k]) / (2 * t * (1 - t)) for k in (0, 1))
    curve_points = [tuple((1 - u) ** 2 * a[k] + 2 * u * (1 - u) * pull[k] + u * u * b[k] for k in (0, 1)) for u in (i / 32 for i in range(33))]
    line = LineString(curve_points)
    between = [tuple((points[i][k] + points[i + 1][k]) / 2 for k in (0, 1)) for i in range(start, end)]
    return pull if all(line.distance(Point(p)) < TOLERANCE for p in points[start + 1:end] + between) else None


def write(file, symbols, box='0 0 64 64', gradients=()):
    """symbols: names with their parts, each a colour and a shape. "currentColor" is the colour that the game paints them in."""
    lines = [f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="{box}">']
    for name, top, bottom in gradients:
        lines.append(f'<linearGradient id="{name}" x2="0" y2="1"><stop stop-color="{top}"/><stop offset="1" stop-color="{bottom}"/></linearGradient>')
    for name, parts in symbols.items():
        paths = (f'<path fill="{colour}" fill-rule="evenodd" d="{path(shape)}"/>' for colour, shape in parts)
        lines.append(f'<symbol id="{name}" viewBox="{box}">{"".join(paths)}</symbol>')
    (FOLDER / file).write_text('\n'.join([*lines, '</svg>', '']))
