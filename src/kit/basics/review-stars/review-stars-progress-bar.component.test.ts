/*
 * Renders the rating for numbers, numeric text and unusable values, and compares the widths of the
 * golden stars.
 */
import { TestBed } from '@angular/core/testing';
import { ReviewStarsProgressBar } from './review-stars-progress-bar.component';

describe('ReviewStarsProgressBar', () => {
  // Only stars with a share above 0 have a golden part: 3.5 leaves 3.5, 2.5, 1.5, 0.5 and 0, so
  // four are listed. 7 is capped at full stars.
  const cases: [avgRating: unknown, gold: string[]][] = [
    [3.5, ['100%', '100%', '100%', '50%']],
    ['4.33', ['100%', '100%', '100%', '100%', '33%']],
    [7, ['100%', '100%', '100%', '100%', '100%']],
    [null, []],
    ['none', []],
  ];
  for (const [avgRating, gold] of cases) {
    it(`fills ${gold.length} of five stars for ${String(avgRating)}`, async () => {
      const fixture = TestBed.createComponent(ReviewStarsProgressBar);
      fixture.componentRef.setInput('avgRating', avgRating);
      await fixture.whenStable();
      const stars = (fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('.golden');
      // Rounded, since 4.33 - 4 is not exactly 0.33 in floating point.
      expect(Array.from(stars, ({ style }) => `${Math.round(parseFloat(style.width))}%`)).toEqual(gold);
    });
  }
});
