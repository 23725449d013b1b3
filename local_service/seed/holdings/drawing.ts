/*
 * Draws a picture pixel by pixel and packs it as a PNG without an image library. `colourAt`
 * decides the plain colour of each point, `drawing` adds grain and lays out the rows, and `block`
 * frames the parts of the file.
 */
import { crc32, deflateSync } from 'node:zlib';

const width = 640;

/** A grainy photograph of a yard from above: bays on both sides of a road. */
export function drawing(name: string): Uint8Array<ArrayBuffer> {
  // Only the length of the name counts: ten characters give a height of 380, and names of equal
  // length give the same picture.
  const height = 340 + name.length * 4;
  let grain = name.length;
  // Each row starts with one extra byte for its PNG filter; left at zero, it means "unfiltered".
  const pixels = Buffer.alloc(height * (1 + width * 3));
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      // A fixed sequence instead of `Math.random`, so the picture is the same on every run.
      grain = (grain * 75 + 74) % 65_537;
      // Darkens by 0 to 15. The lowest channel used is 21, so no value falls below zero and wraps
      // round.
      const colour = colourAt(x, y, height).map((part) => part - (grain % 16));
      pixels.set(colour, y * (1 + width * 3) + 1 + x * 3);
    }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  // Eight bits per channel, colour type 2 (RGB). The three zeros left stand for the standard
  // compression and filtering, and no interlacing.
  header.set([8, 2], 8);
  return Uint8Array.from(
    Buffer.concat([
      Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
      block('IHDR', header),
      block('IDAT', deflateSync(pixels)),
      block('IEND', Buffer.alloc(0)),
    ]),
  );
}

function colourAt(x: number, y: number, height: number) {
  const isRoad = y > 170 && y < 230;
  if (isRoad) return y > 197 && y < 203 && x % 48 < 26 ? [250, 204, 21] : [100, 116, 139];
  const isEdge = x % 80 < 6 || y < 20 || y > height - 20;
  if (isEdge) return [226, 232, 240];
  // Bays count 0 to 7 above the road and 8 to 15 below. At x = 100, y = 100 this is bay 1, which
  // is orange; the one across the road is bay 9, a multiple of three, and stays grey.
  const bay = Math.floor(x / 80) + (y > 200 ? 8 : 0);
  return bay % 3 === 0
    ? [203, 213, 225]
    : [
        [96, 165, 250],
        [251, 146, 60],
        [74, 222, 128],
      ][bay % 3]!;
}

function block(type: string, data: Buffer) {
  const body = Buffer.concat([Buffer.from(type), data]);
  const frame = Buffer.alloc(8);
  frame.writeUInt32BE(data.length, 0);
  // The checksum covers type and data, whereas the length before them counts the data alone.
  frame.writeUInt32BE(crc32(body), 4);
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)]);
}
