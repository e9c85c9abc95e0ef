/*
 * Feeds `isMobile` stubbed values of window width, user agent and touch points, to show which of
 * its conditions decides.
 */
import { isMobile } from './is-mobile';

const agents = {
  windows: 'Mozilla/5.0 (Windows NT 10.0; Win64; x64)',
  macintosh: 'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)',
  android: 'Mozilla/5.0 (Linux; Android 14; SM-X910)',
};

describe('the layout rule', () => {
  afterEach(() => vi.unstubAllGlobals());

  // The default width of 1366 lies above the limit of 1200, so a row without a width is decided by
  // agent and touch points. At 1200 itself the phone layout still holds, as the comparison is
  // `<=`.
  it.each([
    { device: 'a desktop', userAgent: agents.windows, innerWidth: 1440, expected: false },
    { device: 'a narrow window', userAgent: agents.windows, innerWidth: 1200, expected: true },
    { device: 'a laptop with a touch screen', userAgent: agents.windows, maxTouchPoints: 10, expected: false },
    { device: 'a Macintosh', userAgent: agents.macintosh, expected: false },
    { device: 'an iPad, which calls itself one', userAgent: agents.macintosh, maxTouchPoints: 5, expected: true },
    { device: 'another tablet', userAgent: agents.android, maxTouchPoints: 5, expected: true },
  ])('gives $device its layout', ({ userAgent, maxTouchPoints = 0, innerWidth = 1366, expected }) => {
    vi.stubGlobal('navigator', { userAgent, maxTouchPoints });
    vi.stubGlobal('innerWidth', innerWidth);
    expect(isMobile()).toBe(expected);
  });
});
