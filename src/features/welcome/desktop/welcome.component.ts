/*
 * Offers the owner two ways on: the first steps in a dialog over this page, or sample data.
 * `leave` goes to the dashboard and is also what the callback given to `injectSampleData` calls.
 */
import { ChangeDetectionStrategy, Component, inject, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { centred, DialogOpener } from '../../../kit/dialogs/dialog-opener';
import { ModalStyleEnum } from '../../../styles/style.enums';
import { injectSampleData } from '../sample-data';
import { FormComponent } from './form.component';

/** Greets the owner of a new business, who learns the first steps or looks round with sample data. */
@Component({
  selector: 'app-desktop-welcome',
  standalone: false,
  templateUrl: './welcome.component.html',
  styleUrls: ['./welcome.component.css', '../welcome.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WelcomeComponent {
  protected readonly user = inject(CurrentSession).user;
  /**
   * Wrapped in a function, as `leave` needs `router`, which is set only further down.
   */
  protected readonly sampleData = injectSampleData(() => this.leave());
  private readonly logger = new Logger('APP-DESKTOP-WELCOME');
  private readonly router = inject(Router);
  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(Injector);

  protected getStarted(): void {
    // A dismissed dialog is expected to reject, so that is only a debug entry.
    this.dialogs
      .openDialog(FormComponent, {}, centred(undefined, ModalStyleEnum.style2), this.injector)
      .catch((reason: unknown) => this.logger.debug('dismissed', reason));
  }

  protected leave(): void {
    // Keeps the greeting in the browser's history, so Back returns to it.
    void this.router.navigate(['/dashboard']);
  }
}
