/*
 * Lists the variables a template may name, sorted by name, each with its placeholder, a translated
 * label and its explanation in a tooltip. The parent hands in a record of names and explanations,
 * and rows turns it into what the template loops over. From there only the placeholder travels on:
 * the text button emits it through chosen, and the icon button hands it to the copier. The
 * component holds no text of its own, so putting the placeholder somewhere is up to whoever
 * listens to chosen.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TextCopier } from '../../../core/platform/text-copier';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';

/** What a template may name. A click on a variable puts it into the text, its icon copies it. */
@Component({
  selector: 'app-template-variables',
  standalone: false,
  template: `
    <ul>
      @for (variable of rows(); track variable.key) {
        <li>
          <ng-template #meaning><span [innerHTML]="variable.description"></span></ng-template>
          <button
            class="variable"
            type="button"
            container="body"
            [ngbTooltip]="meaning"
            (click)="chosen.emit(variable.placeholder)"
          >
            {{ variable.placeholder }}
          </button>
          <vn-form-button
            shape="icon"
            size="small"
            color="transparent"
            container="body"
            [icon]="icons.DesktopCopy"
            [ngbTooltip]="'Copy to clipboard' | translate"
            [ariaLabel]="('Copy to clipboard' | translate) + ' ' + variable.placeholder"
            (click)="copyVariableToClipboard(variable.placeholder)"
          />
          <span>{{ 'info_' + variable.key | translate }}</span>
        </li>
      }
    </ul>
  `,
  styleUrl: './template-variables.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TemplateVariablesComponent {
  /** By name, with markup that explains it. */
  readonly variables = input.required<Record<string, string>>();
  /** ":client_first_name" */
  readonly chosen = output<string>();

  /**
   * A template reaches only members of its class, so the enum is held here.
   */
  protected readonly icons = IconsEnum;
  /**
   * The key "client_first_name" gets the placeholder ":client_first_name". The sort works on the
   * new array from map, so the input stays as it was. Keys of a record are unique, which is why
   * the comparison needs no case for equal ones.
   */
  protected readonly rows = computed(() =>
    Object.entries(this.variables())
      .map(([key, description]) => ({ key, description, placeholder: `:${key}` }))
      .sort((one, other) => (one.key < other.key ? -1 : 1)),
  );
  private readonly copier = inject(TextCopier);

  /**
   * The outcome of copying is dropped, so the click waits for nothing and shows nothing here.
   */
  protected copyVariableToClipboard(placeholder: string): void {
    void this.copier.copy(placeholder);
  }
}
