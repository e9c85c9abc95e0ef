import { CommonModule } from '@angular/common';
import { NgModule } from '@angular/core';
import { FormsModule, ReactiveFormsModule } from '@angular/forms';
import { RouterModule } from '@angular/router';
import { NgbTooltipModule } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { TranslatePipe } from '../core/i18n/translator';
import { DateFormatPipe, FromNowPipe, TimezoneDatePipe, UtcDatePipe } from '../core/time/date.pipes';
import { ConvertDurationPipe, IntegerPipe, TruncatePipe } from '../core/time/text.pipes';
import { BirthdayPickerComponent } from '../forms/birthday-picker/birthday-picker.component';
import { FormCheckboxEmployeeListComponent } from '../forms/checkbox-employee-list/form-checkbox-employee-list.component';
import { FormCheckboxListComponent } from '../forms/checkbox-list/form-checkbox-list.component';
import { FormCheckboxLocationListComponent } from '../forms/checkbox-location-list/form-checkbox-location-list.component';
import { FormCheckboxComponent } from '../forms/checkbox/form-checkbox.component';
import { ColorPickerComponent } from '../forms/color-picker/color-picker.component';
import { FormDatePickerCalendarComponent } from '../forms/date-picker-calendar/form-date-picker-calendar.component';
import { FormDatePickerComponent } from '../forms/date-picker/form-date-picker.component';
import { DateTimeInputComponent } from '../forms/datetime-input/datetime-input.component';
import { FormDurationComponent } from '../forms/duration/form-duration.component';
import { FormErrorsComponent } from '../forms/errors/form-errors.component';
import { FormInputComponent } from '../forms/input/form-input.component';
import { FormLabelLinkComponent } from '../forms/label-link/form-label-link.component';
import { FormLabelComponent } from '../forms/label/form-label.component';
import { FormPhoneNumberComponent } from '../forms/phone-number/form-phone-number.component';
import { FormRadioBoxComponent } from '../forms/radio-box/form-radio-box.component';
import { FormRadioListComponent } from '../forms/radio-list/form-radio-list.component';
import { FormRadioSlideComponent } from '../forms/radio-slide/form-radio-slide.component';
import { FormRadioComponent } from '../forms/radio/form-radio.component';
import { RangeFormInput } from '../forms/range/range-form-input.component';
import { FormSelectComponent } from '../forms/select/form-select.component';
import { CheckboxServiceEmployeeComponent } from '../forms/checkbox-service-lists/checkbox-service-employee.component';
import { CheckboxServiceResourceComponent } from '../forms/checkbox-service-lists/checkbox-service-resource.component';
import { FormCheckboxNotificationListComponent } from '../forms/checkbox-service-lists/form-checkbox-notification-list.component';
import { FormCheckboxResourceListComponent } from '../forms/checkbox-resource-list/form-checkbox-resource-list.component';
import { FormGoogleMapPickerComponent } from '../forms/google-map-picker/form-google-map-picker.component';
import { FormPaymentMethodsRadioBoxComponent } from '../forms/payment-methods-radio-box/form-payment-methods-radio-box.component';
import { FormSearchCategoryListComponent } from '../forms/search-list/form-search-category-list.component';
import { FormSearchClientListComponent } from '../forms/search-list/form-search-client-list.component';
import { FormSearchListComponent } from '../forms/search-list/form-search-list.component';
import { FormSearchLocationListComponent } from '../forms/search-list/form-search-location-list.component';
import { FormSearchServiceListComponent } from '../forms/search-list/form-search-service-list.component';
import { FormSearchServicePriceListComponent } from '../forms/search-list/form-search-service-price-list.component';
import { FormSearchCategoryComponent } from '../forms/search-category/form-search-category.component';
import { FormSearchClientComponent } from '../forms/search-client/form-search-client.component';
import { FormSearchClientGroupComponent } from '../forms/search-client-group/form-search-client-group.component';
import { FormSearchDiscountComponent } from '../forms/search-discount/form-search-discount.component';
import { FormSearchInputComponent } from '../forms/search-input/form-search-input.component';
import { FormSelectAppointmentStatusComponent } from '../forms/record-select/form-select-appointment-status.component';
import { FormSelectBusinessTypeComponent } from '../forms/record-select/form-select-business-type.component';
import { FormSelectCashRegisterComponent } from '../forms/record-select/form-select-cash-register.component';
import { FormSelectClientComponent } from '../forms/record-select/form-select-client.component';
import { FormSelectClientGroupsComponent } from '../forms/record-select/form-select-client-groups.component';
import { FormSelectCountryComponent } from '../forms/record-select/form-select-country.component';
import { FormSelectCurrencyComponent } from '../forms/record-select/form-select-currency.component';
import { FormSelectDiscountComponent } from '../forms/record-select/form-select-discount.component';
import { FormSelectDurationComponent } from '../forms/record-select/form-select-duration.component';
import { FormSelectEmployeeComponent } from '../forms/record-select/form-select-employee.component';
import { FormSelectExtraTimeComponent } from '../forms/record-select/form-select-extra-time.component';
import { FormSelectGenderComponent } from '../forms/record-select/form-select-gender.component';
import { FormSelectLanguageComponent } from '../forms/record-select/form-select-language.component';
import { FormSelectLocationComponent } from '../forms/record-select/form-select-location.component';
import { FormSelectNotificationChannelComponent } from '../forms/record-select/form-select-notification-channel.component';
import { FormSelectPaymentCategoriesComponent } from '../forms/record-select/form-select-payment-categories.component';
import { FormSelectPaymentMethodsComponent } from '../forms/record-select/form-select-payment-methods.component';
import { FormSelectReferralComponent } from '../forms/record-select/form-select-referral.component';
import { FormSelectServiceCategoryComponent } from '../forms/record-select/form-select-service-category.component';
import { FormSelectTaxComponent } from '../forms/record-select/form-select-tax.component';
import { FormSelectTimezoneComponent } from '../forms/record-select/form-select-timezone.component';
import { SearchCategoryModalComponent } from '../forms/search-category/search-category-modal.component';
import { SearchClientGroupModalComponent } from '../forms/search-client-group/search-client-group-modal.component';
import { SearchClientModalComponent } from '../forms/search-client/search-client-modal.component';
import { SearchDiscountModalComponent } from '../forms/search-discount/search-discount-modal.component';
import { SearchServiceComponent } from '../forms/search-service/form-search-service.component';
import { SearchServiceModalComponent } from '../forms/search-service/search-service-modal.component';
import { FormSwitchComponent } from '../forms/switch/form-switch.component';
import { TimePickerComponent } from '../forms/time-picker/time-picker.component';
import { ActionSheet } from './action-sheet/action-sheet';
import { ActionSheetItemComponent } from './action-sheet/action-sheet-item.component';
import { ActiveIndicatorComponent } from './active-indicator/active-indicator.component';
import { AvatarComponent } from './avatar/avatar.component';
import { FormButtonComponent } from './button/form-button.component';
import { CardBodyComponent } from './card/card-body.component';
import { CardHeaderComponent } from './card/card-header.component';
import { CardTitleComponent } from './card/card-title.component';
import { CardComponent } from './card/card.component';
import { ColorDotComponent } from './color-dot/color-dot.component';
import { EmailBoxComponent } from './contact-link/email-box.component';
import { PhoneBoxComponent } from './contact-link/phone-box.component';
import { CurrencyConverterComponent } from './currency-converter/currency-converter.component';
import { AbsPipe } from './currency-price/abs.pipe';
import { CurrencyPriceComponent } from './currency-price/currency-price.component';
import { DesktopCardComponent } from './desktop-card/desktop-card.component';
import { DesktopModalBodyComponent, DesktopModalFooterComponent } from './dialogs/desktop-modal/desktop-modal-slots';
import { DesktopModalComponent } from './dialogs/desktop-modal/desktop-modal.component';
import {
  MobileModalBodyComponent,
  MobileModalFooterComponent,
  MobileModalHeaderComponent,
} from './dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from './dialogs/mobile-modal/mobile-modal.component';
import { TableFilterDateComponent } from './filters/filter-cells/table-filter-date.component';
import { TableFilterEmployeeComponent } from './filters/filter-cells/table-filter-employee.component';
import { TableFilterKeywordComponent } from './filters/filter-cells/table-filter-keyword.component';
import { SelectedFiltersComponent } from './filters/selected-filters/selected-filters.component';
import { VnTableFiltersComponent } from './filters/table-filters/table-filters.component';
import { IconComponent } from './icon/icon.component';
import { ActionSheetResourceAvatarComponent } from './action-sheet/action-sheet-resource-avatar.component';
import { MediaManagerComponent } from './media/media-manager.component';
import { MediaThumbsComponent } from './media/media-thumbs.component';
import { UserBoxComponent } from './user-box/user-box.component';
import { LoaderComponent } from './loader/loader.component';
import { MessageBoxComponent } from './message/message-box.component';
import { MobileContentComponent } from './mobile-page/mobile-content.component';
import { MobileHeaderButtonComponent } from './mobile-page/mobile-header-button.component';
import { MobileHeaderComponent } from './mobile-page/mobile-header.component';
import { NavigationTabsItemComponent } from './navigation-tabs/navigation-tabs-item.component';
import { NavigationTabsComponent } from './navigation-tabs/navigation-tabs.component';
import { NotFoundComponent } from './not-found/not-found.component';
import { PopoverComponent } from './popover/popover.component';
import { ProgressBarComponent } from './progress-bar/progress-bar.component';
import { ReviewStarComponent } from './review-stars/review-star.component';
import { ReviewStarsProgressBar } from './review-stars/review-stars-progress-bar.component';
import { SeeMoreComponent } from './see-more/see-more.component';
import { SlideDirective } from './slider/slider.component';
import { TableMenuItemComponent } from './table-menu/table-menu-item.component';
import { TableMenuComponent } from './table-menu/table-menu.component';
import { MobileTableColumnComponent } from './tables/mobile-table/mobile-table-column.component';
import { MobileTableRowComponent } from './tables/mobile-table/mobile-table-row.component';
import { MobileTableSkeletonComponent } from './tables/mobile-table/mobile-table-skeleton.component';
import { MobileTableComponent } from './tables/mobile-table/mobile-table.component';
import { TableCellDirective, TableColumnComponent } from './tables/table/table-column.component';
import { VnTableComponent } from './tables/table/table.component';
import { TagComponent } from './tag/tag.component';
import { ConfirmationService } from './confirmation/confirmation.service';
import { FILTER_DIALOG, FilterService } from './filters/filter.service';
import { ModalFilterComponent } from './filters/modal-filter/modal-filter.component';
import { MessageService } from './message/message.service';
import { tooltipSettings } from './tooltip-settings';

/** All that templates of features can place. One a line, in the order of the alphabet. */
const pieces = [
  AbsPipe,
  ActionSheet,
  ActionSheetItemComponent,
  ActionSheetResourceAvatarComponent,
  ActiveIndicatorComponent,
  AvatarComponent,
  BirthdayPickerComponent,
  CardBodyComponent,
  CardComponent,
  CardHeaderComponent,
  CardTitleComponent,
  CheckboxServiceEmployeeComponent,
  CheckboxServiceResourceComponent,
  ColorDotComponent,
  ColorPickerComponent,
  ConvertDurationPipe,
  CurrencyConverterComponent,
  CurrencyPriceComponent,
  DateFormatPipe,
  DateTimeInputComponent,
  DesktopCardComponent,
  DesktopModalBodyComponent,
  DesktopModalComponent,
  DesktopModalFooterComponent,
  EmailBoxComponent,
  FormButtonComponent,
  FormCheckboxComponent,
  FormCheckboxEmployeeListComponent,
  FormCheckboxListComponent,
  FormCheckboxLocationListComponent,
  FormCheckboxNotificationListComponent,
  FormCheckboxResourceListComponent,
  FormDatePickerCalendarComponent,
  FormDatePickerComponent,
  FormDurationComponent,
  FormErrorsComponent,
  FormGoogleMapPickerComponent,
  FormInputComponent,
  FormLabelComponent,
  FormLabelLinkComponent,
  FormPaymentMethodsRadioBoxComponent,
  FormPhoneNumberComponent,
  FormRadioBoxComponent,
  FormRadioComponent,
  FormRadioListComponent,
  FormRadioSlideComponent,
  FormSearchCategoryComponent,
  FormSearchCategoryListComponent,
  FormSearchClientComponent,
  FormSearchClientGroupComponent,
  FormSearchClientListComponent,
  FormSearchDiscountComponent,
  FormSearchInputComponent,
  FormSearchListComponent,
  FormSearchLocationListComponent,
  FormSearchServiceListComponent,
  FormSearchServicePriceListComponent,
  FormSelectAppointmentStatusComponent,
  FormSelectBusinessTypeComponent,
  FormSelectCashRegisterComponent,
  FormSelectClientComponent,
  FormSelectClientGroupsComponent,
  FormSelectComponent,
  FormSelectCountryComponent,
  FormSelectCurrencyComponent,
  FormSelectDiscountComponent,
  FormSelectDurationComponent,
  FormSelectEmployeeComponent,
  FormSelectExtraTimeComponent,
  FormSelectGenderComponent,
  FormSelectLanguageComponent,
  FormSelectLocationComponent,
  FormSelectNotificationChannelComponent,
  FormSelectPaymentCategoriesComponent,
  FormSelectPaymentMethodsComponent,
  FormSelectReferralComponent,
  FormSelectServiceCategoryComponent,
  FormSelectTaxComponent,
  FormSelectTimezoneComponent,
  FormSwitchComponent,
  FromNowPipe,
  IconComponent,
  IntegerPipe,
  LoaderComponent,
  MediaManagerComponent,
  MediaThumbsComponent,
  MessageBoxComponent,
  MobileContentComponent,
  MobileHeaderButtonComponent,
  MobileHeaderComponent,
  MobileModalBodyComponent,
  MobileModalComponent,
  MobileModalFooterComponent,
  MobileModalHeaderComponent,
  MobileTableColumnComponent,
  MobileTableComponent,
  MobileTableRowComponent,
  MobileTableSkeletonComponent,
  NavigationTabsComponent,
  NavigationTabsItemComponent,
  NotFoundComponent,
  PhoneBoxComponent,
  PopoverComponent,
  ProgressBarComponent,
  RangeFormInput,
  ReviewStarComponent,
  ReviewStarsProgressBar,
  SearchCategoryModalComponent,
  SearchClientGroupModalComponent,
  SearchClientModalComponent,
  SearchDiscountModalComponent,
  SearchServiceComponent,
  SearchServiceModalComponent,
  SeeMoreComponent,
  SelectedFiltersComponent,
  SlideDirective,
  TableCellDirective,
  TableColumnComponent,
  TableFilterDateComponent,
  TableFilterEmployeeComponent,
  TableFilterKeywordComponent,
  TableMenuComponent,
  TableMenuItemComponent,
  TagComponent,
  TimePickerComponent,
  TimezoneDatePipe,
  TranslatePipe,
  TruncatePipe,
  UserBoxComponent,
  UtcDatePipe,
  VnTableComponent,
  VnTableFiltersComponent,
];

/**
 * What every feature module imports, and only feature modules: it gives each of them filters and questions of its own.
 */
@NgModule({
  imports: pieces,
  exports: [...pieces, CommonModule, FormsModule, NgbTooltipModule, ReactiveFormsModule, RouterModule],
  providers: [
    ConfirmationService,
    FilterService,
    MessageService,
    tooltipSettings,
    { provide: FILTER_DIALOG, useValue: ModalFilterComponent },
  ],
})
export class SharedModule {}
