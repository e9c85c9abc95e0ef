/** A message as its template is written, or as the server compiles it. Which one it is shows in what it holds. */
interface Message {
  subject?: string;
  greeting?: string;
  body?: string;
  text?: string;
  title?: string;
  introLines?: string[];
  notification?: { title?: string; body?: string };
  data?: { preview?: Message | string; parts?: number };
}

/** Markup in mails, plain text elsewhere. */
export type ShownMessage =
  | { channel: 'mail'; subject?: string; greeting?: string; body?: string }
  | { channel: 'sms'; text?: string }
  | { channel: 'fcm'; title?: string; body?: string };

/** Nothing for an unknown channel. */
export function shownMessage(channel: string, message: object | string | null | undefined): ShownMessage | null {
  const written: Message = typeof message === 'object' ? (message ?? {}) : { text: message };
  const preview = written.data?.preview;
  const compiled: Message = typeof preview === 'object' ? (preview ?? {}) : { text: preview };
  switch (channel) {
    case 'mail':
      // A written template has its own subject, so the compiled one comes first here, and last for the body.
      return {
        channel,
        subject: compiled.subject || written.subject,
        greeting: compiled.greeting || written.greeting,
        body: written.body || compiled.introLines?.[0] || written.introLines?.[0],
      };
    case 'sms':
      return { channel, text: written.text || compiled.text };
    case 'fcm':
      return {
        channel,
        title: written.title || compiled.notification?.title || written.notification?.title,
        body: written.body || compiled.notification?.body || written.notification?.body,
      };
    default:
      return null;
  }
}

/** How many SMS the message takes, as far as the server has told. */
export function smsCount(channel: { parts?: number }, message: object | string | null | undefined): number {
  return (message as Message | null)?.data?.parts || channel.parts || 0;
}
