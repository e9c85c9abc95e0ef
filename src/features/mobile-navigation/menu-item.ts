import type { NavigationItem } from '../../kit/page/navigation-item';

/** An entry of the phone's menu. */
export interface MenuItem extends NavigationItem {
  /** What waits for a decision, a heading, or the choice of the language; all others are plain entries. */
  type?: 'pending' | 'other' | 'lang';
  /** Whether the entry asks for attention. */
  isActive?: () => boolean;
  /** Stands behind the label, after a colon. */
  value?: () => string;
  children?: readonly MenuItem[];
}
