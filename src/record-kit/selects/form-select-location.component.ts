/*
 * Offers locations in a form select, and hides the select once loading has finished with exactly
 * one option. An effect then puts that option into the form if autofill is on and the control is
 * empty. Options, visibility and the control's value are linked through signals, so the effect
 * follows later changes as well.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, untracked } from '@angular/core';
import type { Observable } from 'rxjs';
import { LocationsService, type Location } from '../../records/business/location';
import { followed } from '../../kit/forms/followed';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** The locations of the business. With only one there is nothing to choose: it fills an empty form by itself. */
@Component({
  selector: 'vn-form-select-location',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
  host: { '[hidden]': '!isVisible()' },
})
export class FormSelectLocationComponent extends RecordSelect<Location> {
  override readonly label = input<string | false>('Locations');
  override readonly defaultOptionText = input('Please select location');
  /** Only the locations where the user works. */
  readonly withPermissions = input(false);
  /** Chooses the only location, as a record, where the form holds none. */
  readonly autoFill = input(true);

  override readonly options = this.withHeldRecords();
  /**
   * Before loading ends the select is visible. After it, 0 or 2 options keep it visible and 1
   * hides it.
   */
  protected readonly isVisible = computed(() => !this.isLoaded() || this.options().length !== 1);
  private readonly service = inject(LocationsService);

  constructor() {
    super('vn-form-select-location');
    effect(() => {
      // Takes the first option, which is the sole one whenever isVisible() is false.
      const [only] = this.options();
      const { value } = followed(this.control);
      // A value already present is never overwritten. The write is untracked, so signals read
      // while setting the value do not become dependencies of this effect.
      if (!this.isVisible() && only && this.autoFill() && !value) untracked(() => this.control.setValue(only));
    });
  }

  protected override request(): Observable<Answer<Location>> {
    return this.service.all({
      remotefilter: { ...this.activeOnes(), with_permissions: this.withPermissions() ? 1 : 0 },
      page: { number: 1, size: 999 },
      ttl: 60,
      store_cache_method: 'compact',
    });
  }

  protected override labelOf({ attributes }: Location): string {
    return attributes.name;
  }
}
