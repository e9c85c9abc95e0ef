/** A page of this application that somebody wanted before signing in. Anything else counts as the first page. */
export function safeRedirect(wanted: string | null): string {
  return wanted && /^\/(?![/\\])/.test(wanted) ? wanted : '/';
}
