import { HttpClient } from '@angular/common/http';
import { inject, signal } from '@angular/core';
import { from, lastValueFrom } from 'rxjs';
import { CurrentSession } from '../../core/session/current-session';
import { ask } from '../../json-api/guarding';
import { isAnswerLost } from '../../json-api/saving/lost-answer';
import { Doubt } from '../../kit/forms/doubt';
import { ConfirmedChange } from '../../kit/dialogs/confirmation/confirmed-change';
import { ServicesService } from '../../records/services/service';

/** Fills a new business with examples to try things on, once its owner has agreed. To call while a screen is created. */
export function injectSampleData(finish: () => void) {
  const http = inject(HttpClient);
  const services = inject(ServicesService);
  const business = inject(CurrentSession).business;
  const questions = inject(ConfirmedChange);
  /** For the button. */
  const importing = signal<Promise<void> | null>(null);
  const question = { title: 'Import Sample Data', label: 'Are you sure you want to import the sample data?' };
  const doubt = new Doubt();
  /** How many services there were when the answer got lost: with more than these the examples have arrived. */
  let before: number | undefined = Infinity;

  const countServices = async (business_id: string) => {
    const list = await ask(() => services.all({ remotefilter: { business_id }, page: { number: 1, size: 1 } }));
    return list && (list.meta.page?.total ?? 0);
  };
  const send = async () => {
    const { id } = business()!;
    const present = await countServices(id);
    if (present === undefined || before === undefined) await doubt.tell();
    else if (present > before) return;
    try {
      await lastValueFrom(http.post(`v1/businesses/${id}/insert-demo-data`, {}));
    } catch (err) {
      if (isAnswerLost(err)) {
        before = present;
        doubt.begin();
      }
      throw err;
    }
  };
  const generateDefaultData = () =>
    importing.set(questions.ask(() => from(send()), question).then(finish, () => undefined));
  return { importing, generateDefaultData };
}
