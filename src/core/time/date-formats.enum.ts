/** Display patterns of the date library. */
export enum DateFormats {
  /** Tuesday */
  day = 'dddd',
  /** Tue */
  day_short = 'ddd',
  /** 5 Tue */
  day_week_date_short = 'D ddd',
  /** Tuesday, 05 March, 2024 */
  day_date = 'dddd, DD MMMM, YYYY',
  /** Tuesday, 05 Mar, 2024 */
  day_date_short = 'dddd, DD MMM, YYYY',
  /** Tue, 05 Mar */
  short_day_date = 'ddd, DD MMM',
  /** 14:07 */
  time = 'HH:mm',
  /** 05 March, 2024 */
  date = 'DD MMMM, YYYY',
  /** March, 2024 */
  month_year = 'MMMM, YYYY',
  /** 5 Mar, 24 */
  date_short = 'D MMM, YY',
  /** 05 Mar, 2024 */
  date_short_month = 'DD MMM, YYYY',
  /** 2024-03-05 */
  date_system = 'YYYY-MM-DD',
  /** 2024-03 */
  date_month = 'YYYY-MM',
  /** 05 March 2024, 14:07 */
  date_time = 'DD MMMM YYYY, HH:mm',
  /** 5 Mar '24, 14:07 */
  date_time_short = "D MMM 'YY, HH:mm",
  /** 2024-03-05 14:07:09 */
  date_time_system = 'YYYY-MM-DD HH:mm:ss',
  /** 2024-03-05T14:07 */
  date_time_input = 'YYYY-MM-DDTHH:mm',
  /** 05 Mar */
  date_day_month = 'DD MMM',
}
