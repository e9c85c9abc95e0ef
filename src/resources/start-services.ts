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
import { CountriesService } from './country';
import { CurrenciesService } from './currency';
import { DiscountsService } from './discount';
import { EmployeesService } from './employee';
import type { JsonApiService } from './json-api/json-api-service';
import { LanguagesService } from './language';
import { LocationsService } from './location';
import { MediaService } from './media';
import { NotesService } from './note';
import { NotificationChannelsService } from './notification-channel';
import { PaymentsService } from './payment';
import { PaymentCategoriesService } from './payment-category';
import { PaymentMethodsService } from './payment-method';
import { PermissionsService } from './permission';
import { ReferralSourcesService } from './referral-source';
import { ResourcesService } from './resource';
import { SalesService } from './sale';
import { SalesItemsService } from './sale-item';
import { ServicesService } from './service';
import { ServiceCategoriesService } from './service-category';
import { ServiceEmployeesService } from './service-employee';
import { ServicePricesService } from './service-price';
import { SettingsService } from './setting';
import { TaxesService } from './tax';
import { UsersService } from './user';
import { UserLocationsService } from './user-location';
import { UserTokensService } from './user-token';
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
  CountriesService,
  CurrenciesService,
  DiscountsService,
  EmployeesService,
  LanguagesService,
  LocationsService,
  MediaService,
  NotesService,
  NotificationChannelsService,
  PaymentCategoriesService,
  PaymentMethodsService,
  PaymentsService,
  PermissionsService,
  ReferralSourcesService,
  ResourcesService,
  SalesItemsService,
  SalesService,
  ServiceCategoriesService,
  ServiceEmployeesService,
  ServicePricesService,
  ServicesService,
  SettingsService,
  TaxesService,
  UserLocationsService,
  UserTokensService,
  UsersService,
  WorkingHoursService,
];
