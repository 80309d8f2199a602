"""Writes drawings of the interface as symbols of filled paths between straight lines, which the game reads as they stand."""
import pathlib

FOLDER = pathlib.Path(__file__).parent / '../../content/ui'


def curve(start, pull, pull2, end, steps=24):
    """Points along a cubic curve, without its start."""
    for i in range(1, steps + 1):
        t = i / steps
        u = 1 - t
        yield tuple(u ** 3 * start[k] + 3 * u * u * t * pull[k] + 3 * u * t * t * pull2[k] + t ** 3 * end[k] for k in (0, 1))


def path(shape):
    parts = [part for part in getattr(shape, 'geoms', [shape]) if part.geom_type == 'Polygon']
    rings = [ring for part in parts for ring in (part.exterior, *part.interiors)]
    return ''.join('M' + 'L'.join(f'{x:.6g} {y:.6g}' for x, y in rounded(ring)) + 'Z' for ring in rings)


def rounded(ring):
    return [(round(x, 2) + 0.0, round(y, 2) + 0.0) for x, y in ring.simplify(.012).coords[:-1]]


def write(file, symbols, box='0 0 64 64', gradients=()):
    """symbols: names with their parts, each a colour and a shape. "currentColor" is the colour that the game paints them in."""
    lines = [f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="{box}">']
    for name, top, bottom in gradients:
        lines.append(f'<linearGradient id="{name}" x2="0" y2="1"><stop stop-color="{top}"/><stop offset="1" stop-color="{bottom}"/></linearGradient>')
    for name, parts in symbols.items():
        paths = (f'<path fill="{colour}" fill-rule="evenodd" d="{path(shape)}"/>' for colour, shape in parts)
        lines.append(f'<symbol id="{name}" viewBox="{box}">{"".join(paths)}</symbol>')
    (FOLDER / file).write_text('\n'.join([*lines, '</svg>', '']))
