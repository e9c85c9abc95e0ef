import { CommonModule } from '@angular/common';
import { NgModule } from '@angular/core';
import { FormsModule, ReactiveFormsModule } from '@angular/forms';
import { RouterModule } from '@angular/router';
import { NgbTooltipModule } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { TranslatePipe } from '../core/texts/translator';
import { DateFormatPipe, FromNowPipe, TimezoneDatePipe, UtcDatePipe } from '../core/time/date.pipes';
import { ConvertDurationPipe, IntegerPipe, TruncatePipe } from '../core/texts/text.pipes';
import { BirthdayPickerComponent } from '../kit/inputs/birthday-picker/birthday-picker.component';
import { FormCheckboxEmployeeListComponent } from './checkbox-lists/form-checkbox-employee-list.component';
import { FormCheckboxListComponent } from '../kit/inputs/checkbox/form-checkbox-list.component';
import { FormCheckboxLocationListComponent } from './checkbox-lists/form-checkbox-location-list.component';
import { FormCheckboxComponent } from '../kit/inputs/checkbox/form-checkbox.component';
import { ColorPickerComponent } from '../kit/inputs/color-picker/color-picker.component';
import { FormDatePickerCalendarComponent } from '../kit/inputs/date-picker-calendar/form-date-picker-calendar.component';
import { FormDatePickerComponent } from '../kit/inputs/date-picker/form-date-picker.component';
import { DateTimeInputComponent } from '../kit/inputs/date-time-input/date-time-input.component';
import { FormDurationComponent } from '../kit/inputs/duration/form-duration.component';
import { FormErrorsComponent } from '../kit/inputs/errors/form-errors.component';
import { FormInputComponent } from '../kit/inputs/input/form-input.component';
import { FormLabelLinkComponent } from '../kit/inputs/label/form-label-link.component';
import { FormLabelComponent } from '../kit/inputs/label/form-label.component';
import { FormPhoneNumberComponent } from './phone-number/form-phone-number.component';
import { FormRadioBoxComponent } from '../kit/inputs/radio/form-radio-box.component';
import { FormRadioListComponent } from '../kit/inputs/radio/form-radio-list.component';
import { FormRadioSlideComponent } from '../kit/inputs/radio/form-radio-slide.component';
import { FormRadioComponent } from '../kit/inputs/radio/form-radio.component';
import { RangeFormInput } from '../kit/inputs/range/range-form-input.component';
import { FormSelectComponent } from '../kit/inputs/select/form-select.component';
import { CheckboxServiceEmployeeComponent } from './checkbox-lists/checkbox-service-employee.component';
import { CheckboxServiceResourceComponent } from './checkbox-lists/checkbox-service-resource.component';
import { FormCheckboxNotificationListComponent } from './checkbox-lists/form-checkbox-notification-list.component';
import { FormCheckboxResourceListComponent } from './checkbox-lists/form-checkbox-resource-list.component';
import { FormGoogleMapPickerComponent } from './google-map-picker/form-google-map-picker.component';
import { FormPaymentMethodsRadioBoxComponent } from './payment-methods-radio-box/form-payment-methods-radio-box.component';
import { FormSearchCategoryListComponent } from './search-lists/form-search-category-list.component';
import { FormSearchClientListComponent } from './search-lists/form-search-client-list.component';
import { FormSearchListComponent } from './search-lists/form-search-list.component';
import { FormSearchLocationListComponent } from './search-lists/form-search-location-list.component';
import { FormSearchServiceListComponent } from './search-lists/form-search-service-list.component';
import { FormSearchServicePriceListComponent } from './search-lists/form-search-service-price-list.component';
import { FormSearchCategoryComponent } from './searches/category/form-search-category.component';
import { FormSearchClientComponent } from './searches/client/form-search-client.component';
import { FormSearchClientGroupComponent } from './searches/client-group/form-search-client-group.component';
import { FormSearchDiscountComponent } from './searches/discount/form-search-discount.component';
import { FormSearchInputComponent } from '../kit/inputs/search-input/form-search-input.component';
import { FormSelectAppointmentStatusComponent } from './selects/form-select-appointment-status.component';
import { FormSelectBusinessTypeComponent } from './selects/form-select-business-type.component';
import { FormSelectCashRegisterComponent } from './selects/form-select-cash-register.component';
import { FormSelectClientComponent } from './selects/form-select-client.component';
import { FormSelectClientGroupsComponent } from './selects/form-select-client-groups.component';
import { FormSelectCountryComponent } from './selects/form-select-country.component';
import { FormSelectCurrencyComponent } from './selects/form-select-currency.component';
import { FormSelectDiscountComponent } from './selects/form-select-discount.component';
import { FormSelectDurationComponent } from '../kit/inputs/select/form-select-duration.component';
import { FormSelectEmployeeComponent } from './selects/form-select-employee.component';
import { FormSelectExtraTimeComponent } from './selects/form-select-extra-time.component';
import { FormSelectGenderComponent } from '../kit/inputs/select/form-select-gender.component';
import { FormSelectLanguageComponent } from './selects/form-select-language.component';
import { FormSelectLocationComponent } from './selects/form-select-location.component';
import { FormSelectNotificationChannelComponent } from './selects/form-select-notification-channel.component';
import { FormSelectPaymentCategoriesComponent } from './selects/form-select-payment-categories.component';
import { FormSelectPaymentMethodsComponent } from './selects/form-select-payment-methods.component';
import { FormSelectReferralComponent } from './selects/form-select-referral.component';
import { FormSelectServiceCategoryComponent } from './selects/form-select-service-category.component';
import { FormSelectTaxComponent } from './selects/form-select-tax.component';
import { FormSelectTimezoneComponent } from '../kit/inputs/select/form-select-timezone.component';
import { SearchCategoryModalComponent } from './searches/category/search-category-modal.component';
import { SearchClientGroupModalComponent } from './searches/client-group/search-client-group-modal.component';
import { SearchClientModalComponent } from './searches/client/search-client-modal.component';
import { SearchDiscountModalComponent } from './searches/discount/search-discount-modal.component';
import { SearchServiceComponent } from './searches/service/search-service.component';
import { SearchServiceModalComponent } from './searches/service/search-service-modal.component';
import { FormDialogComponent } from '../kit/forms/form-dialog.component';
import { FormFooterComponent } from '../kit/forms/form-footer.component';
import { FormSwitchComponent } from '../kit/inputs/switch/form-switch.component';
import { TimePickerComponent } from '../kit/inputs/time-picker/time-picker.component';
import { ActionSheet } from '../kit/menus/action-sheet/action-sheet';
import { ActionSheetItemComponent } from '../kit/menus/action-sheet/action-sheet-item.component';
import { ActiveIndicatorComponent } from '../kit/basics/active-indicator/active-indicator.component';
import { AvatarComponent } from '../kit/basics/avatar/avatar.component';
import { FormButtonComponent } from '../kit/basics/button/form-button.component';
import { CardBodyComponent } from '../kit/basics/card/card-body.component';
import { CardHeaderComponent } from '../kit/basics/card/card-header.component';
import { CardTitleComponent } from '../kit/basics/card/card-title.component';
import { CardComponent } from '../kit/basics/card/card.component';
import { ColorDotComponent } from '../kit/basics/color-dot/color-dot.component';
import { EmailBoxComponent } from '../kit/basics/contact-link/email-box.component';
import { PhoneBoxComponent } from '../kit/basics/contact-link/phone-box.component';
import { CurrencyConverterComponent } from '../kit/basics/currency-converter/currency-converter.component';
import { AbsPipe } from '../kit/basics/currency-price/abs.pipe';
import { CurrencyPriceComponent } from '../kit/basics/currency-price/currency-price.component';
import { DesktopCardComponent } from '../kit/basics/card/desktop-card.component';
import {
  DesktopModalBodyComponent,
  DesktopModalFooterComponent,
} from '../kit/dialogs/desktop-modal/desktop-modal-slots';
import { DesktopModalComponent } from '../kit/dialogs/desktop-modal/desktop-modal.component';
import {
  MobileModalBodyComponent,
  MobileModalFooterComponent,
  MobileModalHeaderComponent,
} from '../kit/dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from '../kit/dialogs/mobile-modal/mobile-modal.component';
import { TableFilterDateComponent } from './filters/filter-cells/table-filter-date.component';
import { TableFilterEmployeeComponent } from './filters/filter-cells/table-filter-employee.component';
import { TableFilterKeywordComponent } from './filters/filter-cells/table-filter-keyword.component';
import { SelectedFiltersComponent } from './filters/selected-filters/selected-filters.component';
import { VnTableFiltersComponent } from './filters/table-filters/table-filters.component';
import { IconComponent } from '../kit/basics/icon/icon.component';
import { ActionSheetResourceAvatarComponent } from './user-box/action-sheet-resource-avatar.component';
import { MediaManagerComponent } from './media/media-manager.component';
import { MediaThumbsComponent } from './media/media-thumbs.component';
import { UserBoxComponent } from './user-box/user-box.component';
import { LoaderComponent } from '../kit/basics/loader/loader.component';
import { MessageBoxComponent } from '../kit/basics/message/message-box.component';
import { MobileContentComponent } from '../kit/page/mobile-page/mobile-content.component';
import { MobileHeaderButtonComponent } from '../kit/page/mobile-page/mobile-header-button.component';
import { MobileHeaderComponent } from '../kit/page/mobile-page/mobile-header.component';
import { NavigationTabsItemComponent } from '../kit/page/navigation-tabs/navigation-tabs-item.component';
import { NavigationTabsComponent } from '../kit/page/navigation-tabs/navigation-tabs.component';
import { NotFoundComponent } from '../kit/lists/not-found/not-found.component';
import { PopoverComponent } from '../kit/basics/popover/popover.component';
import { ProgressBarComponent } from '../kit/basics/progress-bar/progress-bar.component';
import { ReviewStarComponent } from '../kit/basics/review-stars/review-star.component';
import { ReviewStarsProgressBar } from '../kit/basics/review-stars/review-stars-progress-bar.component';
import { SeeMoreComponent } from '../kit/basics/see-more/see-more.component';
import { SlideDirective } from '../kit/basics/slider/slider.component';
import { TableMenuItemComponent } from '../kit/menus/table-menu/table-menu-item.component';
import { TableMenuComponent } from '../kit/menus/table-menu/table-menu.component';
import { PhoneRowsComponent } from '../kit/lists/phone-rows/phone-rows.component';
import { DesktopSettingsComponent } from '../kit/lists/settings-page/desktop-settings.component';
import { PhoneSettingsComponent } from '../kit/lists/settings-page/phone-settings.component';
import { MobileTableColumnComponent } from '../kit/lists/mobile-table/mobile-table-column.component';
import { MobileTableRowComponent } from '../kit/lists/mobile-table/mobile-table-row.component';
import { MobileTableSkeletonComponent } from '../kit/lists/mobile-table/mobile-table-skeleton.component';
import { MobileTableComponent } from '../kit/lists/mobile-table/mobile-table.component';
import { TableCellDirective, TableColumnComponent } from '../kit/lists/table/table-column.component';
import { LoadAgainComponent } from '../kit/lists/load-again.component';
import { VnTableComponent } from '../kit/lists/table/table.component';
import { MonthStepperComponent } from '../kit/basics/stepper/month-stepper.component';
import { TagComponent } from '../kit/basics/tag/tag.component';
import { ConfirmationService } from '../kit/dialogs/confirmation/confirmation.service';
import { FilterButtonComponent } from '../kit/filters/filter-button.component';
import { FILTER_DIALOG, FilterService } from '../kit/filters/filter.service';
import { ModalFilterComponent } from './filters/modal-filter/modal-filter.component';
import { MessageService } from '../kit/basics/message/message.service';
import { tooltipSettings } from '../kit/basics/popover/tooltip-settings';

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
  DesktopSettingsComponent,
  EmailBoxComponent,
  FilterButtonComponent,
  FormButtonComponent,
  FormCheckboxComponent,
  FormCheckboxEmployeeListComponent,
  FormCheckboxListComponent,
  FormCheckboxLocationListComponent,
  FormCheckboxNotificationListComponent,
  FormCheckboxResourceListComponent,
  FormDatePickerCalendarComponent,
  FormDatePickerComponent,
  FormDialogComponent,
  FormDurationComponent,
  FormErrorsComponent,
  FormFooterComponent,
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
  LoadAgainComponent,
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
  MonthStepperComponent,
  NavigationTabsComponent,
  NavigationTabsItemComponent,
  NotFoundComponent,
  PhoneBoxComponent,
  PhoneRowsComponent,
  PhoneSettingsComponent,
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
