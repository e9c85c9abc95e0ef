/** For the profiles of other people too. */
export { DetailCardComponent, DetailComponent } from '../profile/mobile/detail-card.component';
