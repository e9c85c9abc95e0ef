/*
 * Edits one template in a form whose text fields depend on the channel. On init the channel's
 * fields become controls in `settings`, and only then is an existing template shown in them.
 * `fill` and `write` carry values between the form and a record, and the preview uses `write` as
 * well, on a record of its own. Meanwhile `follow` remembers the text field that was used last,
 * which is where `insert` puts a variable.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  Injector,
  model,
  signal,
  viewChildren,
  type OnInit,
} from '@angular/core';
import { FormControl, FormGroup, FormRecord } from '@angular/forms';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { centred, DialogOpener } from '../../../kit/dialogs/dialog-opener';
import { followed } from '../../../kit/forms/followed';
import { RecordForm } from '../../../kit/forms/record-form';
import { FormInputComponent } from '../../../kit/inputs/input/form-input.component';
import type { Language } from '../../../records/language';
import { NotificationChannelsService } from '../../../records/messages/notification-channel';
import {
  NotificationTemplatesService,
  type NotificationTemplate,
  type NotificationType,
  type TypeChannel,
} from '../../../records/messages/notification-template';
import { insertAtCaret } from '../shared/insert-at-caret';
import { NotificationPreviewComponent } from './notification-preview.component';
import { createControl, labelOf, templateFields, type TemplateField } from './template-fields';

/** Writes the business's own text of one kind of notification for one channel and language. */
@Component({
  selector: 'app-notification-form',
  standalone: false,
  templateUrl: './notification-form.component.html',
  styleUrl: './notification-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationFormComponent extends RecordForm<NotificationTemplate> implements OnInit {
  readonly notificationType = model.required<NotificationType>();
  readonly channel = model.required<TypeChannel>();
  /** None for a new one. */
  readonly notification = model<NotificationTemplate | null>(null);

  override readonly thing = 'template';
  protected override readonly logger = new Logger('DESKTOP NotificationFormComponent');
  protected override readonly records = inject(NotificationTemplatesService);
  /**
   * Empty until ngOnInit adds a control for each field. It has to be declared above `form`, whose
   * initialiser takes it in.
   */
  protected readonly settings = new FormRecord<FormControl<string | boolean | null>>({});
  protected override readonly form = new FormGroup({
    language: new FormControl<Language | null>(null),
    active: new FormControl(false),
    settings: this.settings,
  });
  protected readonly fields = signal<readonly TemplateField[]>([]);
  protected readonly labelOf = labelOf;
  /**
   * The state of a form is no signal, so a computed that read `form.invalid` directly would not
   * notice a change; `followed` bridges that. A running save or removal blocks as well.
   */
  protected readonly isBlocked = computed(() => followed(this.form).invalid || !!this.saving() || !!this.removing());

  private readonly channels = inject(NotificationChannelsService);
  private readonly business = inject(CurrentSession).business;
  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(Injector);
  private readonly inputs = viewChildren(FormInputComponent);
  /** The text field that had the focus last, into which variables go. */
  private lastInput?: FormInputComponent;

  ngOnInit(): void {
    this.fields.set(templateFields(this.channel().fields));
    // The controls must exist before a template is shown: patchValue skips names that have no
    // control, so the stored texts would be missing without any error.
    for (const field of this.fields()) this.settings.addControl(field.name, createControl(field));
    const template = this.notification();
    // A new template has nothing to show, and the controls keep the values they were created with.
    if (!template) return;
    this.isNew.set(false);
    this.show(template);
  }

  /** Another control takes the place of variables away when it is used. The tab key only passes it on its way to them. */
  protected follow({ target, type }: Event): void {
    // The event tells only the element. The component behind it is looked up because `insert` also
    // needs its control.
    const input = this.inputs().find(({ inputElement }) => inputElement === target);
    // Tabbing from a text across a checkbox to the variables keeps the text field, as focus alone
    // clears nothing. Ticking the checkbox sends a "change" that matches no input, so lastInput
    // becomes undefined and a variable then goes nowhere.
    if (input || type === 'change') this.lastInput = input;
  }

  /**
   * Does nothing while no text field is remembered. The caret is known to the element and the
   * value to the control, so both are handed over.
   */
  protected insert(variable: string): void {
    const field = this.lastInput?.inputElement;
    if (field) insertAtCaret(field, this.lastInput!.control, variable);
  }

  /** As it stands in the form, saved or not. */
  protected preview(): void {
    // A separate record, so that previewing leaves the edited one untouched.
    const notificationTemplate = this.records.new();
    this.write(notificationTemplate);
    const inputs = { notificationTemplate, channel: this.channel() };
    this.dialogs
      .openDialog(NotificationPreviewComponent, inputs, centred(), this.injector)
      .catch((reason: unknown) => this.logger.debug('closed', reason));
  }

  protected override fill({ attributes, relationships }: NotificationTemplate): void {
    // patchValue accepts settings that lack a field of the channel or hold one more, where
    // setValue would throw.
    this.form.patchValue({
      language: relationships.language.data ?? null,
      active: attributes.active,
      settings: attributes.settings as Record<string, string>,
    });
  }

  protected override write(template: NotificationTemplate): void {
    // The raw value also contains disabled controls, which `value` would leave out.
    const { language, active, settings } = this.form.getRawValue();
    template.fillAttributes({ notification: this.notificationType().notification, active, settings });
    // The type's channel knows only the id of the notification channel, but a relationship takes a
    // record, so one is obtained for that id.
    const channel = this.channels.partOf(String(this.channel().notification_channel_id));
    template.addRelationship(channel, 'notificationChannel');
    template.addRelationship(language, 'language');
    template.addRelationship(this.business(), 'business');
  }
}
