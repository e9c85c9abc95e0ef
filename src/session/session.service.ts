import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { lastValueFrom } from 'rxjs';
import { BaseCollection } from '../json-api/base-collection';
import { BusinessService, type Business } from '../records/business/business';
import type { Employee } from '../records/staff/employee';
import { LanguagesService } from '../records/language';
import { LocationsService, type Location } from '../records/business/location';
import { UsersService, type User } from '../records/users/user';
import type { PermissionsEnum } from '../records/staff/permissions.enum';
import { AppEventsEnum } from '../core/events/app-events.enum';
import { EventQueueService } from '../core/events/event-queue.service';
import { I18nService } from '../core/texts/i18n.service';
import { Logger } from '../core/log/logger';
import { BroadcastService } from '../core/realtime/broadcast.service';
import { StorageService } from '../core/storage/storage.service';
import { DateTimeService } from '../core/time/date-time.service';
import { ToastService } from '../core/toast/toast.service';
import { ErrorReportingService } from '../core/tracking/error-reporting.service';
import { ZopimService } from '../core/tracking/zopim.service';
import { CurrentSession } from '../core/session/current-session';
import { registerSession } from '../core/session/later-session';
import { isServerAway, SessionIncomplete } from './session-problems';

const namespace = 'session';

const businessIncludes = [
  ...['settings', 'notificationChannels', 'language', 'country', 'phoneCountry', 'currency', 'permissions'],
  ...['employees', 'taxServices'],
];

/** What a stored or listed business must tell before it is selected. */
interface BusinessChoice {
  id: string;
  attributes: { active?: boolean; deleted_at?: string | null };
}

/**
 * Who is signed in, in which business and at which of its locations. `business()`, `location()` and `hasPermission()`
 * may show a toast and lead to another page, so templates never call them; `business(false)` only looks.
 */
@Injectable({ providedIn: 'root' })
export class SessionService {
  private readonly logger = new Logger('SessionService');
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly events = inject(EventQueueService);
  private readonly toasts = inject(ToastService);
  private readonly i18n = inject(I18nService);
  private readonly dates = inject(DateTimeService);
  private readonly broadcast = inject(BroadcastService);
  private readonly errors = inject(ErrorReportingService);
  private readonly chat = inject(ZopimService);
  private readonly current = inject(CurrentSession);
  private readonly users = inject(UsersService);
  private readonly businesses = inject(BusinessService);
  private readonly locations = inject(LocationsService);
  private readonly languages = inject(LanguagesService);

  private selectedLocation: Location | null = null;
  private get profile(): User | null {
    return this.current.user();
  }

  private get selectedBusiness(): Business | null {
    return this.current.business();
  }

  private available = new BaseCollection<Location>();
  /** Counts selections, so that the answers of an older one change nothing. */
  private selection = 0;
  private newest?: Promise<Business>;

  /** Loads or refreshes the whole session. Rejects with what stood in the way. */
  async load(): Promise<User> {
    try {
      const user = await this.loadProfile();
      const stored = await this.storage.get<BusinessChoice>('selected_business', null, namespace);
      const ids = [this.selectedBusiness?.id, this.storage.getOwn('business'), stored?.id];
      const wanted = findChoice(user, ids) ?? firstActive(user);
      if (!wanted) throw this.missingBusiness();
      const selection = this.selectBusiness(wanted);
      void this.broadcast.subscribeUserPrivateChannel(user.attributes.user_id);
      this.events.publish(AppEventsEnum.ProfileLoaded, user);
      await selection;
      return user;
    } catch (err) {
      this.logger.error('Load error', err);
      throw err;
    }
  }

  async loadProfile(): Promise<User> {
    try {
      const include = ['avatar', 'businesses', 'language', 'settings', 'userTokens'];
      const user = await lastValueFrom(this.users.get('me', { include }));
      const { email, user_id, first_name, last_name } = user.attributes;
      this.i18n.language = user.relationships.language.data?.attributes.locale ?? '';
      this.errors.setUser({ email, id: String(user_id), username: `${first_name} ${last_name}` });
      this.current.user.set(user);
      return user;
    } catch (err) {
      this.logger.error('Session load error', err);
      throw err;
    }
  }

  user(): User | null {
    return this.profile;
  }

  isLoggedIn(): boolean {
    return this.profile !== null;
  }

  /** The selected business. Unless `required` is false, a missing or inactive one leads to the list of businesses. */
  business(required = true): Business | null {
    if (!required || this.selectedBusiness?.attributes.active) return this.selectedBusiness;
    this.goToBusinessSelectorPage();
    return null;
  }

  location(): Location | null {
    const first = this.available.data[0];
    if (!first) {
      this.toasts.error('Please add at least one location!');
      void this.router.navigate(['/locations']);
      return null;
    }
    if (!this.selectedLocation) void this.selectLocation(first);
    return this.selectedLocation;
  }

  availableLocations(): BaseCollection<Location> {
    return this.available;
  }

  /** Makes a business the selected one. While a newer selection runs, an older one takes over its outcome. */
  selectBusiness(business: BusinessChoice | null): Promise<Business> {
    if (!business?.attributes.active) return Promise.reject(this.missingBusiness());
    const selection = ++this.selection;
    const outcome = this.select(business.id, selection).catch((err: unknown) => {
      if (selection === this.selection) throw err;
      return this.newest!;
    });
    this.newest = outcome;
    return outcome;
  }

  /** Only an available location can be selected; any other changes nothing. */
  async selectLocation(location: { id: string } | null): Promise<void> {
    const found = this.available.data.find(({ id }) => id === location?.id);
    if (!found || this.selectedLocation?.id === found.id) return;
    this.selectedLocation = found;
    this.storage.setOwn('location', found.id);
    await this.storage.set('selected_location', found.toObject().data, namespace);
    this.events.publish(AppEventsEnum.LocationChanged, found);
  }

  async changeLanguage(locale: string): Promise<void> {
    this.i18n.language = locale;
    if (!this.profile) return;
    try {
      const languages = await lastValueFrom(this.languages.all({ remotefilter: { locale } }));
      const language = languages.data[0];
      if (!language) return;
      // The rest of the profile may have changed elsewhere since it was loaded.
      const changed = this.users.partOf(this.profile.id);
      changed.relationships.language.data = language;
      changed.save().subscribe({ error: (err: unknown) => this.logger.error('err', err) });
      this.document.documentElement.lang = locale;
    } catch (err) {
      this.logger.error('err', err);
    }
  }

  clear(): void {
    this.selection++;
    this.current.user.set(null);
    this.current.business.set(null);
    this.selectedLocation = null;
    this.available = new BaseCollection<Location>();
  }

  /** The owner holds every permission, also those that are not listed. */
  hasPermission(name: PermissionsEnum | string): boolean {
    const business = this.business();
    if (!business || !this.profile) return false;
    return (
      business.attributes.owner_id === this.profile.attributes.user_id ||
      business.relationships.permissions.data.some(({ attributes }) => attributes.name === name)
    );
  }

  /** The user's own employee record in the selected business. */
  getEmployee(): Employee | undefined {
    const email = this.profile?.attributes.email;
    return this.selectedBusiness?.relationships.employees.data.find(({ attributes }) => attributes.email === email);
  }

  goToBusinessSelectorPage(): void {
    if (!this.profile) {
      this.document.defaultView?.location.reload();
      return;
    }
    this.toasts.error('Please select business!');
    if (this.router.url.split('?')[0] !== '/businesses') void this.router.navigate(['/businesses']);
  }

  /** Takes the active locations that the user may use. The one of this window stays, or else the device's last, or the first. */
  async loadLocations(
    answer = this.requestLocations(this.selectedBusiness?.id),
    isSameBusiness = true,
  ): Promise<Location> {
    const selection = this.selection;
    try {
      const locations = await answer;
      const stored = await this.storage.get<{ id: string }>('selected_location', null, namespace);
      if (selection !== this.selection) throw new Error('A newer selection has begun.');
      this.available = locations;
      // Its user may have chosen another one while the answer was on its way.
      const former = this.selectedLocation;
      const wanted = [former?.id, this.storage.getOwn('location'), stored?.id];
      const location =
        wanted.map((id) => locations.data.find((other) => other.id === id)).find(Boolean) ?? locations.data[0];
      if (!location) {
        this.selectedLocation = null;
        throw new SessionIncomplete('Load locations response is empty', '/locations');
      }
      await this.selectLocation(location);
      if (isSameBusiness && former && former.id !== location.id) {
        this.toasts.warning('Your location is no longer available. Another one is shown now.');
      }
      return location;
    } catch (err) {
      this.logger.error('Locations load error', err);
      throw err;
    }
  }

  private requestLocations(businessId?: string): Promise<BaseCollection<Location>> {
    const remotefilter = { business_id: businessId, with_permissions: 1, active: 1 };
    return lastValueFrom(this.locations.all({ remotefilter, ttl: 0 }));
  }

  private async select(id: string, selection: number): Promise<Business> {
    const locations = this.requestLocations(id);
    // Should the business fail, nobody asks for them.
    locations.catch(() => undefined);
    const business = await this.loadBusiness(id, selection);
    const isSameBusiness = this.selectedBusiness?.id === id;
    const restore = this.remember();
    this.current.business.set(business);
    this.dates.setTimezone(business.attributes.timezone);
    this.storage.setOwn('business', business.id);
    await this.storage.set('selected_business', business.toObject().data, namespace);
    if (this.profile) this.chat.setData(this.profile, business);
    try {
      await this.loadLocations(locations, isSameBusiness);
    } catch (err) {
      if (selection !== this.selection) throw err;
      // A business without locations stays selected, or nobody could add one.
      if (err instanceof SessionIncomplete) this.events.publish(AppEventsEnum.BusinessChanged, business);
      else await restore();
      throw err;
    }
    this.events.publish(AppEventsEnum.BusinessChanged, business);
    return business;
  }

  private async loadBusiness(id: string, selection: number): Promise<Business> {
    try {
      const business = await lastValueFrom(this.businesses.get(id, { include: businessIncludes }));
      if (selection !== this.selection) throw new Error('A newer selection has begun.');
      return business;
    } catch (err) {
      if (selection === this.selection && !isServerAway(err)) {
        this.logger.error('Business load error', err);
        await this.storage.set('selected_business', null, namespace);
        this.goToBusinessSelectorPage();
      }
      throw err;
    }
  }

  /** The former business and location belong together: after a failure both come back. */
  private remember(): () => Promise<void> {
    const { selectedBusiness, selectedLocation, available } = this;
    return async () => {
      this.current.business.set(selectedBusiness);
      this.selectedLocation = selectedLocation;
      this.available = available;
      if (!selectedBusiness) return;
      this.dates.setTimezone(selectedBusiness.attributes.timezone);
      this.storage.setOwn('business', selectedBusiness.id);
      await this.storage.set('selected_business', selectedBusiness.toObject().data, namespace);
    };
  }

  private missingBusiness(): SessionIncomplete {
    this.goToBusinessSelectorPage();
    return new SessionIncomplete('Please select business!', '/businesses');
  }
}

/**
 * The first of these businesses that the user still has. Receptions keep one window a business or location: what another
 * window chooses changes nothing in this one.
 */
function findChoice({ relationships }: User, ids: readonly (string | null | undefined)[]): BusinessChoice | undefined {
  const own = relationships.businesses.data.filter(({ attributes }) => !attributes.deleted_at);
  const id = ids.find((wanted) => own.some((business) => business.id === wanted));
  // Whether it is active the server's own answer tells.
  return id ? { id, attributes: { active: true } } : undefined;
}

function firstActive(user: User): Business | undefined {
  return user.relationships.businesses.data.find(({ attributes }) => attributes.active);
}

registerSession(SessionService);
