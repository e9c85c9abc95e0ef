/**
 * A QR code of one size, 37 modules a side, which takes up to 84 bytes: two blocks of data, each with check bytes that
 * bring back what cannot be read.
 */
const side = 37;
const blocks = 2;
const dataBytes = 43;
const checkBytes = 24;

/** Middle of the small square; the three large ones stand in corners. */
const alignment = 30;

type Grid = (boolean | undefined)[][];

/** Rows of modules; true is black. */
export function qrCode(text: string): boolean[][] {
  const grid: Grid = Array.from({ length: side }, () => Array.from({ length: side }, () => undefined));
  drawFixedParts(grid);
  const isFixed = grid.map((row) => row.map((module) => module !== undefined));
  place(encode(Buffer.from(text)), grid);
  // Every second module of the data is turned round, so that no large areas of one colour arise.
  return grid.map((row, y) => row.map((module, x) => Boolean(module) !== (!isFixed[y]![x] && (x + y) % 2 === 0)));
}

/** Mode, length, text and filling, then the bytes of both blocks in turn, then their check bytes. */
function encode(text: Buffer): number[] {
  const capacity = blocks * dataBytes;
  if (text.length > capacity - 2) throw new RangeError(`The text for a QR code has ${text.length} bytes.`);
  // The mode takes half a byte, so all that follows begins in the middle of one.
  const halves = [4, ...[text.length, ...text].flatMap((byte) => [byte >> 4, byte & 15]), 0];
  const bytes: number[] = [];
  for (let index = 0; index < halves.length; index += 2) bytes.push(halves[index]! * 16 + halves[index + 1]!);
  for (let filler = 0xec; bytes.length < capacity; filler ^= 0xec ^ 0x11) bytes.push(filler);
  const parts = Array.from({ length: blocks }, (_, index) => bytes.slice(index * dataBytes, (index + 1) * dataBytes));
  return [...inTurn(parts), ...inTurn(parts.map(checkOf))];
}

const inTurn = (lists: number[][]) => lists[0]!.flatMap((_, index) => lists.map((list) => list[index]!));

/** The rest of a division by a polynomial over the field of 256 elements. */
function checkOf(data: number[]): number[] {
  const rest = Array.from({ length: checkBytes }, () => 0);
  for (const byte of data) {
    const factor = byte ^ rest.shift()!;
    rest.push(0);
    for (const [index, coefficient] of divisor.entries()) rest[index]! ^= multiply(coefficient, factor);
  }
  return rest;
}

function multiply(a: number, b: number): number {
  let product = 0;
  for (let bit = 7; bit >= 0; bit--) {
    product = (product << 1) ^ ((product >> 7) * 0x11d);
    product ^= ((b >> bit) & 1) * a;
  }
  return product;
}

const divisor = makeDivisor();

function makeDivisor(): number[] {
  const result: number[] = Array.from({ length: checkBytes }, (_, index) => Number(index === checkBytes - 1));
  let root = 1;
  for (let step = 0; step < checkBytes; step++) {
    for (let index = 0; index < checkBytes; index++) {
      result[index] = multiply(result[index]!, root) ^ (result[index + 1] ?? 0);
    }
    root = multiply(root, 2);
  }
  return result;
}

function drawFixedParts(grid: Grid): void {
  for (let place = 0; place < side; place++) grid[6]![place] = grid[place]![6] = place % 2 === 0;
  for (const [x, y] of [
    [3, 3],
    [side - 4, 3],
    [3, side - 4],
  ] as const)
    drawSquare(grid, x, y, 4);
  drawSquare(grid, alignment, alignment, 2);
  drawFormat(grid);
}

/** Rings of black and white round a black middle; the outermost ring of a large square is white. */
function drawSquare(grid: Grid, middleX: number, middleY: number, reach: number): void {
  for (let y = -reach; y <= reach; y++) {
    for (let x = -reach; x <= reach; x++) {
      const distance = Math.max(Math.abs(x), Math.abs(y));
      const row = grid[middleY + y];
      if (row && middleX + x >= 0 && middleX + x < side) {
        row[middleX + x] = reach === 2 ? distance !== 1 : distance !== 2 && distance !== 4;
      }
    }
  }
}

/** Tells readers how the code is made, twice. The fifteen bits are those of this kind of code. */
function drawFormat(grid: Grid): void {
  const format = 0x5412;
  const set = (x: number, y: number, bit: number) => (grid[y]![x] = Boolean((format >> bit) & 1));
  for (let bit = 0; bit < 15; bit++) {
    if (bit < 6) set(8, bit, bit);
    else if (bit < 8) set(8, bit + 1, bit);
    else set(bit === 8 ? 7 : 14 - bit, 8, bit);
    if (bit < 8) set(side - 1 - bit, 8, bit);
    else set(8, side - 15 + bit, bit);
  }
  grid[side - 8]![8] = true;
}

/** Bit by bit in columns of two, up and down from the right, round the parts that stand already. */
function place(bytes: number[], grid: Grid): void {
  let next = 0;
  for (let right = side - 1; right > 0; right -= 2) {
    if (right === 6) right = 5;
    const isUpward = ((right + 1) & 2) === 0;
    for (let step = 0; step < side; step++) {
      const row = grid[isUpward ? side - 1 - step : step]!;
      for (const x of [right, right - 1]) {
        if (row[x] !== undefined) continue;
        row[x] = Boolean(((bytes[next >> 3] ?? 0) >> (7 - (next & 7))) & 1);
        next++;
      }
    }
  }
}
