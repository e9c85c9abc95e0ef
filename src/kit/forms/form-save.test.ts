/*
 * Counts how many saves really start when the first is refused.
 */
import { Logger } from '../../core/log/logger';
import { FormSave } from './form-save';

describe('the save of a form', () => {
  it('runs once however often it is asked for, and again only after it failed', async () => {
    const save = new FormSave(new Logger('sample'));
    const outcomes = [Promise.reject(new Error('refused')), Promise.resolve()];
    let sent = 0;
    const press = () => save.start(() => outcomes[sent++]!);

    press();
    // Comes while the first save runs, so it must not use up the second outcome.
    press();
    await save.running();
    press();
    await save.running();
    press();
    expect(sent).toBe(2);
  });
});
