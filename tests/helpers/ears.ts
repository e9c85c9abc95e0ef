import assert from 'node:assert/strict';
import type { CDPSession, Page } from 'playwright-core';

type Node = Awaited<ReturnType<typeof readTree>>[number];

const readTree = async (session: CDPSession) => (await session.send('Accessibility.getFullAXTree')).nodes;
const spokenStates = ['checked', 'expanded', 'invalid', 'pressed'];
const mostStops = 60;

/** Travels by keys alone, and hears what the browser tells screen readers. */
export class Ears {
  private constructor(
    private readonly page: Page,
    private readonly session: CDPSession,
  ) {}

  static async of(page: Page): Promise<Ears> {
    return new Ears(page, await page.context().newCDPSession(page));
  }

  press(...keys: string[]): Promise<void> {
    return keys.reduce((before, key) => before.then(() => this.page.keyboard.press(key)), Promise.resolve());
  }

  type(text: string): Promise<void> {
    return this.page.keyboard.type(text);
  }

  /** Waits until the focus is where it belongs: "button Create", "combobox Status = New", "button Help (expanded: false)". */
  async hear(expected: RegExp): Promise<void> {
    await this.wait(expected, () => this.focused());
  }

  /** Waits for what is said without a move of the focus. */
  async hearNews(expected: RegExp): Promise<void> {
    await this.wait(expected, () => this.news());
  }

  /** Goes on with the tab key. Each stop on the way must say what it is. */
  async goTo(expected: RegExp): Promise<void> {
    const heard: string[] = [];
    // Until then a dialog has nothing but its "Close".
    await this.page.getByText('Loading...').first().waitFor({ state: 'hidden' });
    while (heard.length < mostStops) {
      await this.press('Tab');
      const stop = await this.focused();
      heard.push(stop);
      assert.match(
        stop,
        /^[a-z]\S* \S/i,
        `A stop without role or name on the way to ${expected}:\n${heard.join('\n')}`,
      );
      if (expected.test(stop)) return;
    }
    assert.fail(`${expected} is out of reach:\n${heard.join('\n')}`);
  }

  private async wait(expected: RegExp, read: () => Promise<string>): Promise<void> {
    let heard = '';
    for (let tries = 0; tries < 200; tries++) {
      heard = await read();
      if (expected.test(heard)) return;
      await this.page.waitForTimeout(50);
    }
    assert.match(heard, expected);
  }

  private async focused(): Promise<string> {
    const { result } = await this.session.send('Runtime.evaluate', { expression: 'document.activeElement' });
    const { objectId } = result;
    const { nodes } = await this.session.send('Accessibility.getPartialAXTree', { objectId, fetchRelatives: false });
    const [node] = nodes;
    // The body has the focus when nothing has it.
    if (!node || node.ignored || result.description?.startsWith('body')) return '';
    const states = (node.properties ?? [])
      .filter(({ name, value }) => spokenStates.includes(name) && (name !== 'invalid' || value.value !== 'false'))
      .map(({ name, value }) => `(${name}: ${value.value})`);
    const value = node.value?.value ? [`= ${node.value.value}`] : [];
    return [node.role?.value, textOf(node), ...value, ...states].join(' ');
  }

  private async news(): Promise<string> {
    const nodes = await readTree(this.session);
    const parents = new Map(nodes.map((node) => [node.nodeId, node]));
    const isLive = (node?: Node): boolean =>
      !!node && (!!node.properties?.some(({ name }) => name === 'live') || isLive(parents.get(node.parentId ?? '')));
    return nodes
      .filter((node) => !node.ignored && node.role?.value === 'StaticText' && isLive(node))
      .map(textOf)
      .join('\n');
  }
}

function textOf({ name }: Node): string {
  return String(name?.value ?? '').trim();
}
