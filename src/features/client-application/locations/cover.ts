import type { Media } from '../../../records/media';

/** Pixels that a cover takes at most. */
const width = 450;

/** The address of the smallest picture that is wider than the cover, or of the widest there is. */
export function getSpecificSrcset(picture: Media | undefined): string | null {
  if (!picture) return null;
  const { responsive, url } = picture.attributes;
  // Pictures that are too small for other widths come with an empty list.
  if (Array.isArray(responsive)) return url;
  const widths = Object.keys(responsive ?? {})
    .map(Number)
    .sort((a, b) => a - b);
  const chosen = widths.find((candidate) => candidate > width) ?? widths.at(-1);
  return chosen === undefined ? null : responsive[chosen]!;
}
