import { ChangeDetectionStrategy, Component, computed, effect, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { LayoutEnum } from '../../../styles/style.enums';
import { TranslatePipe } from '../../../core/texts/translator';
import { LOADED_LAYOUT } from '../../../core/platform/loaded-layout';
import { AppointmentsService } from '../../../records/appointments/appointment';
import { refreshFollowers } from '../../../kit/forms/followed';
import type { Location } from '../../../records/business/location';
import { SessionService } from '../../../session/session.service';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { DateTitleComponent } from '../../../kit/basics/stepper/date-title.component';
import { StepperComponent } from '../../../kit/basics/stepper/stepper.component';
import { FormSelectComponent } from '../../../kit/inputs/select/form-select.component';
import { MobileHeaderButtonComponent } from '../../../kit/page/mobile-page/mobile-header-button.component';
import { MobileHeaderComponent } from '../../../kit/page/mobile-page/mobile-header.component';
import { CalendarState } from '../calendar-state';
import { addDays } from '../../../core/time/plain-time';

/** Above the calendar: the shown days and the ways to others, the settings and, on desktops, the location. */
@Component({
  selector: 'app-calendar-bar',
  imports: [
    DateTitleComponent,
    FormButtonComponent,
    FormSelectComponent,
    IconComponent,
    MobileHeaderButtonComponent,
    MobileHeaderComponent,
    ReactiveFormsModule,
    StepperComponent,
    TranslatePipe,
  ],
  templateUrl: './calendar-bar.component.html',
  styleUrl: './calendar-bar.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarBarComponent {
  /** A day, or nothing for today. */
  readonly dayChosen = output<string>();
  /** The id of a location. */
  readonly locationChosen = output<string>();
  readonly settingsOpened = output();

  private readonly session = inject(SessionService);
  private readonly appointments = inject(AppointmentsService);
  protected readonly state = inject(CalendarState);
  protected readonly isMobile = inject(LOADED_LAYOUT) === LayoutEnum.mobile;
  protected readonly icons = IconsEnum;
  protected readonly booking = signal<Promise<void> | null>(null);

  /** Those where the user works. The session has them at once, also without a connection. */
  protected readonly locations = computed(() => {
    // Another business, which has others, begins with another location.
    this.state.location();
    return this.session.availableLocations().data;
  });
  protected readonly idOf = (_index: number, { id }: Location) => id;
  protected readonly form = new FormGroup({ location: new FormControl<string | null>(null) });

  constructor() {
    const { location } = this.form.controls;
    effect(() => {
      location.setValue(this.state.location()?.id ?? null, { emitEvent: false });
      refreshFollowers(location);
    });
    location.valueChanges.pipe(takeUntilDestroyed()).subscribe((id) => id && this.locationChosen.emit(id));
  }

  /** A day or a week back or on. */
  protected step(direction: 1 | -1): void {
    this.dayChosen.emit(addDays(this.state.date(), direction * this.state.days().length));
  }

  /** The calendar hears of a saved booking by itself. */
  protected book(): void {
    this.booking.set(this.appointments.openAppointmentsTypeForm());
  }
}
