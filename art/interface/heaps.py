"""Draws heaps of coins and gems, small to large, for the shop and for rewards, and a cloud that can't be reached."""
from canvas import Canvas

SIZE = 160

# Where things stand, from the back to the front: x, y, and their size.
HEAPS = {
    'small': [(0.36, 0.58, 0.26), (0.64, 0.66, 0.26)],
    'medium': [(0.5, 0.36, 0.24), (0.28, 0.58, 0.24), (0.72, 0.56, 0.24), (0.5, 0.72, 0.24)],
    'big': [(0.36, 0.28, 0.19), (0.63, 0.26, 0.19), (0.19, 0.5, 0.19), (0.5, 0.47, 0.19), (0.81, 0.5, 0.19), (0.33, 0.71, 0.19), (0.67, 0.71, 0.19), (0.5, 0.8, 0.17)],
}


def coin(heap, x, y, size):
    heap.fill(heap.disc(x, y + size * 0.16, size), '#B5650A')
    heap.fill(heap.disc(x, y, size), '#FFC933')
    heap.fill(heap.disc(x, y, size * 0.78), '#F09A1A')
    heap.fill(heap.disc(x, y + size * 0.05, size * 0.72), '#FFB627')
    for side in (-0.2, 0.2):
        heap.fill(heap.box(x + (side - 0.1) * size, y - 0.34 * size, x + (side + 0.1) * size, y + 0.4 * size), '#B5650A')


def gem(heap, x, y, size):
    def at(*points):
        return heap.polygon([(x + px * size, y + py * size) for px, py in points])
    heap.fill(at((-0.62, -0.8), (0.62, -0.8), (1.05, -0.22), (0, 1.02), (-1.05, -0.22)), '#8E1E50')
    heap.fill(at((-0.55, -0.7), (0.55, -0.7), (0.93, -0.2), (0, 0.88), (-0.93, -0.2)), '#E23A7E')
    heap.fill(at((-0.55, -0.7), (0, -0.7), (-0.4, -0.2), (-0.93, -0.2)), '#FF8DB8')
    heap.fill(at((0, -0.7), (0.55, -0.7), (0.93, -0.2), (0.4, -0.2)), '#FF6C9C')
    heap.fill(at((-0.4, -0.2), (0.4, -0.2), (0, 0.88)), '#FF6C9C')
    heap.fill(at((0, -0.7), (0.4, -0.2), (-0.4, -0.2)), '#FFC2DA')


def cloud(picture):
    def shape(grown):
        puffs = (0.3, 0.58, 0.16), (0.47, 0.44, 0.2), (0.68, 0.5, 0.16), (0.78, 0.62, 0.12)
        mask = picture.box(0.3, 0.5, 0.78, 0.74 + grown)
        for x, y, radius in puffs:
            mask |= picture.disc(x, y, radius + grown)
        return mask & (picture.y < 0.74 + grown)
    picture.fill(shape(0.035), '#17363F')
    picture.fill(shape(0), '#A9C3C8')
    picture.fill(shape(0) & (picture.y < 0.56), '#D7E4E6')
    for width, colour in ((0.14, '#17363F'), (0.075, '#F4511E')):
        picture.fill(picture.band(0.2, 0.2, 0.8, 0.8, width) & picture.disc(0.5, 0.5, 0.41 + width / 4), colour)


if __name__ == '__main__':
    for kind, draw in (('coins', coin), ('gems', gem)):
        for amount, places in HEAPS.items():
            picture = Canvas(SIZE, SIZE)
            for place in places:
                draw(picture, *place)
            picture.save(f'heaps/{kind}_{amount}')
    offline = Canvas(SIZE * 2, SIZE * 2)
    cloud(offline)
    offline.save('offline')
