import { ChangeDetectionStrategy, Component, input, type OnInit } from '@angular/core';
import { FormButtonComponent } from '../../basics/button/form-button.component';

/** An icon button at the left or right end of a phone header. Callers listen to the click of its own element. */
@Component({
  selector: 'vn-mobile-header-button',
  imports: [FormButtonComponent],
  template: `
    <vn-form-button shape="icon" [icon]="icon()" [badge]="badge()" [type]="buttonType()" [ariaLabel]="ariaLabel()" />
  `,
  styleUrl: './mobile-header-button.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileHeaderButtonComponent implements OnInit {
  /** A value of `IconsEnum`. */
  readonly icon = input<string>();
  readonly badge = input<number | null>();
  readonly buttonType = input<'button' | 'submit'>('button');
  /** What the button does: a translated text. */
  readonly ariaLabel = input<string>();

  /** One of the two puts the button into its part of the header; a bare attribute is enough. */
  readonly left = input<unknown>();
  readonly right = input<unknown>();

  ngOnInit(): void {
    if (this.left() === undefined && this.right() === undefined)
      throw new Error('Mobile header button position is not set! (left/right)');
  }
}
