import type { Type } from '@angular/core';
import { BusinessService } from './business';
import { BusinessTypesService } from './business-type';
import { CountriesService } from './country';
import { CurrenciesService } from './currency';
import { EmployeesService } from './employee';
import type { JsonApiService } from './json-api/json-api-service';
import { LanguagesService } from './language';
import { LocationsService } from './location';
import { MediaService } from './media';
import { NotificationChannelsService } from './notification-channel';
import { PermissionsService } from './permission';
import { SettingsService } from './setting';
import { UsersService } from './user';
import { UserLocationsService } from './user-location';
import { UserTokensService } from './user-token';

/** Created before the first request: an answer gives a type's own class only once its data service exists. */
export const startServices: Type<JsonApiService>[] = [
  BusinessService,
  BusinessTypesService,
  CountriesService,
  CurrenciesService,
  EmployeesService,
  LanguagesService,
  LocationsService,
  MediaService,
  NotificationChannelsService,
  PermissionsService,
  SettingsService,
  UserLocationsService,
  UserTokensService,
  UsersService,
];
