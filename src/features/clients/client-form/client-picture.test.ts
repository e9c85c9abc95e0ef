import { TestBed } from '@angular/core/testing';
import { ClientPicture } from './client-picture';

describe('the picture in the client form', () => {
  afterEach(() => vi.unstubAllGlobals());
  const open = () => {
    const picture = TestBed.configureTestingModule({ providers: [ClientPicture] }).inject(ClientPicture);
    picture.show('stored.png');
    return picture;
  };
  const file = (name: string, size = 1, type = 'image/png') => new File(['x'.repeat(size)], name, { type });

  it('is the newest choice, however long an older one takes', async () => {
    const picture = open();
    let answer!: (response: Response) => void;
    vi.stubGlobal('fetch', () => new Promise<Response>((resolve) => (answer = resolve)));
    for (const replace of [() => picture.choose(file('small.png')), () => picture.remove()]) {
      const copying = picture.copy('account.png', '/account.png', 'preview.png');
      replace();
      await picture.whenRead();
      answer(new Response('x'));
      await copying;
      expect(picture.chosen()?.name).not.toBe('account.png');
      expect(picture.url()).not.toBe('preview.png');
    }
    expect(picture.url()).toBeNull();
  });

  it('stays what it was when the file is no picture or does not come', async () => {
    const picture = open();
    picture.choose(file('list.pdf', 1, 'application/pdf'));
    await picture.whenRead();
    expect(picture.url()).toBe('stored.png');

    vi.stubGlobal('fetch', () => Promise.resolve(new Response(null, { status: 404 })));
    const copying = picture.copy('account.png', '/account.png', 'preview.png');
    expect(picture.url()).toBe('preview.png');
    await copying;
    expect([picture.url(), picture.chosen()]).toEqual(['stored.png', undefined]);
  });
});
