const widestPhoneLayout = 1200;
const phoneOrTablet = /android|iphone|ipad|ipod|mobile|tablet|silk|kindle|playbook|blackberry|opera mini/i;

/** The layout rule: true gives the phone layout. Asked anew wherever something is chosen by layout. */
export function isMobile(): boolean {
  return window.innerWidth <= widestPhoneLayout || phoneOrTablet.test(navigator.userAgent) || isTabletLikeMac();
}

/** iPads call themselves Macintosh, but no Macintosh has a touch screen. */
function isTabletLikeMac(): boolean {
  return navigator.userAgent.includes('Macintosh') && navigator.maxTouchPoints > 1;
}
