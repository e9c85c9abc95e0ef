import { inject, InjectionToken, signal, type Signal, effect } from '@angular/core';
import { environment } from '../../../core/environment/environment';

/** Where the pictures of e-mail addresses lie. Outside production nobody is asked. */
export const GRAVATAR_URL = new InjectionToken('GRAVATAR_URL', {
  factory: () => (environment.production ? 'https://gravatar.com/avatar/' : ''),
});

/** The address of the picture that somebody has published for the e-mail address; empty until it is known. */
export function gravatarOf(email: Signal<string>, width: Signal<number>): Signal<string> {
  const baseUrl = inject(GRAVATAR_URL);
  const url = signal('');
  effect((onCleanup) => {
    const [address, size] = [email().trim().toLowerCase(), width() * 2];
    url.set('');
    // Browsers offer the hash on secure pages only.
    if (!baseUrl || !address.includes('@') || !isSecureContext) return;
    let isWanted = true;
    onCleanup(() => (isWanted = false));
    // Without a picture the answer is transparent, and the initials below stay visible.
    void hash(address).then((name) => isWanted && url.set(`${baseUrl}${name}?s=${size}&d=blank`));
  });
  return url;
}

async function hash(text: string): Promise<string> {
  const bytes = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(text));
  return Array.from(new Uint8Array(bytes), (byte) => byte.toString(16).padStart(2, '0')).join('');
}
