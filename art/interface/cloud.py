"""Draws a cloud that can't be reached."""
from canvas import Canvas

SIZE = 320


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
    offline = Canvas(SIZE, SIZE)
    cloud(offline)
    offline.save('offline')
