/*
 * Checks which picture an avatar shows as each source fails in turn, and which initials it writes
 * for a name. The helper builds the component with its inputs and a substitute picture address,
 * then hands back functions that query the element afresh, because the image changes or goes
 * between steps.
 */
import { TestBed } from '@angular/core/testing';
import { AvatarComponent } from './avatar.component';
import { GRAVATAR_URL } from './gravatar';

describe('AvatarComponent', () => {
  const show = async (inputs: Record<string, unknown>, gravatarUrl = 'https://pictures.example/') => {
    TestBed.configureTestingModule({ providers: [{ provide: GRAVATAR_URL, useValue: gravatarUrl }] });
    const fixture = TestBed.createComponent(AvatarComponent);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    return { element, picture: () => element.querySelector('img'), settled: () => fixture.whenStable() };
  };
  // The hash of "ana@example.com", whatever its capitals.
  const hash = '8e43ca37701228e74983efdbd0cff5c16b3b1e5d4e29a7c05626d4d25a018e11';

  it('falls back from the uploaded picture to that of the e-mail address, then to initials', async () => {
    // `gravatarOf` sets no address unless this global is true.
    vi.stubGlobal('isSecureContext', true);
    const { element, picture, settled } = await show({
      src: 'https://api.example/ana.png',
      gravatarId: ' Ana@Example.com ',
      name: 'Ana Todorova',
    });
    expect(picture()?.src).toBe('https://api.example/ana.png');

    picture()!.dispatchEvent(new Event('error'));
    // The address waits for an asynchronous digest, so the check repeats until the hash has
    // arrived.
    await vi.waitFor(async () => {
      await settled();
      expect(picture()?.src).toContain(`https://pictures.example/${hash}?`);
    });

    // Both addresses now count as broken, so `picture` is empty and the initials remain.
    picture()!.dispatchEvent(new Event('error'));
    await settled();
    expect(picture()).toBeNull();
    expect(element.textContent.trim()).toBe('AT');
  });

  // Runs of spaces leave no empty words, and a third word adds no letter.
  const names: [name: string | null, initials: string][] = [
    ['Мария Павлова', 'МП'],
    ['  ana  maria  todorova ', 'AM'],
    ['Bobi', 'B'],
    [null, ''],
  ];
  for (const [name, initials] of names) {
    it(`shows "${initials}" for ${name}`, async () => {
      const { element } = await show({ name });
      expect(element.textContent.trim()).toBe(initials);
    });
  }
});
