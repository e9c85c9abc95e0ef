import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Names the application until there is a page to sign in on. */
@Component({
  selector: 'app-start',
  templateUrl: './start.component.html',
  styleUrl: './start.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StartComponent {}
