import { Injectable } from '@angular/core';
import { filter, Subject, type Observable } from 'rxjs';
import type { AppEventsEnum } from './app-events.enum';

export interface AppEvent<Payload = unknown> {
  name: AppEventsEnum;
  /** What the publisher handed over, if anything. */
  payload?: Payload;
}

/** Carries the app events between parts that do not know each other. */
@Injectable({ providedIn: 'root' })
export class EventQueueService {
  private readonly events = new Subject<AppEvent>();

  publish(name: AppEventsEnum, payload?: unknown): void {
    this.events.next({ name, payload });
  }

  on<Payload = unknown>(names: AppEventsEnum | AppEventsEnum[]): Observable<AppEvent<Payload>> {
    const wanted = [names].flat();
    return this.events.pipe(filter((event): event is AppEvent<Payload> => wanted.includes(event.name)));
  }
}
