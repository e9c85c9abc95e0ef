import type { HttpErrorResponse } from '@angular/common/http';

export interface ErrorMessage {
  message: string;
  title?: string;
  /** Stands behind the translated message. */
  rest?: string;
}

interface ErrorBody {
  message?: string;
  errors?: Record<string, unknown> | unknown[];
}

/** The body of a failed answer. That of a byte download comes as bytes. */
export async function readBody(err: HttpErrorResponse): Promise<ErrorBody> {
  const body = err.error as unknown;
  if (!(body instanceof Blob) && !(body instanceof ArrayBuffer)) return isObject(body) ? body : {};
  try {
    const parsed: unknown = JSON.parse(await new Response(body).text());
    return isObject(parsed) ? parsed : {};
  } catch {
    return {};
  }
}

/** What the user is told about a failed request, as translation keys. */
export function errorMessages(err: HttpErrorResponse, { message, errors }: ErrorBody): ErrorMessage[] {
  const fromServer: ErrorMessage[] = message ? [{ message }] : [];
  const fields = errors && Object.keys(errors).length ? fieldErrors(errors) : [];
  switch (err.status) {
    case 403:
      return or(fromServer, { message: 'You don’t have permission to access', title: 'Access Denied' });
    case 404:
      return [{ message: 'Resource not found or you don’t have permission to access it', title: 'Access Denied' }];
    case 400:
      return or(or(fromServer, ...fields), { message: 'unknown', title: 'API 400 Error' });
    case 413:
      return err.statusText ? [{ message: err.statusText }] : [];
    case 422:
      return or(or(fields, ...fromServer), { message: 'Data validation error!' });
    case 503:
      return [{ message: 'Try again in a few minutes.', title: 'The System is in maintenance. ' }];
    case 0:
      // A connection that fails, or over which no answer comes.
      if (err.error instanceof ProgressEvent || err.error instanceof DOMException)
        return [{ message: 'No internet connection!' }];
  }
  return err.status >= 500
    ? // The first letter is Cyrillic, as in the catalogues.
      [{ message: 'А server error has occurred. it has been reported to the support team.' }]
    : [{ message: 'Unknown error exception! (', rest: `${err.status})` }];
}

function or(messages: ErrorMessage[], ...others: ErrorMessage[]): ErrorMessage[] {
  return messages.length ? messages : others;
}

/** One message for each text; fields may bring a text, a list of texts or an error object. */
function fieldErrors(errors: Record<string, unknown> | unknown[]): ErrorMessage[] {
  return Object.values(errors)
    .flatMap((error) => {
      if (!isObject(error)) return Array.isArray(error) ? (error as unknown[]) : [error];
      return [error['detail'] || error['title']].filter(Boolean);
    })
    .map((message) => ({ message: String(message) }));
}

function isObject(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
