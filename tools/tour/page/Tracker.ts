import type { Container } from 'pixi.js';
import { Toast } from '@/common/Toast';
import { clock } from '@/engine/clock';
import { moving } from '@/engine/motion/moving';
import { stage } from '@/engine/Stage';
import { PlainButton } from '@/engine/ui/PlainButton';
import { App } from '@/framework/App';
import { ViewConst, type ViewName, viewName } from '@/framework/ids/ViewConst';
import { TimerManager } from '@/framework/timer/TimerManager';
import { HTTP1 } from '@/platform/HTTP1';
import type { PlatformAdapter } from '@/platform/PlatformAdapter';
import { page } from '@/platform/page';
import type { Traces } from '../TourPage';
import { tap } from './Finger';
import { nameOf } from './names';
import { outlineOf } from './outline';
import { pass, turn } from './time';
import type { Wire } from './Wire';

/** What the channel is asked to do for the player. */
const HOST_CALLS = ['fireEvent', 'qqCreateVideoAd', 'copyToClipboard', 'saveLocalData'] as const;

/** Game time after which the same button takes the next tap. */
const AGAIN = 1000;

/** The names of what a count is set with. */
const COUNTS = ['stepper', 'slideBox'];

/** Writes down what the game does during a visit: which screens it opens, and which taps it ignores. */
export class Tracker {
  /** The buttons that were gone before they could be tapped. */
  missed: readonly string[] = [];
  readonly #opened = new Set<string>();
  readonly #idle = new Set<string>();
  #sentBefore = 0;
  /** Counts what a tap may bring about and no screen shows. */
  #deeds = 0;
  /** The screen that the tour itself is opening; all, while no screen that opens is a way. */
  #own: ViewName | 'all' | undefined;

  /** To be made when the client runs. */
  constructor(readonly wire: Wire) {
    this.#follow(App.ViewManager, 'open', (viewId) => {
      const name = viewName(Number(viewId));
      if (name && this.#own !== 'all' && name !== this.#own) this.#opened.add(name);
    });
    this.#follow(Toast, 'showTipsDownToUp');
    for (const call of HOST_CALLS) this.#follow(page.platform as PlatformAdapter, call);
    // Purchases for money are ordered there.
    for (const call of ['ask', 'create'] as const) this.#follow(HTTP1.prototype, call);
    for (const call of ['doTimer', 'doFrame'] as const) this.#follow(TimerManager.getInstance(), call);
  }

  get traces(): Traces {
    const sent = new Set(this.wire.sent.slice(this.#sentBefore));
    return { opened: [...this.#opened], sent: [...sent], idle: [...this.#idle], missed: [...this.missed] };
  }

  begin(): void {
    this.#opened.clear();
    this.#idle.clear();
    this.#sentBefore = this.wire.sent.length;
    this.missed = [];
  }

  /** Opens a screen, which is no way that a player has. */
  open(view: ViewName, parameters: unknown[], isHost: boolean): void {
    this.#own = isHost ? 'all' : view;
    try {
      App.ViewManager.open(ViewConst[view], ...parameters);
    } finally {
      this.#own = undefined;
    }
  }

  /** Does what belongs to no tap, such as a login: the screens that open meanwhile are no ways. */
  async ignore(act: () => Promise<void>): Promise<void> {
    this.#own = 'all';
    await act().finally(() => {
      this.#own = undefined;
    });
  }

  /** Taps, and names a button that promises something and does nothing. False when no finger can reach it. */
  async tap(object: Container, name: string): Promise<boolean> {
    if (!promises(object)) return tap(object);
    let before = '';
    const tapNow = () =>
      tap(object, () => {
        before = this.#state(object);
      });
    const isSame = async () => {
      await turn();
      return this.#state(object) === before;
    };
    if (!(await tapNow())) return false;
    if (!(await isSame())) return true;
    // Something else may have come under the finger, as where others walk about: only what does nothing twice is idle.
    await pass(AGAIN);
    if ((await tapNow()) && (await isSame())) this.#idle.add(name);
    return true;
  }

  #state(button: Container): string {
    // Screens are drawn anew before the next frame.
    clock.frame();
    const moved = [...moving].filter((item) => !('target' in item && isWithin(item.target, button)));
    return [
      this.#deeds,
      this.wire.asked,
      this.wire.sent.length,
      moved.length,
      outlineOf(stage, button),
    ].join();
  }

  #follow<Key extends string>(owner: Record<Key, unknown>, key: Key, seen?: (first: unknown) => void): void {
    const call = owner[key] as (...args: unknown[]) => unknown;
    const note = (first: unknown) => {
      this.#deeds++;
      seen?.(first);
    };
    owner[key] = function (this: unknown, ...args: unknown[]) {
      note(args[0]);
      return call.apply(this, args);
    };
  }
}

/** Whether it is a button for a tap: not gray, not chosen already, and none of a count, which stops at its ends. */
function promises(object: Container): boolean {
  if (!(object instanceof PlainButton) || object.listenerCount('pointerdown') > 1) return false;
  for (let at: Container | null = object; at; at = at.parent) {
    const { selected, data } = at as { selected?: boolean; data?: { isSelect?: boolean } };
    if (at.filters?.length || selected || data?.isSelect || COUNTS.includes(nameOf(at))) return false;
  }
  return true;
}

function isWithin(part: unknown, button: Container): boolean {
  return part === button || button.children.some((child) => part === child.scale || isWithin(part, child));
}
