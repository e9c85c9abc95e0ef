/*
 * Holds the fixed choices for two fields of the service form: the kind of extra time, and how the
 * prices of several employees are combined. Both lists share one shape and add what they need
 * besides, an icon or a worked example. They are plain constants, which the form component passes
 * on to its template.
 */
import type { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { ExtraTimeTypeEnum } from '../../../records/services/extra-time-type.enum';

/**
 * Generic in its value, so the extra times are held to their enum while the price rules are plain
 * strings.
 */
interface Option<Value> {
  /** All texts are translation keys. */
  title: string;
  subtext: string;
  /**
   * Identifies the choice, so the texts can be reworded without touching it. A price rule must not
   * be '' or 'single', which showService takes as switched off.
   */
  value: Value;
}

/**
 * The icon is a key of IconsEnum, so a misspelt name fails to compile. Choices after the
 * appointment point forward, those before it point back.
 */
export const extraTimes: readonly (Option<ExtraTimeTypeEnum> & { icon: keyof typeof IconsEnum })[] = [
  {
    title: 'Processing time after',
    subtext: 'Take other bookings after complete appointment',
    icon: 'go_forward',
    value: ExtraTimeTypeEnum.processingTimeAfter,
  },
  {
    title: 'Processing time before',
    subtext: 'Take other bookings before complete appointment',
    icon: 'go_back',
    value: ExtraTimeTypeEnum.processingTimeBefore,
  },
  {
    title: 'Blocked time after',
    subtext: 'Block time after appointments.',
    icon: 'go_forward',
    value: ExtraTimeTypeEnum.blockedTimeAfter,
  },
  {
    title: 'Blocked time before',
    subtext: 'Block time before appointments.',
    icon: 'go_back',
    value: ExtraTimeTypeEnum.blockedTimeBefore,
  },
];

/** How the prices of several employees make one. */
export const pricesOfSeveral: readonly (Option<string> & { example: string })[] = [
  {
    title: 'Sum of prices',
    subtext: 'The service is performed by several employees and summaries their prices for the service.',
    example: 'Example: Employee1 (rate 2 EUR) + Employee2 (rate 2 EUR) = 4 EUR',
    value: 'multiple_sum_prices',
  },
  {
    title: 'Lowest price',
    subtext: 'The service is performed by several employees and uses the lowest price for the service.',
    example: 'Example: Employee1 (rate 2 EUR) + Employee2 (rate 10 EUR) = 2 EUR',
    value: 'multiple_min_price',
  },
  {
    title: 'Highest price',
    subtext: 'The service is performed by several employees and uses the highest price for the service.',
    example: 'Example: Employee1 (rate 2 EUR) + Employee2 (rate 10 EUR) = 10 EUR',
    value: 'multiple_max_price',
  },
  {
    title: 'Average price',
    subtext: 'The service is performed by several employees and uses the average price for the service.',
    example: 'Example: Employee1 (rate 15 EUR) + Employee2 (rate 25 EUR) = 20 EUR',
    value: 'multiple_avg_price',
  },
];
