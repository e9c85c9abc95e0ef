/*
 * Defines the steps and works out their state from the records of a business. `firstSteps` is the
 * state before anything is loaded; `stepsOf` takes the steps so far and returns new ones, in which
 * a finished step opens the next. The order of the list matters to whoever looks for the first
 * step that is not done.
 */
import type { Business } from '../../../records/business/business';

export type StepType = 'account' | 'category' | 'service' | 'client' | 'working-hours' | 'appointment';

export interface Step {
  type: StepType;
  /** A translation key. */
  label: string;
  /** Done. */
  active: boolean;
  /** Waits for the step before it. */
  disabled: boolean;
}

const waiting = { active: false, disabled: true };

export const firstSteps: readonly Step[] = [
  { type: 'account', label: 'Create a business account', active: true, disabled: false },
  { type: 'category', label: 'Create your first Service Category', active: false, disabled: false },
  { type: 'service', label: 'Create your first Service', ...waiting },
  { type: 'client', label: 'Create your first Client', ...waiting },
  { type: 'working-hours', label: 'Update your Work Schedule', ...waiting },
  { type: 'appointment', label: 'Make your first appointment', ...waiting },
];

/** What the business has by now. Only missing opening hours undo a step. */
export function stepsOf({ relationships }: Business, before: readonly Step[]): Step[] {
  // Copies, so neither `firstSteps` nor the steps passed in change.
  const steps = before.map((step) => ({ ...step }));
  // The lookup relies on `before` holding a step of each type.
  const change = (type: StepType, part: Partial<Step>) =>
    Object.assign(
      steps.find((step) => step.type === type)!,
      part,
    );
  const finish = (type: StepType, next: StepType) => {
    change(type, { active: true, disabled: false });
    change(next, { disabled: false });
  };
  // From the first steps, a business with a category and two services but no clients or hours gets
  // three steps done, the account included, and the client step opened: half the progress.
  if (relationships.serviceCategories.data.length) finish('category', 'service');
  if (relationships.services.data.length) finish('service', 'client');
  if (relationships.clients.data.length) finish('client', 'working-hours');
  // Only the first location is looked at; a business without locations counts as having no hours.
  if (relationships.locations.data[0]?.relationships.workingHours.data.length) {
    finish('working-hours', 'appointment');
  } else {
    change('working-hours', { active: false });
    change('appointment', { disabled: true });
  }
  if (relationships.appointments.data.length) change('appointment', { active: true });
  return steps;
}
