/*
 * Supplies the support section of the navigation as plain data: a list of entries, the last of
 * which holds a nested list of facts about the running build. Values, visibility and actions are
 * functions that call inject only when they run, so whoever calls them must do so inside an
 * injection context.
 */
import { inject } from '@angular/core';
import { settings } from '../../core/environment/environment';
import { InAppBrowserService } from '../../core/platform/in-app-browser.service';
import { SitePages } from '../../core/texts/site-pages';
import { Translator } from '../../core/texts/translator';
import { DateFormats } from '../../core/time/date-formats.enum';
import { DateTimeService } from '../../core/time/date-time.service';
import { ZopimService } from '../../core/tracking/zopim.service';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { RunningBuild } from '../support/shared/running-build.service';
import type { MenuItem } from './menu-item';

/**
 * Put together anew on each call, because both the services and the translated link are looked up
 * here. It may only be called where inject is allowed.
 */
const helpPage = () =>
  inject(SitePages).help(inject(Translator).translate('mobile_navigation_help_documentation_link'));

const about: readonly MenuItem[] = [
  {
    uniqueKey: 'support-about-version',
    label: 'Version',
    icon: IconsEnum.info,
    value: () => inject(RunningBuild).environment.appVersion,
  },
  {
    uniqueKey: 'support-about-build',
    label: 'Build',
    icon: IconsEnum.info,
    value: () => {
      const { environment, liveUpdateVersion } = inject(RunningBuild);
      // The version of a live update follows in brackets: build 120 with live version 7 reads "120
      // (7)".
      return environment.appBuild + (liveUpdateVersion() && ` (${liveUpdateVersion()})`);
    },
  },
  {
    uniqueKey: 'support-about-date',
    label: 'Date',
    icon: IconsEnum.calendar,
    value: () => {
      const dates = inject(DateTimeService);
      const built = dates.businessTime(inject(RunningBuild).environment.appBuildDate);
      // The locale has to be set before format, which returns finished text.
      return built.locale(dates.locale()).format(DateFormats.date_time);
    },
  },
  {
    uniqueKey: 'support-about-platform',
    label: 'Platform',
    icon: IconsEnum.info,
    value: () => inject(RunningBuild).platforms,
  },
  {
    uniqueKey: 'support-about-clear-cache',
    label: 'Clear cache',
    icon: IconsEnum.delete,
    action: () => inject(RunningBuild).clearCache(),
  },
];

/** What has no address or account in the settings is not shown. */
export const supportNavigation: readonly MenuItem[] = [
  { uniqueKey: 'support-tickets', label: 'Support tickets', icon: IconsEnum.message, path: '/tickets' },
  {
    uniqueKey: 'support-chat',
    label: 'Live Chat',
    icon: IconsEnum.chat,
    isVisible: () => !!settings.liveChatKey,
    action: () => inject(ZopimService).show(),
  },
  {
    uniqueKey: 'support-docs',
    label: 'Documentation',
    icon: IconsEnum.help,
    // The address is worked out here and once more on the tap, so the entry shows only while
    // helpPage yields one.
    isVisible: () => !!helpPage(),
    action: () => inject(InAppBrowserService).open(helpPage()),
  },
  {
    uniqueKey: 'support-fb-community-group',
    label: 'Facebook community group',
    icon: IconsEnum.facebook,
    isVisible: () => !!settings.communityUrl,
    action: () => inject(InAppBrowserService).open(settings.communityUrl),
  },
  { uniqueKey: 'support-about', label: 'About application', icon: IconsEnum.info, children: about },
];
