import type { SessionService } from '../../session/session.service';
import { BaseFilter } from './base-filter';
import { ActiveFilter, RadioSlideFilter } from './choice.filters';
import { FilterTypeEnum } from './filter-type.enum';
import { BusinessFilter, RecordFilter } from './record.filters';

/** Follows the session: a list that stays open while the business changes loads the new one's rows. */
export class CurrentBusinessFilter extends BusinessFilter {
  constructor(private readonly session: () => SessionService) {
    super();
  }

  override get value(): unknown {
    return this.session().business(false)?.id ?? null;
  }
}

export class ClientGroupsFilter extends RecordFilter {
  override quick_filter = true;

  constructor() {
    super(FilterTypeEnum.client_groups, 'groups', 'Groups');
  }
}

export class BirthdayFilter extends BaseFilter {
  constructor() {
    super(FilterTypeEnum.birthday, 'birthdate', 'Birthday');
  }

  override getQueryValue(value: unknown): string | null {
    return value ? String(value) : null;
  }
}

export class NotificationChannelFilter extends RecordFilter {
  constructor() {
    super(FilterTypeEnum.notification_channel, 'notification_channel_id', 'Notification Channels');
  }
}

/** A switch that leaves its parameter out while it is off. */
export function onlyDeletedFilter(): ActiveFilter {
  return new ActiveFilter().setLabel('Only deleted').setParameterName('only_trashed').setFalseValue(null);
}

/** Yes, no or all. The titles are translation keys. */
export function threeWayFilter(
  label = 'filter_active',
  parameter = 'active',
  yes = 'filter_active',
  no = 'filter_inactive',
): RadioSlideFilter {
  const options = [
    { value: '1', title: yes },
    { value: '0', title: no },
    { value: null, title: 'All' },
  ];
  return new RadioSlideFilter().setLabel(label).setParameterName(parameter).setOptions(options);
}
