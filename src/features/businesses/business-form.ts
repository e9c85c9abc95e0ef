/*
 * Holds what the business forms of all layouts share: the controls, the way from a record into
 * them and the way back. With an id the record is loaded and fill() spreads its linked records
 * over the controls; write() puts them back on the business that is to be sent. The cash register
 * switch is not a plain attribute but a setting record, so it has its own path in both directions.
 * Subclasses decide what follows in their own finish() and call reloadSession() from there.
 */
import { Directive, inject, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { CurrentSession } from '../../core/session/current-session';
import { dayjs } from '../../core/time/dayjs';
import { RecordForm } from '../../kit/forms/record-form';
import { changeSetting, showSetting, type SettingName } from '../../kit/forms/setting-control';
import { BusinessService, type Business } from '../../records/business/business';
import type { BusinessType } from '../../records/business/business-type';
import type { Country } from '../../records/country';
import type { Currency } from '../../records/currency';
import type { Language } from '../../records/language';
import { SettingGroupEnum, SettingKeyEnum, SettingsService } from '../../records/setting';
import { SessionService } from '../../session/session.service';

/**
 * Group and key together name the setting. Reading, changing and creating it all use this pair, so
 * they cannot drift apart.
 */
const cashRegister: SettingName = [SettingGroupEnum.payments, SettingKeyEnum.required_cash_register];

const required = Validators.required.bind(Validators);

/** Creates, changes, deletes and restores a business. Each layout has its own template around it. */
@Directive()
export abstract class BusinessForm extends RecordForm<Business> implements OnInit {
  /** None for a new one. */
  readonly businessId = model<string | null>(null);

  override readonly thing = 'business';
  protected override readonly records = inject(BusinessService);
  protected override readonly include = [
    ...['country', 'currency', 'language', 'phoneCountry', 'settings', 'businessType'],
  ];
  /**
   * These defaults are what a new business starts with: the time zone guessed from the browser and
   * the language of the signed-in user, or none without a user. The inject() call works here
   * because field initializers run in the injection context.
   */
  protected override readonly form = new FormGroup({
    name: new FormControl('', required),
    city: new FormControl(''),
    address: new FormControl(''),
    phone: new FormControl(''),
    phone_country: new FormControl<Country | null>(null),
    email: new FormControl('', Validators.email.bind(Validators)),
    active: new FormControl(true),
    timezone: new FormControl(dayjs.tz.guess(), required),
    country: new FormControl<Country | null>(null, required),
    language: new FormControl<Language | null>(
      inject(CurrentSession).user()?.relationships.language.data ?? null,
      required,
    ),
    currency: new FormControl<Currency | null>(null, required),
    business_type: new FormControl<BusinessType | null>(null, required),
    required_cash_register: new FormControl(false),
  });
  private readonly session = inject(SessionService);
  private readonly settings = inject(SettingsService);

  ngOnInit(): void {
    const id = this.businessId();
    // Without an id nothing is loaded and the defaults of the controls stay.
    if (id) this.loadDataFromServer(id);
  }

  protected override fill(business: Business): void {
    super.fill(business);
    const { country, currency, language, phoneCountry, businessType } = business.relationships;
    // The keys are the names of the controls, which differ from those of the relationships:
    // phoneCountry goes to phone_country.
    const linked = {
      country: country.data,
      currency: currency.data,
      language: language.data,
      phone_country: phoneCountry.data,
      business_type: businessType.data,
    };
    // Links without a record are dropped before patching, so they don't overwrite a control with
    // null. A business without a language, for example, keeps the user's language as the proposal.
    this.form.patchValue(Object.fromEntries(Object.entries(linked).filter(([, record]) => record)));
    showSetting(this.form.controls.required_cash_register, business, cashRegister, Boolean);
  }

  protected override write(business: Business): void {
    super.write(business);
    // The raw value also contains disabled controls, which form.value would leave out.
    const { phone, phone_country, country, language, currency, business_type } = this.form.getRawValue();
    // A phone country counts only together with a number: once the phone is emptied, the link is
    // written as null even if a country is still chosen.
    business.addRelationship((phone && phone_country) || null, 'phoneCountry');
    if (business_type) business.addRelationship(business_type, 'businessType');
    if (country) business.addRelationship(country, 'country');
    if (language) business.addRelationship(language, 'language');
    if (currency) business.addRelationship(currency, 'currency');
    this.writeSetting(business);
  }

  /** The business is saved by now, whatever becomes of the rest. */
  protected async reloadSession(): Promise<void> {
    // A failed reload is logged and not passed on, so finish() in the subclasses goes on to its
    // next steps.
    await this.session.load().catch((err: unknown) => this.logger.error('err', err));
  }

  /** Only a new business brings the setting; one that lacks it stays without. */
  private writeSetting(business: Business): void {
    const value = this.form.getRawValue().required_cash_register;
    const stored = this.stored();
    if (stored) {
      // The settings have to be on the business before changeSetting() is called, since that gets
      // only the business, the name and the value.
      business.relationships.settings = stored.copy().relationships.settings;
      return changeSetting(business, cashRegister, value);
    }
    const setting = this.settings.new();
    Object.assign(setting.attributes, { group: cashRegister[0], key: cashRegister[1], value });
    business.addCustomRelationship(setting, 'settings');
  }
}
