import type { IconsEnum } from '../basics/icon/icons.enum';

/** An entry of a menu. Its functions run where `inject` works. */
export interface NavigationItem {
  /** Unique in the whole menu: the address names an entry by it. */
  uniqueKey: string;
  /** The texts are translation keys. */
  label: string;
  /** For places with little room. */
  labelShort?: string;
  subtitle?: string;
  tag?: string;
  icon?: IconsEnum;
  /** The page that the entry opens, with its query parameters if any. */
  path?: string;
  action?: () => unknown;
  /** Entries without it are always shown. */
  isVisible?: () => boolean;
  children?: readonly NavigationItem[];
}
