/*
 * Shows no more than a header, with its title put through the translate pipe.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-mobile-clients-list',
  standalone: false,
  template: `<vn-mobile-header [title]="'Clients' | translate" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileClientsListComponent {}
