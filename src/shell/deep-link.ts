/** The route in a link that opened the native application: what stands after the web host's name. */
export function deepLinkPath(url: string, hostSuffix: string): string {
  const end = hostSuffix ? url.lastIndexOf(hostSuffix) : -1;
  return end < 0 ? url : url.slice(end + hostSuffix.length);
}
