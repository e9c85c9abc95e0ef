import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseModal } from '../../../kit/dialogs/base-modal';

/** Tells that somebody looks at the campaign before it goes out. */
@Component({
  selector: 'app-review-form',
  standalone: false,
  template: `
    <vn-mobile-modal [autoShowLoader]="false" [title]="'Campaign preview' | translate">
      <vn-mobile-modal-body>
        <div class="notice">
          <span class="badge"><vn-icon size="large" [name]="iconsEnum.time" /></span>
          <b>{{ 'Waiting for Review' | translate }}</b>
          <p>
            {{
              'Your campaign is being prepared for Review. You can edit some information while your version is waiting for review.'
                | translate
            }}
          </p>
        </div>
      </vn-mobile-modal-body>
      <vn-mobile-modal-footer>
        <vn-form-button (click)="save()">{{ 'Close' | translate }}</vn-form-button>
      </vn-mobile-modal-footer>
    </vn-mobile-modal>
  `,
  styles: `
    .notice {
      display: grid;
      justify-items: center;
      gap: var(--space-16);
      text-align: center;
    }

    .badge {
      --icon-size: 48px;

      display: grid;
      place-items: center;
      width: 96px;
      height: 96px;
      border-radius: var(--radius-full);
      background: var(--warning-soft);
      color: var(--warning-text);
    }

    p {
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReviewFormComponent extends BaseModal {}
