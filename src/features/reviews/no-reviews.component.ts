/*
 * Static text for an empty list of reviews, with a star above it. It has no inputs and loads
 * nothing; whoever places it decides when it appears. The host has the status role, so assistive
 * technology can announce the text without moving the focus.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';

/** Says how reviews come about. */
@Component({
  selector: 'app-no-reviews',
  standalone: false,
  template: `
    <vn-icon class="star" [name]="icons.star" />
    <b>{{ 'No reviews (yet)' | translate }}</b>
    <p>
      {{
        'Your clients can rate completed appointments and leave a review. Client’s feedback helps you to understand their overall satisfaction, improve your review ranking and encourage other visitors to book.'
          | translate
      }}
    </p>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: var(--space-8);
      max-width: 560px;
      margin: 0 auto;
      padding: var(--space-32) var(--space-16);
      text-align: center;
    }

    .star {
      --icon-size: 56px;

      color: var(--star);
    }

    b {
      font: var(--type-secondary-headline);
    }

    p {
      margin: 0;
      color: var(--muted);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'status' },
})
export class NoReviewsComponent {
  /**
   * The template can only reach members of the class, so the enum is made one.
   */
  protected readonly icons = IconsEnum;
}
