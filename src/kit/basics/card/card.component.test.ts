/*
 * Runs cards and their headers together on one page, since a header injects the card around it and
 * acts on that card. The page holds a plain, an expandable and a flippable card, and each test
 * finds its own by id, presses the header's buttons and reads the card's text or classes.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CardHeaderComponent } from './card-header.component';
import { CardComponent } from './card.component';

@Component({
  imports: [CardComponent, CardHeaderComponent],
  template: `
    <vn-card id="plain"><vn-card-header />Body</vn-card>
    <vn-card id="expandable" [expandable]="true"><vn-card-header />Body<em CardExpansion>More</em></vn-card>
    <vn-card id="flippable" [flippable]="true">
      <vn-card-header CardFront />
      <vn-card-header CardBack />
    </vn-card>
  `,
})
class PageComponent {}

describe('CardComponent', () => {
  const open = async () => {
    const fixture = TestBed.createComponent(PageComponent);
    await fixture.whenStable();
    const card = (id: string) => (fixture.nativeElement as HTMLElement).querySelector(`#${id}`)!;
    const press = async (button: Element) => {
      (button as HTMLElement).click();
      await fixture.whenStable();
    };
    return { card, press };
  };

  it('gives its header the buttons that the card can use', async () => {
    const { card } = await open();
    // Neither `flippable` nor `expandable` is set here, so the header has nothing to offer.
    expect(card('plain').querySelectorAll('button')).toHaveLength(0);
  });

  it('opens and shuts its expansion from the header', async () => {
    const { card, press } = await open();
    const button = card('expandable').querySelector('button')!;
    // `textContent` also includes text hidden by styles, so the shut expansion must be absent from
    // the DOM.
    expect(card('expandable').textContent).not.toContain('More');
    await press(button);
    expect(card('expandable').textContent).toContain('More');
    await press(button);
    expect(card('expandable').textContent).not.toContain('More');
  });

  it('turns over from either face', async () => {
    const { card, press } = await open();
    // Both buttons are found before any turn, so the two faces exist at once, the front one first.
    const [front, back] = card('flippable').querySelectorAll('button');
    await press(front!);
    expect(card('flippable').classList).toContain('card-face-back');
    await press(back!);
    expect(card('flippable').classList).toContain('card-face-front');
  });
});
