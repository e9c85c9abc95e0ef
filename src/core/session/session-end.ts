import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Tells at once, before anything else, that nobody is signed in any more. Open dialogs close then. */
@Injectable({ providedIn: 'root' })
export class SessionEnd extends Subject<void> {}
