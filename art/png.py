"""Writes a picture as a PNG file that is the same on every machine. Scripts in folders beside this file put its folder on their path."""
import struct
import zlib


def write(file, pixels):
    """Rows from the top down, each pixel with three or four bytes."""
    height, width, channels = pixels.shape
    rows = b''.join(b'\0' + row.tobytes() for row in pixels)
    parts = (b'IHDR', struct.pack('>IIBBBBB', width, height, 8, 6 if channels == 4 else 2, 0, 0, 0)), (b'IDAT', zlib.compress(rows, 9)), (b'IEND', b'')
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_bytes(b'\x89PNG\r\n\x1a\n' + b''.join(struct.pack('>I', len(data)) + kind + data + struct.pack('>I', zlib.crc32(kind + data)) for kind, data in parts))
