import type { Type } from '@angular/core';
import { AppointmentsService } from './appointment';
import { AppointmentClientsService } from './appointment-client';
import { AppointmentNotificationsService } from './appointment-notification';
import { AppointmentServicesService } from './appointment-service';
import { AppointmentServiceEmployeesService } from './appointment-service-employee';
import { AppointmentStatusesService } from './appointment-status';
import { BusinessService } from './business';
import { BusinessTypesService } from './business-type';
import { CashRegistersService } from './cash-register';
import { ClientsService } from './client';
import { ClientGroupsService } from './client-group';
import { CommissionLogsService } from './commission-log';
import { CommissionPaymentsService } from './commission-payment';
import { CountriesService } from './country';
import { CurrenciesService } from './currency';
import { DiscountsService } from './discount';
import { EmployeesService } from './employee';
import type { JsonApiService } from './json-api/json-api-service';
import { LanguagesService } from './language';
import { LocationsService } from './location';
import { MarketingCampaignService } from './marketing-campaign';
import { MarketingCampaignAudiencesService } from './marketing-campaign-audience';
import { MediaService } from './media';
import { NewsService } from './news';
import { NotesService } from './note';
import { NotificationChannelsService } from './notification-channel';
import { NotificationLogsService } from './notification-log';
import { NotificationsService } from './notification';
import { NotificationTemplatesService } from './notification-template';
import { PaymentsService } from './payment';
import { PaymentCategoriesService } from './payment-category';
import { PaymentMethodsService } from './payment-method';
import { PermissionsService } from './permission';
import { ReferralSourcesService } from './referral-source';
import { ReportItemService } from './report-item';
import { ResourcesService } from './resource';
import { ReviewsService } from './review';
import { ReviewItemsService } from './review-item';
import { SalesService } from './sale';
import { SalesItemsService } from './sale-item';
import { ServicesService } from './service';
import { ServiceCategoriesService } from './service-category';
import { ServiceEmployeesService } from './service-employee';
import { ServicePricesService } from './service-price';
import { SettingsService } from './setting';
import { TaxesService } from './tax';
import { TicketsService } from './ticket';
import { TicketMessagesService } from './ticket-message';
import { UsersService } from './user';
import { UserLocationsService } from './user-location';
import { UserTokensService } from './user-token';
import { WalletsService } from './wallet';
import { WalletTransactionsService } from './wallet-transaction';
import { WorkingHoursService } from './working-hour';

/** Created before the first request: an answer gives a type's own class only once its data service exists. */
export const startServices: Type<JsonApiService>[] = [
  AppointmentClientsService,
  AppointmentNotificationsService,
  AppointmentServiceEmployeesService,
  AppointmentServicesService,
  AppointmentStatusesService,
  AppointmentsService,
  BusinessService,
  BusinessTypesService,
  CashRegistersService,
  ClientGroupsService,
  ClientsService,
  CommissionLogsService,
  CommissionPaymentsService,
  CountriesService,
  CurrenciesService,
  DiscountsService,
  EmployeesService,
  LanguagesService,
  LocationsService,
  MarketingCampaignAudiencesService,
  MarketingCampaignService,
  MediaService,
  NewsService,
  NotesService,
  NotificationChannelsService,
  NotificationLogsService,
  NotificationTemplatesService,
  NotificationsService,
  PaymentCategoriesService,
  PaymentMethodsService,
  PaymentsService,
  PermissionsService,
  ReferralSourcesService,
  ReportItemService,
  ResourcesService,
  ReviewItemsService,
  ReviewsService,
  SalesItemsService,
  SalesService,
  ServiceCategoriesService,
  ServiceEmployeesService,
  ServicePricesService,
  ServicesService,
  SettingsService,
  TaxesService,
  TicketMessagesService,
  TicketsService,
  UserLocationsService,
  UserTokensService,
  UsersService,
  WalletTransactionsService,
  WalletsService,
  WorkingHoursService,
];
