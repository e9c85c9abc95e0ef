import { NgModule } from '@angular/core';
import { SharedModule } from '../../record-kit/shared.module';
import { DocumentButtonComponent } from './document-button.component';
import { WalletComponent } from './shared/wallet.component';
import { WalletLinksComponent } from './wallet-links.component';

/** What the pages of both layouts place. */
@NgModule({
  imports: [SharedModule, WalletComponent],
  declarations: [DocumentButtonComponent, WalletLinksComponent],
  exports: [DocumentButtonComponent, WalletComponent, WalletLinksComponent],
})
export class WalletPiecesModule {}
