/*
 * Backs the About dialog: the facts about the build and the clearing itself live in
 * `RunningBuild`, and the component adds only the state of a clearing under way.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '../../core/texts/translator';
import { TimezoneDatePipe } from '../../core/time/date.pipes';
import { FormButtonComponent } from '../../kit/basics/button/form-button.component';
import { DesktopModalBodyComponent } from '../../kit/dialogs/desktop-modal/desktop-modal-slots';
import { DesktopModalComponent } from '../../kit/dialogs/desktop-modal/desktop-modal.component';
import { RunningBuild } from './shared/running-build.service';

/** Tells which build is running, and clears what the device has kept of server and application. */
@Component({
  selector: 'app-about-application-form',
  imports: [DesktopModalBodyComponent, DesktopModalComponent, FormButtonComponent, TimezoneDatePipe, TranslatePipe],
  templateUrl: './about-application-form.component.html',
  styleUrl: './about-application-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AboutApplicationFormComponent {
  /**
   * Provided in root, so a live update version read once is still there when the dialog opens
   * again.
   */
  protected readonly build = inject(RunningBuild);
  /**
   * Null until a clearing starts.
   */
  protected readonly clearing = signal<Promise<void> | null>(null);
}
