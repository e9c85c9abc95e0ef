/*
 * Offers the active locations of the session's business as rows to tick. The base class loads
 * them, keeps the ticks and knows what to save, while this class says what to ask for and how a
 * row is named.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { TranslatePipe } from '../../core/texts/translator';
import { LocationsService, type Location } from '../../records/business/location';
import { FormCheckboxListComponent } from '../../kit/inputs/checkbox/form-checkbox-list.component';
import { LoadedCheckboxList, type RecordList } from './loaded-checkbox-list';

/** The active locations of the business. */
@Component({
  selector: 'vn-form-checkbox-location-list',
  imports: [FormCheckboxListComponent, TranslatePipe],
  template: `<vn-form-checkbox-list
    [class]="classes()"
    [title]="title()"
    [label]="label()"
    [notFound]="notFound() | translate"
    [isAnswered]="isAnswered()"
  />`,
  styleUrl: './single-choice.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormCheckboxLocationListComponent extends LoadedCheckboxList<Location> {
  readonly label = input('Locations');
  readonly notFound = input('No locations Found');
  readonly title = input<string>();
  readonly classes = input('');
  readonly selectedResources = input<RecordList<Location>>({ data: [] });

  /**
   * This has to stand below the input it refers to, since fields are set in order. The base
   * constructor has finished by then, which does no harm: its effect reads the field only when it
   * runs later.
   */
  protected override readonly selected = this.selectedResources;
  private readonly locations = inject(LocationsService);

  constructor() {
    super('vn-form-checkbox-location-list');
  }

  protected override request(business_id: string): Observable<RecordList<Location>> {
    // Everything is asked for as one page, so a location beyond the 9999th would get no row.
    return this.locations.all({
      remotefilter: { active: 1, business_id },
      fields: { locations: ['name'] },
      page: { number: 1, size: 9999 },
    });
  }

  protected override getName(location: Location): string {
    return location.attributes.name;
  }
}
