import type { Type } from '@angular/core';
import { AppointmentsService } from './appointments/appointment';
import { AppointmentClientsService } from './appointments/appointment-client';
import { AppointmentNotificationsService } from './appointments/appointment-notification';
import { AppointmentServicesService } from './appointments/appointment-service';
import { AppointmentServiceEmployeesService } from './appointments/appointment-service-employee';
import { AppointmentStatusesService } from './appointments/appointment-status';
import { BusinessService } from './business/business';
import { BusinessTypesService } from './business/business-type';
import { CashRegistersService } from './sales/cash-register';
import { ClientsService } from './clients/client';
import { ClientGroupsService } from './clients/client-group';
import { CommissionLogsService } from './commissions/commission-log';
import { CommissionPaymentsService } from './commissions/commission-payment';
import { CountriesService } from './country';
import { CurrenciesService } from './currency';
import { DiscountsService } from './sales/discount';
import { EmployeesService } from './staff/employee';
import type { JsonApiService } from '../json-api/json-api-service';
import { LanguagesService } from './language';
import { LocationsService } from './business/location';
import { MarketingCampaignService } from './messages/marketing-campaign';
import { MarketingCampaignAudiencesService } from './messages/marketing-campaign-audience';
import { MediaService } from './media';
import { NewsService } from './messages/news';
import { NotesService } from './clients/note';
import { NotificationChannelsService } from './messages/notification-channel';
import { NotificationLogsService } from './messages/notification-log';
import { NotificationsService } from './messages/notification';
import { NotificationTemplatesService } from './messages/notification-template';
import { PaymentsService } from './sales/payment';
import { PaymentCategoriesService } from './sales/payment-category';
import { PaymentMethodsService } from './sales/payment-method';
import { PermissionsService } from './staff/permission';
import { ReferralSourcesService } from './clients/referral-source';
import { ReportItemService } from './sales/report-item';
import { ResourcesService } from './services/resource';
import { ReviewsService } from './clients/review';
import { ReviewItemsService } from './clients/review-item';
import { SalesService } from './sales/sale';
import { SalesItemsService } from './sales/sale-item';
import { ServicesService } from './services/service';
import { ServiceCategoriesService } from './services/service-category';
import { ServiceEmployeesService } from './services/service-employee';
import { ServicePricesService } from './services/service-price';
import { SettingsService } from './setting';
import { TaxesService } from './sales/tax';
import { TicketsService } from './support/ticket';
import { TicketMessagesService } from './support/ticket-message';
import { UsersService } from './users/user';
import { UserLocationsService } from './users/user-location';
import { UserTokensService } from './users/user-token';
import { WalletsService } from './business/wallet';
import { WalletTransactionsService } from './business/wallet-transaction';
import { WorkingHoursService } from './staff/working-hour';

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
