import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { followed } from '../../../kit/forms/followed';
import { AudienceFields, audienceFields, type AudienceField, type AudienceOption } from './audience-fields.service';
import type { RowForm } from './audience-rules';

/** One condition: what about a client, and how it has to be. */
@Component({
  selector: 'app-audience-row',
  standalone: false,
  templateUrl: './audience-row.component.html',
  styleUrl: './audience-row.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AudienceRowComponent {
  readonly row = input.required<RowForm>();
  /** Where another condition can be added. */
  readonly isLast = input(false);
  readonly added = output();
  readonly removed = output();

  protected readonly icons = IconsEnum;
  protected readonly audienceFields = audienceFields;
  private readonly fields = inject(AudienceFields);
  protected readonly field = computed(() => this.find(followed(this.row().controls.field).value));
  /** What the rule asks for stays to be seen when it was deleted since: nobody matches it any more. */
  protected readonly choices = computed(() => {
    const options = this.fields.optionsOf(this.field()?.name ?? '');
    const chosen = followed(this.row().controls.value).value;
    const isGone = options.length && chosen && !options.some(({ value }) => value === String(chosen));
    return isGone ? [...options, { title: 'Deleted', value: String(chosen) }] : options;
  });
  protected readonly nameOf = (_index: number, { name }: AudienceField): string => name;
  protected readonly valueOf = (_index: number, { value }: AudienceOption): string => value;

  /** The operator and the value of another field mean nothing for this one. */
  protected fieldChange(): void {
    const { field, operator, value } = this.row().controls;
    const chosen = this.find(field.value);
    this.fields.load(field.value);
    operator.setValue(chosen?.operators[0]?.value ?? null);
    value.setValue(chosen?.kind === 'flag' ? true : null);
  }

  private find(name: string | null): AudienceField | undefined {
    return audienceFields.find((field) => field.name === name);
  }
}
