/*
 * Lets the user pick employees from menus and then, after a confirmation, sends or downloads the
 * shifts of the editor's month and location. offer() builds each menu and passes the choice on as
 * an employee, or null for all. Sending needs two choices, the owner of the shifts and the
 * receiver, so one offer() is nested in the other. The work itself is left to WorkScheduleService,
 * which gets month, location and people but not the plan in the editor.
 */
import { inject, Injectable } from '@angular/core';
import { from } from 'rxjs';
import { Translator } from '../../../core/texts/translator';
import { ToastService } from '../../../core/toast/toast.service';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { ConfirmedChange } from '../../../kit/dialogs/confirmation/confirmed-change';
import type { Employee } from '../../../records/staff/employee';
import { ChoiceMenu } from '../../../kit/menus/choice-menu';
import { WorkScheduleService } from '../work-schedule.service';
import type { EmployeeHours } from './employee-hours';

/** An employee, or null for all. */
type Chosen = Employee | null;

/** Mails and prints the shifts of the month on the screen, as they are saved. */
@Injectable({ providedIn: 'root' })
export class SendMenu {
  private readonly menu = inject(ChoiceMenu);
  private readonly translator = inject(Translator);
  private readonly toasts = inject(ToastService);
  private readonly questions = inject(ConfirmedChange);
  private readonly schedules = inject(WorkScheduleService);

  /** The phone's way to both. */
  openMoreOptions(editor: EmployeeHours, click: MouseEvent): void {
    // The order of the two names has to match the order of the keys.
    const [download, send] = ['Download', 'Send'].map((title) => this.translator.translate(title));
    const choices = [
      { title: download!, icon: IconsEnum.download, action: () => this.openDownload(editor, click, 'All employees') },
      { title: send!, icon: IconsEnum.mail, action: () => this.chooseReceiver(editor, click) },
    ];
    void this.menu.open(choices, 'Options', click);
  }

  openDownload(editor: EmployeeHours, click: MouseEvent, all = 'To all employees'): void {
    // The empty third text makes the entries bare names.
    this.offer(editor, click, ['Download', all, ''], (employee) => void this.download(editor, employee));
  }

  /** Whose shifts first, then who gets them. */
  openSend(editor: EmployeeHours, click: MouseEvent): void {
    // The second menu opens from the action of the first, at the same click event. Only after both
    // choices does send() run.
    this.offer(editor, click, forWhom, (owner) =>
      this.offer(editor, click, toWhom, (receiver) => void this.send(editor, owner, receiver)),
    );
  }

  /**
   * The same two questions as in openSend(), in the opposite order: receiver first, then owner.
   * The arguments of send() keep their order.
   */
  private chooseReceiver(editor: EmployeeHours, click: MouseEvent): void {
    this.offer(editor, click, toWhom, (receiver) =>
      this.offer(editor, click, forWhom, (owner) => void this.send(editor, owner, receiver)),
    );
  }

  /** All employees or one of those shown, by the bare name where the third text is empty. */
  private offer(
    editor: EmployeeHours,
    click: MouseEvent,
    [title, all, one]: readonly [title: string, all: string, one: string],
    choose: (employee: Chosen) => void,
  ): void {
    // Taken from the resources shown, so with the editor filtered to one employee the menu holds
    // that one and the entry for all.
    const employees = editor.resources().map((employee) => ({
      title: one ? this.translator.translate(one, { employee: employee.names() }) : employee.names(),
      icon: IconsEnum.user,
      action: () => choose(employee),
    }));
    // This entry comes first and passes null, which send() hands on as a null id.
    const everybody = { title: this.translator.translate(all), icon: IconsEnum.group, action: () => choose(null) };
    void this.menu.open([everybody, ...employees], title, click);
  }

  private async send(editor: EmployeeHours, owner: Chosen, receiver: Chosen): Promise<void> {
    // Read before the question is asked, so what the user confirms is what goes out, even if the
    // editor moves on. The editor must have a location.
    const [month, location] = [editor.month(), editor.location()!.id];
    const isSent = await this.confirms(
      () => this.schedules.send(month, location, owner?.id ?? null, receiver?.id ?? null),
      { title: 'Send shifts', label: 'Are you sure you want to send these shifts?' },
    );
    // Shown only after the confirmed action has succeeded.
    if (isSent) this.toasts.success('The shifts were sent.');
  }

  private async download(editor: EmployeeHours, employee: Chosen): Promise<void> {
    const [month, location] = [editor.month(), editor.location()!.id];
    // ConfirmedChange gets an observable here too, hence from() around the result of download().
    const isSaved = await this.confirms(() => from(this.schedules.download(month, location, employee)), {
      title: 'Download shifts',
      label: 'Are you sure you want to download these shifts?',
    });
    if (isSaved) this.toasts.success('The shifts were downloaded.');
  }

  /**
   * Turns the outcome into a yes or no. Every rejection counts as false, so the callers simply
   * skip their success message.
   */
  private confirms(...question: Parameters<ConfirmedChange['ask']>): Promise<boolean> {
    return this.questions.ask(...question).then(
      () => true,
      () => false,
    );
  }
}

/** The second letters of "То" and "tо" are Cyrillic, as in the catalogues. */
const toWhom = ['То which employee', 'To all employees', 'Send tо {employee}'] as const;
/**
 * The entries stand in the order offer() unpacks them: menu title, text for all, text for one. In
 * the last, {employee} is filled with the employee's name. Standing below the class is fine, since
 * the methods read these constants only when called.
 */
const forWhom = ['For which employee', 'For all employees', 'For {employee}'] as const;
