/*
 * Checks the preview box by what it renders, not by calling the functions that pick the message. A
 * table runs through default, compiled and written templates, and separate tests cover the number
 * of SMS and the treatment of markup. They share one helper, which renders a new component for a
 * channel and a template.
 */
import { TestBed } from '@angular/core/testing';
import { Catalogues } from '../../../core/texts/catalogues';
import { NotificationTemplatePreviewBoxComponent } from './notification-template-preview-box.component';

const markup = '<b>Come</b><script>alert(1)</script>';

describe('the preview of a message', () => {
  const show = async (channel: { name: string; parts?: number }, compiledTemplate: object | string | null) => {
    // Awaited before the component is created, so that its first rendering already finds the
    // formats.
    await TestBed.inject(Catalogues).loadFormats();
    const fixture = TestBed.createComponent(NotificationTemplatePreviewBoxComponent);
    // `channel` is a required input, and reading it unset throws, so it has to be there before the
    // first rendering.
    fixture.componentRef.setInput('channel', channel);
    fixture.componentRef.setInput('compiledTemplate', compiledTemplate);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    // Folding the whitespace makes the expected texts independent of line breaks in the template.
    // Neighbouring elements still join without a blank, hence "CompiledHello, Laura!".
    return { element, text: element.textContent.replace(/\s+/g, ' ').trim() };
  };

  // Only the first of the introLines is shown, so "Second." appears in none of the expected texts.
  const compiledMail = { subject: 'Compiled', greeting: 'Hello, Laura!', introLines: ['First.', 'Second.'] };
  const writtenMail = { subject: 'Written', greeting: 'Hello, :name!', body: 'As written.' };
  const push = (title: string, body: string) => ({ notification: { title, body } });
  // The row with "Old" fills both places of a push message and so proves that the outer title and
  // body win over those in `notification`.
  for (const [title, channel, template, expected] of [
    ['a default mail', 'mail', compiledMail, 'Subject: CompiledHello, Laura!First.'],
    ['a compiled mail', 'mail', { data: { preview: compiledMail } }, 'Subject: CompiledHello, Laura!First.'],
    ['a written mail', 'mail', writtenMail, 'Subject: WrittenHello, :name!As written.'],
    [
      'both, of which the subject is taken compiled and the body as written',
      'mail',
      { ...writtenMail, data: { preview: compiledMail } },
      'Subject: CompiledHello, Laura!As written.',
    ],
    ['a bare text', 'sms', 'See you!', 'See you!'],
    [
      'a compiled text',
      'sms',
      { data: { preview: 'See you!', parts: 3 } },
      'See you!The notification will charge 3 SMS',
    ],
    ['a written text', 'sms', { text: 'See you, :name!' }, 'See you, :name!'],
    ['an empty text', 'sms', { text: '' }, ''],
    ['a compiled push message', 'fcm', { data: { preview: push('Title', 'Body') } }, 'TitleBody'],
    ['a default push message', 'fcm', push('Title', 'Body'), 'TitleBody'],
    ['a written push message', 'fcm', { title: 'Title', body: 'Body', ...push('Old', 'Old') }, 'TitleBody'],
    ['nothing for a channel that nobody knows', 'pigeon', { text: 'See you!' }, ''],
    ['nothing yet', 'mail', null, 'Subject:'],
  ] as const) {
    it(`reads ${title}`, async () => {
      expect((await show({ name: channel }, template)).text).toBe(expected);
    });
  }

  it('takes the number of SMS from the compiled message, else from the channel', async () => {
    const sms = { name: 'sms', parts: 2 };
    expect((await show(sms, { data: { preview: 'A', parts: 1 } })).text).toContain('charge 1 SMS');
    // A bare string has no `data`, so the 2 of the channel is used.
    expect((await show(sms, 'A')).text).toContain('charge 2 SMS');
    // Zero counts as not told, and as the channel has no number either, the count is 0 and the
    // sentence about the charge is left out.
    expect((await show({ name: 'sms' }, { data: { preview: 'A', parts: 0 } })).text).toBe('A');
  });

  it('renders the markup of mails without what could do harm, and shows it as text elsewhere', async () => {
    const mail = await show({ name: 'mail' }, { subject: markup, greeting: markup, body: markup });
    // Each of the three fields comes out as "Come": the bold tag is rendered, and the script goes
    // together with its content.
    expect(mail.text).toBe('Subject: ComeComeCome');
    expect(mail.element.querySelector('.mail div > b')).not.toBeNull();
    expect(mail.element.querySelector('script')).toBeNull();
    // The text content equals the markup itself only if the tags were never parsed.
    expect((await show({ name: 'sms' }, { text: markup })).text).toBe(markup);
    expect((await show({ name: 'fcm' }, { title: markup, body: markup })).text).toBe(markup + markup);
  });
});
