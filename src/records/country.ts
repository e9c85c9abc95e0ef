/*
 * Describes countries, with their currency and language, and turns their two-letter codes into
 * flags for display. The option for phone prefixes builds on the name with its flag, which in turn
 * builds on the flag. The service adds nothing to its base but the resource name and the record
 * class.
 */
import { Injectable } from '@angular/core';
import { BaseResource } from '../json-api/base-resource';
import { BaseService } from '../json-api/base-service';
import type { Currency } from './currency';
import { toOne } from '../json-api/relationships';
import type { Language } from './language';

/** The codes that have a flag: ISO 3166-1 and Kosovo. */
const flagCodes = new Set(
  (
    'AD AE AF AG AI AL AM AO AQ AR AS AT AU AW AX AZ BA BB BD BE BF BG BH BI BJ BL BM BN BO BQ BR BS BT BV BW BY BZ CA CC ' +
    'CD CF CG CH CI CK CL CM CN CO CR CU CV CW CX CY CZ DE DJ DK DM DO DZ EC EE EG EH ER ES ET FI FJ FK FM FO FR GA GB GD ' +
    'GE GF GG GH GI GL GM GN GP GQ GR GS GT GU GW GY HK HM HN HR HT HU ID IE IL IM IN IO IQ IR IS IT JE JM JO JP KE KG KH ' +
    'KI KM KN KP KR KW KY KZ LA LB LC LI LK LR LS LT LU LV LY MA MC MD ME MF MG MH MK ML MM MN MO MP MQ MR MS MT MU MV MW ' +
    'MX MY MZ NA NC NE NF NG NI NL NO NP NR NU NZ OM PA PE PF PG PH PK PL PM PN PR PS PT PW PY QA RE RO RS RU RW SA SB SC ' +
    'SD SE SG SH SI SJ SK SL SM SN SO SR SS ST SV SX SY SZ TC TD TF TG TH TJ TK TL TM TN TO TR TT TV TW TZ UA UG UM US UY ' +
    'UZ VA VC VE VG VI VN VU WF WS YE YT ZA ZM ZW XK'
  ).split(' '),
);
/**
 * Stands in for every code outside the set, the empty one included.
 */
const whiteFlag = '\u{1F3F3}';
/** From the letter A to the regional indicator symbol A. */
const indicatorOffset = 0x1f1e6 - 'A'.charCodeAt(0);
/** As wide as a digit, and kept by dropdowns: the names stand in one column. */
const blank = '\u2800';

export class Country extends BaseResource {
  override attributes = {
    name: '',
    /** Two letters. */
    iso: '',
    /** Without "+". */
    phone_code: '',
    timezone: '',
    currency_id: 0,
    language_id: 0,
  };
  override relationships = {
    currency: toOne<Currency>(),
    language: toOne<Language>(),
  };

  getEmoji(): string {
    // The fallback covers a null code, despite the field's type. Upper case is needed both for the
    // lookup and for the arithmetic below, so "bg" works like "BG".
    const code = (this.attributes.iso ?? '').toUpperCase();
    // Without this check "ZZ" would become two indicator symbols that form no flag, and an empty
    // code an empty string.
    if (!flagCodes.has(code)) return whiteFlag;
    // Each letter moves by the same distance: B is one after A and becomes 0x1F1E7, G is six after
    // and becomes 0x1F1EC, and the pair is drawn as the Bulgarian flag.
    return String.fromCodePoint(...[...code].map((letter) => letter.charCodeAt(0) + indicatorOffset));
  }

  getNameWithFlag(): string {
    return `${this.getEmoji()} ${this.attributes.name}`;
  }

  /** "+359", blanks, flag and name. */
  getPhonePrefixOption(): string {
    // Padding fills up to three digits and never cuts, so a code of four digits stays whole and
    // still gets the two blanks behind it.
    return `+${this.attributes.phone_code.padEnd(3, blank)}${blank.repeat(2)}${this.getNameWithFlag()}`;
  }
}

@Injectable({ providedIn: 'root' })
export class CountriesService extends BaseService<Country> {
  constructor() {
    super('countries', Country);
  }
}
