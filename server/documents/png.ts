/*
 * Draws a grid of squares as a grayscale PNG, one byte a pixel, and assembles the file from its
 * signature and three chunks. The grid is taken to be square, since its number of rows sets both
 * width and height.
 */
import { crc32, deflateSync } from 'node:zlib';
import { Content } from '../http';

/** Pixels a module, and white modules around. */
const scale = 8;
const margin = 4;

/** A black and white picture of squares. */
export function squaresPng(squares: boolean[][]): Content {
  const side = (squares.length + 2 * margin) * scale;
  // Starts all white, with one extra byte for each line. A grid of 37 gives 360 pixels a side.
  const pixels = Buffer.alloc((side + 1) * side, 255);
  for (let y = 0; y < side; y++) {
    // Each line begins with a byte that says "as it stands".
    pixels[y * (side + 1)] = 0;
    for (let x = 0; x < side; x++) {
      // In the margin the indexes fall outside the grid, which gives undefined and leaves the
      // pixel white.
      const isBlack = squares[Math.floor(y / scale) - margin]?.[Math.floor(x / scale) - margin];
      if (isBlack) pixels[y * (side + 1) + x + 1] = 0;
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(side, 0);
  header.writeUInt32BE(side, 4);
  header[8] = 8;
  const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
  const parts = [chunk('IHDR', header), chunk('IDAT', deflateSync(pixels)), chunk('IEND', Buffer.alloc(0))];
  return new Content(Buffer.concat([signature, ...parts]), 'image/png');
}

/**
 * The checksum covers name and data but not the length.
 */
function chunk(name: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(name), data]);
  const frame = Buffer.alloc(8);
  frame.writeUInt32BE(data.length, 0);
  frame.writeUInt32BE(crc32(body), 4);
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)]);
}
