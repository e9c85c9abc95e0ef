/*
 * Shows the setup steps with their progress and opens the form of the one chosen. The business is
 * loaded on creation and again after a form ends; `stepsOf` works out from its records which steps
 * are done and which are open, and `progress` and `next` follow from that signal. A form that
 * rejects is taken as closed, and nothing is loaded again, except for the opening hours, whose
 * rejection is caught earlier. The loaded business is kept as well, because two of the forms need
 * its records.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, Injector, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Logger } from '../../../core/log/logger';
import { isMobile } from '../../../core/platform/is-mobile';
import { CurrentSession } from '../../../core/session/current-session';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { ProgressBarComponent } from '../../../kit/basics/progress-bar/progress-bar.component';
import { AppointmentsService } from '../../../records/appointments/appointment';
import { BusinessService, type Business } from '../../../records/business/business';
import { ClientsService } from '../../../records/clients/client';
import { ServiceCategoriesService } from '../../../records/services/service-category';
import { ServicesService } from '../../../records/services/service';
import { WorkingHoursService } from '../../../records/staff/working-hour';
import { firstSteps, stepsOf, type StepType } from './steps';

/**
 * Has to cover each relationship that `stepsOf` counts; the opening hours hang on the locations,
 * not on the business.
 */
const includes = ['services', 'clients', 'locations', 'locations.workingHours', 'appointments', 'serviceCategories'];

/** The first steps of a new business, each of which opens its form, and how many of them are done. */
@Component({
  selector: 'vn-get-started',
  imports: [FormButtonComponent, IconComponent, ProgressBarComponent, TranslatePipe],
  templateUrl: './get-started.component.html',
  styleUrl: './get-started.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GetStartedComponent {
  protected readonly icons = IconsEnum;
  protected readonly isMobile = isMobile;
  protected readonly gettingStartedContainer = signal(firstSteps);
  protected readonly progress = computed(() => {
    const steps = this.gettingStartedContainer();
    // At the start one of six is done: 1 / 6 * 100 gives 16.67, shown as 17. The number of steps
    // never changes, so there is no division by zero.
    return Math.round((steps.filter(({ active }) => active).length / steps.length) * 100);
  });
  /** The first that is still to do. */
  protected readonly next = computed(() => this.gettingStartedContainer().find((step) => !step.active));

  private readonly logger = new Logger('GetStartedComponent');
  private readonly router = inject(Router);
  private readonly session = inject(CurrentSession);
  private readonly businesses = inject(BusinessService);
  private readonly categories = inject(ServiceCategoriesService);
  private readonly services = inject(ServicesService);
  private readonly clients = inject(ClientsService);
  private readonly workingHours = inject(WorkingHoursService);
  private readonly appointments = inject(AppointmentsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  /**
   * Unset until the first answer, and then as old as the last one.
   */
  private business?: Business;

  /**
   * The key type asks for an entry per step, so a new `StepType` does not compile without one. The
   * functions also put off reading `log` and `business` until a press.
   */
  private readonly forms: Record<StepType, () => Promise<unknown>> = {
    account: () => Promise.resolve(),
    category: () => this.categories.openCategoryForm(null, true),
    // The first category, if one has been loaded, goes along to the form.
    service: () => this.services.openForm(null, null, this.business?.relationships.serviceCategories.data[0] ?? null),
    client: () => this.clients.openClientsForm(null, true),
    // What was set there counts however the dialog ended.
    'working-hours': () => this.openHours().catch(this.log),
    appointment: () => this.appointments.openAppointmentsTypeForm(),
  };

  constructor() {
    this.loadBusinessFromServer();
  }

  protected async open(type: StepType): Promise<void> {
    // Done from the start; returning here also spares a request.
    if (type === 'account') return;
    try {
      await this.forms[type]();
      this.loadBusinessFromServer();
    } catch (err) {
      this.log(err);
    }
  }

  protected complete(): void {
    // Replaces the address, so Back does not lead to the steps again.
    void this.router.navigate(['/dashboard'], { replaceUrl: true });
  }

  /** The first calendar stays closed until somebody works in the opening hours. */
  private async openHours(): Promise<void> {
    await this.workingHours.openFirstLocationHours();
    const location = this.business?.relationships.locations.data[0];
    if (!location) return;
    // Loaded only now, so the class cannot be injected as a field and is asked from the injector.
    const file = await import('../../working-hours/copy-location-working-hours.service');
    await this.injector.get(file.CopyLocationWorkingHoursService).offerFirstMonths(location.id);
  }

  private loadBusinessFromServer(): void {
    const id = this.session.business()?.id;
    if (!id) return;
    // `open` gets here outside an injection context, hence the explicit `destroyRef`, which also
    // drops an answer that comes after the component is gone.
    this.businesses
      .get(id, { include: includes, ttl: 0 })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (business) => {
          this.business = business;
          // The steps so far go in, since `stepsOf` keeps what was done before.
          this.gettingStartedContainer.update((steps) => stepsOf(business, steps));
        },
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  /** For dialogs: most often they were only closed. */
  private readonly log = (err: unknown): void => this.logger.debug('closed', err);
}
