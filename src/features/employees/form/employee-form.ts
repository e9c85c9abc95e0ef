/*
 * Does the work of the employee form that does not depend on the layout. A given employee is
 * loaded by id, and `fill` spreads the answer over the fields, the linked locations and the
 * picture; `write` puts all of it back into a record. After a save, `finish` either ends with
 * `save` or first asks which permissions the employee shall have. `write` relies on what `fill`
 * left in `linked`, and the question relies on the id in the server's answer.
 */
import { computed, Directive, inject, model, signal, type OnInit } from '@angular/core';
import { CurrentSession } from '../../../core/session/current-session';
import type { JsonApiDocument, ResourceObject } from '../../../json-api/document';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import { followed } from '../../../kit/forms/followed';
import { RecordForm, type FormOutcome } from '../../../kit/forms/record-form';
import { chosenRecords } from '../../../kit/inputs/selection-row';
import { recordsIn, replaceRecords } from '../../../record-kit/searches/record-rows';
import type { Location } from '../../../records/business/location';
import { MediaService } from '../../../records/media';
import { EmployeesService, type Employee } from '../../../records/staff/employee';
import { ClientPicture } from '../../clients/shared/picture-field';
import { EmployeePermissionsFormService } from '../permissions/employee-permissions-form.service';
import { createEmployeeFields } from './employee-fields';

/**
 * `as const` keeps each name a literal type, so that it fits as a key of the form's controls.
 */
const switches = [
  {
    name: 'in_appointments',
    label: 'Appointments',
    subtext: 'When enabled this member is visible in appointments calendar',
  },
  { name: 'active', label: 'Active employee', subtext: 'When enabled this member is active' },
  {
    name: 'online_booking',
    label: 'Online booking',
    subtext: 'When enabled this member accept online bookings',
  },
] as const;

/** Creates, changes, deletes and restores an employee. Each layout has its own template around it. */
@Directive()
export abstract class EmployeeForm extends RecordForm<Employee> implements OnInit {
  /** The one to edit, of whom only the id has to be there; none for a new one. */
  readonly employee = model<Employee | null>(null);

  override readonly thing = 'employee';
  protected override readonly records = inject(EmployeesService);
  protected override readonly include = ['phoneCountry', 'locations', 'services', 'permissions', 'avatar'];
  protected readonly business = inject(CurrentSession).business;
  protected override readonly sharedLists = ['locations', 'services'];
  /**
   * Reads `business`, which has to be declared above. Without a business or a country the phone
   * country starts as null.
   */
  protected override readonly form = createEmployeeFields(this.business()?.relationships.country.data ?? null);
  /** Where the stored employee works. Some of it may be closed, and so not be listed. */
  protected readonly linked = signal<{ data: readonly Location[] }>({ data: [] });
  /** A business with one location needs no question. */
  protected readonly hasOneLocation = computed(() => followed(this.form.controls.locations).length === 1);

  protected readonly switches = switches;
  protected readonly emailHelp =
    "When you enter an email address, a new user will be automatically created who will have access to your business data. Don't forget to set his permissions!";
  /**
   * `picture` is declared further down, which works because a computed runs its function only when
   * it is read.
   */
  protected readonly pictureText = computed(() => (this.picture.chosen() ? 'uploaded new avatar' : 'Employee avatar'));

  private readonly picture = inject(ClientPicture);
  private readonly media = inject(MediaService);
  private readonly confirmation = inject(ConfirmationService);
  private readonly permissions = inject(EmployeePermissionsFormService);

  ngOnInit(): void {
    const employee = this.employee();
    // A new employee has nothing to load and keeps the starting values of the fields.
    if (employee) this.loadDataFromServer(employee.id);
  }

  protected override fill(employee: Employee): void {
    const { locations, phoneCountry, services } = employee.relationships;
    super.fill(employee);
    // Without a stored country the field keeps its value, which is at first the country of the
    // business.
    if (phoneCountry.data) this.form.controls.phone_country.setValue(phoneCountry.data);
    replaceRecords(this.form.controls.services, services.data);
    this.linked.set({ data: locations.data });
    this.picture.show(employee.getAvatarThumbUrl());
  }

  protected override async check(): Promise<void> {
    await super.check();
    // Waits for the picture too, since `writePicture` needs the content of the chosen file.
    await this.picture.whenRead();
  }

  protected override write(record: Employee): void {
    const { controls, value } = this.form;
    // An emptied field holds an empty text. Whoever has no address cannot sign in, and only null says so.
    record.fillAttributes({ ...value, last_name: value.last_name || null, email: value.email || null });
    record.addRelationship(this.business(), 'business');
    // Emptied before the chosen ones are added: otherwise a location that was unticked would stay
    // linked on a record that held it before.
    record.clearRelation('locations');
    // A closed location has no row here, so the rows alone cannot tell that the employee works
    // there. The linked ones are handed over for that reason.
    for (const location of chosenRecords(controls.locations, this.linked().data)) {
      record.addRelationship(location, 'locations');
    }
    record.clearRelation('services');
    for (const service of recordsIn(controls.services)) record.addRelationship(service, 'services');
    // An empty phone leaves the country on the record untouched; a phone without a country passes
    // null.
    if (value.phone) record.addRelationship(value.phone_country ?? null, 'phoneCountry');
    this.writePicture(record);
  }

  /** Who can sign in and may do nothing yet gets permissions first. */
  protected override async finish(outcome: FormOutcome, answer?: JsonApiDocument): Promise<void> {
    // Only a save has an answer to read. Any other outcome goes straight on to `save`.
    const saved = outcome === 'saved' ? this.readSaved(answer!) : null;
    if (saved && this.lacksPermissions(saved)) await this.askForPermissions(saved);
    else this.save();
  }

  /** What becomes of this dialog when the user leaves the permissions as they are. */
  protected leavePermissions(): void {
    this.save();
  }

  /**
   * Lays the attributes of the answer over a partial employee with the same id. Relationships are
   * not taken over, which is why `lacksPermissions` looks for the permissions in `stored`.
   */
  private readSaved({ data }: JsonApiDocument): Employee {
    const { id, attributes } = data as ResourceObject;
    const employee = this.records.partOf(id!);
    Object.assign(employee.attributes, attributes);
    return employee;
  }

  /**
   * Somebody new has nothing stored, so `hasSome` is false and an email alone makes this true,
   * unless it is the owner. With the email emptied it is false, whatever is stored.
   */
  private lacksPermissions(saved: Employee): boolean {
    const hasSome = !!this.stored()?.relationships.permissions.data.length;
    return !!saved.attributes.email && !hasSome && !this.records.isOwner(saved);
  }

  /** Rejects when the full permissions were refused: the form then stays open, and its next save asks once more. */
  private async askForPermissions(employee: Employee): Promise<void> {
    // What happens after the question is kept in `end`, and the buttons only replace it. It stays
    // `save` if all goes well, throws if the full permissions were refused, and becomes
    // `leavePermissions` if the dialog for custom ones rejects.
    let end = () => this.save();
    await this.confirmation
      .setTitle('Permissions not set')
      .setLabel(
        'This employee doesn’t have any access set.<br><span class="ty-paragraph-regular">What permissions do you want to set?</span>',
      )
      .setConfirmButtonLabel('Full')
      .setCloseButtonLabel('Custom')
      .setConfirmButtonEvent(() =>
        this.records.saveFullEmployeePermissions(employee).catch((err: unknown) => {
          end = () => {
            throw err;
          };
        }),
      )
      .setCloseButtonEvent(() =>
        this.permissions.open(employee).catch(() => {
          end = () => this.leavePermissions();
        }),
      )
      .open()
      .catch(() => undefined);
    // Called outside the chain above, whose last `catch` would swallow the error of a refusal.
    // Only from here does it reject the whole method.
    end();
  }

  /**
   * Null and undefined differ here: null takes the avatar away, undefined leaves it as it is, and
   * a picture becomes a new media record that is linked as the avatar.
   */
  private writePicture(record: Employee): void {
    const picture = this.picture.chosen();
    if (picture === null) record.clearRelation('avatar');
    if (!picture) return;
    const avatar = this.media.new();
    avatar.fillAttributes({
      file_content: picture.content,
      file_name: picture.name,
      collection_name: 'avatar',
      business_id: this.business()!.id,
    });
    record.addCustomRelationship(avatar, 'avatar');
  }
}
