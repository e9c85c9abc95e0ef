/*
 * Prepares a client's record for display: group names become one line of text, and notification
 * channels are held back until they are there. Both are computed from the `client` input, so they
 * follow when another record is set.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { DateFormats } from '../../../../core/time/date-formats.enum';
import { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import type { Client } from '../../../../records/clients/client';
import { genderTexts } from '../gender-texts';

/** What the business knows of a client. A tap opens the form. */
@Component({
  selector: 'vn-client-details',
  standalone: false,
  templateUrl: './client-details.component.html',
  styleUrl: './client-details.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientDetailsComponent {
  readonly client = input.required<Client>();
  readonly hasPermissionToSensitiveInfo = input.required<boolean>();
  readonly edit = output();

  protected readonly icons = IconsEnum;
  protected readonly formats = DateFormats;
  protected readonly genderTexts = genderTexts;
  protected readonly groups = computed(() => namesOf(this.client()));
  /** Nothing while the business came without its channels. */
  protected readonly channels = computed(() => {
    // The channels hang on the business, which may itself be absent, so null stands for both gaps.
    const channels = this.client().relationships.business.data?.relationships.notificationChannels;
    return channels?.built ? channels.data : null;
  });
}

/**
 * Groups "VIP" and "Staff" give "VIP, Staff"; a client without groups gives an empty text.
 */
function namesOf({ relationships }: Client): string {
  return relationships.groups.data.map(({ attributes }) => attributes.name).join(', ');
}
