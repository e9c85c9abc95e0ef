/*
 * Opens the form of one business from the owner's list and takes it for ready once its email field
 * is there.
 */
import type { Screen } from '../helpers/screen';
import { dialog, row } from '../helpers/words';

export const screens: Screen[] = [
  {
    name: 'business-form',
    path: '/businesses',
    user: 'owner',
    prepare: async (page) => {
      const studio = row(page, 'Studio Varnel');
      await studio.waitFor();
      // Phones have a button for it, desktops the whole row.
      const edit = studio.locator('vn-form-button');
      // count does not wait, so the row has to be there already.
      await ((await edit.count()) ? edit : studio.getByText('Studio Varnel')).click();
      await dialog(page).locator('input[type=email]').waitFor();
    },
  },
];
