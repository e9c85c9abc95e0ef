/*
 * Loads the chat script and drives its widget through one gate, run, which carries out an action
 * at once if the widget is there and otherwise tries again each second. The public methods can
 * therefore be called before the script has arrived. Start with init: it hides the widget, listens
 * for unread messages, and follows the router and the end of the session. What setData tells the
 * chat is wiped when the session ends.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import type { Business } from '../../records/business/business';
import type { User } from '../../records/users/user';
import { environment, settings } from '../environment/environment';
import { Logger } from '../log/logger';
import { SessionEnd } from '../session/session-end';
import { ToastService } from '../toast/toast.service';
import { ScriptLoader } from './script-loader';
import { withoutQuery } from './without-query';

interface ChatWidget {
  (action: () => void): void;
  livechat: {
    hideAll(): void;
    /** Ends the chat and forgets the visitor. */
    clearAll(): void;
    setName(name: string): void;
    setPhone(phone: string): void;
    setEmail(email: string): void;
    addTags(...tags: string[]): void;
    setLanguage(language: string): void;
    sendVisitorPath(path: { url: string; title: string }): void;
    setOnUnreadMsgs(listener: (count: number) => void): void;
    window: { show(): void; onHide(listener: () => void): void };
  };
}

declare global {
  var $zopim: ChatWidget | undefined;
}

const longestWait = 6;

/** Keeps the live-chat widget out of sight until it is asked for. Without a chat account there is none. */
@Injectable({ providedIn: 'root' })
export class ZopimService {
  private readonly logger = new Logger('ZopimService');
  private readonly injector = inject(Injector);
  private readonly scripts = inject(ScriptLoader);
  private readonly toasts = inject(ToastService);
  /**
   * Set by setData and cleared by forgetUser, so the end of a session without a known user leaves
   * the chat alone.
   */
  private knowsUser = false;

  init(): void {
    if (!settings.liveChatKey) return;
    this.scripts
      .load(`https://v2.zopim.com/?${encodeURIComponent(settings.liveChatKey)}`)
      .catch((err: unknown) => this.logger.error('err', err));
    this.hideButton();
    // Once the chat window is hidden the rest of the widget is hidden too, until the next call of
    // show.
    this.run(({ window }) => window.onHide(() => this.hideButton()));
    this.run((chat) =>
      chat.setOnUnreadMsgs((count) => {
        if (count < 1) return;
        this.toasts.info('You have a new message', 'Live chat support', { onTap: () => this.show() });
      }),
    );
    this.injector.get(Router).events.subscribe((event) => {
      if (!(event instanceof NavigationEnd)) return;
      // The page's title comes a moment later.
      setTimeout(() =>
        this.run((chat) => chat.sendVisitorPath({ url: withoutQuery(location.href), title: document.title })),
      );
    });
    this.injector.get(SessionEnd).subscribe(() => this.forgetUser());
  }

  show(): void {
    this.run(({ window }) => window.show());
  }

  setData(user: User, business: Business): void {
    // Set at once, even if the widget is still awaited; the user's details are read only when the
    // action runs.
    this.knowsUser = true;
    this.run((chat) => {
      chat.setName(user.names());
      chat.setPhone(user.attributes.phone);
      chat.setEmail(user.attributes.email);
      chat.addTags(business.attributes.name, environment.appVersion);
      chat.setLanguage(user.relationships.language.data?.attributes.locale ?? environment.defaultLanguage);
    });
  }

  private forgetUser(): void {
    if (!this.knowsUser) return;
    // Cleared before the action, so a second end of session does not clear the chat again.
    this.knowsUser = false;
    this.run((chat) => {
      chat.clearAll();
      chat.hideAll();
    });
  }

  hideButton(): void {
    this.run((chat) => chat.hideAll());
  }

  /** Each action waits up to six seconds for the widget, then it is dropped. */
  run(action: (chat: ChatWidget['livechat']) => void): void {
    if (!settings.liveChatKey) return;
    if (this.attempt(action)) return;
    // With a limit of 6, failed ticks 1 to 5 are logged and the sixth gives up, which makes seven
    // attempts with the immediate one. Each action has its own timer, so one given just after the
    // widget arrives can overtake one that still waits for its tick.
    let checks = 0;
    const timer = setInterval(() => {
      if (this.attempt(action)) {
        clearInterval(timer);
      } else if (++checks < longestWait) {
        this.logger.debug('not loaded yet', checks);
      } else {
        clearInterval(timer);
        this.logger.error('max tries reached', checks);
      }
    }, 1000);
  }

  private attempt(action: (chat: ChatWidget['livechat']) => void): boolean {
    const widget = globalThis.$zopim;
    if (!widget?.livechat) return false;
    // The widget gets the action as a callback and decides when to run it; true means handed over,
    // not finished.
    widget(() => action(widget.livechat));
    return true;
  }
}
