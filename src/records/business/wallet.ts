/*
 * Models a business's wallet as a record and opens the dialog that puts money into it. One
 * permission rule answers both the public question whether a deposit may be made and the check on
 * opening the dialog, so a button shown by the first agrees with what the second lets through.
 */
import { inject, Injectable } from '@angular/core';
import { PermissionsEnum } from '../staff/permissions.enum';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import { PermissionCheck, type PermissionRule } from '../staff/permission-check';

/** Pays for a business's messages. */
export class Wallet extends BaseResource {
  /**
   * The balance may be a number or a string, so convert it before adding: `+` would join '10' and
   * 5 to '105'.
   */
  override attributes = { balance: 0 as number | string, deposits_count: 0 };
}

const createRule: PermissionRule = {
  needs: [PermissionsEnum.walletTransactionsCreate],
  refusal: 'You`re not allowed to fill wallet.',
};

/** The screen comes with it: where the feature is loaded, the dialog opens at once. */
const phoneWallet = () => import('../../features/wallet/mobile/wallet.module');

@Injectable({ providedIn: 'root' })
export class WalletsService extends BaseService<Wallet> {
  private readonly dialogs = inject(DialogOpener);
  private readonly permissions = inject(PermissionCheck);

  constructor() {
    super('wallets', Wallet);
  }

  isAllowedToCreate(): boolean {
    return this.permissions.isAllowed([createRule]);
  }

  /** Makes a deposit. */
  openForm(wallet: Wallet): Promise<void> {
    return this.dialogs.open({
      isAllowed: () => this.isAllowedToCreate(),
      modules: [phoneWallet],
      screen: () => phoneWallet().then(({ FormComponent }) => FormComponent),
      inputs: { wallet },
      options: centred('md'),
    });
  }
}
