/*
 * Writes small PDF files by hand, from lines of text or from a grid of squares. Both exported
 * functions produce drawing instructions for each page, and pdf wraps these in numbered objects,
 * followed by the table of their positions that readers use to find them.
 */
import { Content } from '../http';
import { latin } from './latin';

/**
 * At 14 points a line, the last one stands at 790 - 51 * 14 = 76, still above the lower edge.
 */
const linesOnPage = 52;

/** A plain document of text lines, the first one larger. The built-in fonts know Latin letters only. */
export function textPdf(lines: string[]): Content {
  const pages: string[] = [];
  for (let start = 0; start < lines.length; start += linesOnPage) {
    const shown = lines.slice(start, start + linesOnPage).map((line, index) => {
      // Zero only for the first line of the whole document, not of each page.
      const size = start + index ? 10 : 16;
      // Letters are transliterated first, so that only what has no replacement turns into a
      // question mark. Brackets and backslashes are escaped because a bare one could end the PDF
      // string early.
      const text = latin(line)
        .replace(/[^\x20-\xff]/g, '?')
        .replace(/[\\()]/g, '\\$&');
      return `BT /F1 ${size} Tf 50 ${790 - index * 14} Td (${text}) Tj ET`;
    });
    pages.push(shown.join('\n'));
  }
  return pdf(pages);
}

/** Black squares on one page, such as those of a QR code. */
export function squaresPdf(squares: boolean[][]): Content {
  const side = 400 / squares.length;
  // PDF counts y from the bottom, so lower rows get smaller values.
  const drawn = squares.flatMap((row, y) =>
    row.flatMap((isBlack, x) => (isBlack ? `${97 + x * side} ${600 - y * side} ${side} ${side} re` : [])),
  );
  return pdf([`${drawn.join('\n')}\nf`]);
}

/** Puts drawing instructions for each page into a file. */
function pdf(pages: string[]): Content {
  const font = 3;
  // A page and its content take two numbers: 4 and 5, then 6 and 7.
  const pageNumber = (index: number) => font + 1 + index * 2;
  const kids = pages.map((_, index) => `${pageNumber(index)} 0 R`).join(' ');
  // The place in this list is the object's number, so the font must stay third.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Kids [${kids}] /Count ${pages.length} /MediaBox [0 0 595 842] >>`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
    ...pages.flatMap((page, index) => [
      `<< /Type /Page /Parent 2 0 R /Resources << /Font << /F1 ${font} 0 R >> >> /Contents ${pageNumber(index) + 1} 0 R >>`,
      `<< /Length ${Buffer.byteLength(page, 'latin1')} >>\nstream\n${page}\nendstream`,
    ]),
  ];
  let file = '%PDF-1.4\n';
  // Characters serve as byte offsets, which holds only while every character fits one latin1 byte.
  // Each entry must be exactly 20 bytes long.
  const places = objects.map((object, index) => {
    const place = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  const end = `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`;
  return new Content(Buffer.from(file + table + end, 'latin1'), 'application/pdf');
}
