import { HttpClient } from '@angular/common/http';
import { inject, signal } from '@angular/core';
import { CurrentSession } from '../../core/session/current-session';
import { sendNow } from '../../json-api/saving/send-now';
import { ConfirmedChange } from '../../kit/dialogs/confirmation/confirmed-change';

/** Fills a new business with examples to try things on, once its owner has agreed. To call while a screen is created. */
export function injectSampleData(finish: () => void) {
  const http = inject(HttpClient);
  const business = inject(CurrentSession).business;
  const questions = inject(ConfirmedChange);
  /** For the button. */
  const importing = signal<Promise<void> | null>(null);
  const question = { title: 'Import Sample Data', label: 'Are you sure you want to import the sample data?' };
  const generateDefaultData = () =>
    importing.set(
      questions
        .ask(() => sendNow(http.post(`v1/businesses/${business()!.id}/insert-demo-data`, {})), question)
        .then(finish, () => undefined),
    );
  return { importing, generateDefaultData };
}
