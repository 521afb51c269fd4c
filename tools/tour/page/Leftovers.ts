import { Container } from 'pixi.js';
import { clock } from '@/engine/clock';
import { moving } from '@/engine/motion/moving';
import { TweenChain } from '@/engine/motion/TweenChain';
import { stage } from '@/engine/Stage';
import { BaseClass } from '@/framework/BaseClass';
import { BaseController } from '@/framework/module/BaseController';
import { BaseModel } from '@/framework/module/BaseModel';
import { ModuleScope } from '@/framework/module/ModuleScope';
import { MessageCenter } from '@/framework/net/MessageCenter';
import { TimerManager } from '@/framework/timer/TimerManager';
import { LayerManager } from '@/framework/view/layers';
import { nameOf } from './names';

/** Something that goes on until somebody ends it. */
interface Running {
  what: string;
  /** On whose behalf. */
  owner?: unknown;
}

interface Listener extends Running {
  target: object;
  type: string;
  handler: unknown;
}

const layers: Container[] = [stage, ...Object.values(LayerManager)];
/** What lives as long as the game may keep things running. */
const lasting = [BaseClass, BaseController, BaseModel, ModuleScope];

/** Knows what is running and where it was started, to tell what a closed screen has left behind. */
export class Leftovers {
  /** The stacks of the starts: of timers by serial number, of all else by itself. */
  readonly #starts = new Map<unknown, string>();
  #listeners: Listener[] = [];

  constructor() {
    const timers = TimerManager.getInstance();
    for (const kind of ['doTimer', 'doFrame'] as const) {
      const start = timers[kind];
      timers[kind] = (...settings) => this.#started(start.apply(timers, settings));
    }
    const { add } = moving;
    moving.add = (item) => {
      if (!moving.has(item)) this.#started(item);
      return add.call(moving, item);
    };
    for (const layer of layers) layer.on('childAdded', (child: Container) => this.#started(child));
    for (const layer of layers) {
      this.#followListeners(layer, 'on', 'off', (event) => `a listener to "${event}" of ${titleOf(layer)}`);
    }
    const center = MessageCenter.getInstance();
    this.#followListeners(center, 'addListener', 'removeListener', (type) => `a listener to message ${type}`);
    this.#followFrames();
  }

  /** All that runs now, by what it is known by. */
  running(): Map<unknown, Running> {
    const all = new Map<unknown, Running>(this.#listeners.map((listener) => [listener, listener]));
    for (const { serial, delay, method, methodObj } of TimerManager.getInstance().running) {
      all.set(serial, { what: `a timer (${method?.name || 'unnamed'}, ${delay} ms)`, owner: methodObj });
    }
    for (const item of moving) {
      const owner = item instanceof TweenChain ? item.target : item;
      all.set(item, { what: `a running ${item.constructor.name} of ${titleOf(owner)}`, owner });
    }
    for (const layer of layers) {
      for (const child of layer.children) {
        // Empty, it is kept for what will be shown in it.
        const isHolder = child.constructor === Container && !child.children.length;
        if (!isHolder) all.set(child, { what: `${titleOf(child)} on the stage` });
      }
    }
    for (const key of this.#starts.keys()) if (!all.has(key)) this.#starts.delete(key);
    return all;
  }

  /** What runs now, didn't run before, and has no owner left: a line each, with the stack of its start. */
  since(before: ReadonlyMap<unknown, Running>): string[] {
    const living = ownersOnStage();
    const lasts = (owner: unknown) => living.has(owner) || lasting.some((Kind) => owner instanceof Kind);
    return [...this.running()]
      .filter(([key, { owner }]) => !before.has(key) && !lasts(owner))
      .map(([key, { what }]) => `left behind ${what}\n${this.#starts.get(key) ?? ''}`);
  }

  /** Follows the listeners of an object by its functions that add and remove one. */
  #followListeners(target: object, add: string, remove: string, what: (type: string) => string): void {
    const methods = target as Record<string, (...args: unknown[]) => unknown>;
    const { [add]: addListener, [remove]: removeListener } = methods;
    const isSame = (type: unknown, handler: unknown, owner: unknown) => (listener: Listener) =>
      listener.target === target &&
      listener.type === String(type) &&
      listener.handler === handler &&
      listener.owner === owner;
    methods[add] = (type, handler, owner) => {
      if (!this.#listeners.some(isSame(type, handler, owner))) {
        const listener = { what: what(String(type)), target, type: String(type), handler, owner };
        this.#listeners.push(this.#started(listener));
      }
      return addListener!.call(target, type, handler, owner);
    };
    methods[remove] = (type, handler, owner) => {
      const isGone = isSame(type, handler, owner);
      this.#listeners = this.#listeners.filter((listener) => !isGone(listener));
      return removeListener!.call(target, type, handler, owner);
    };
  }

  #followFrames(): void {
    const { onFrame } = clock;
    clock.onFrame = (phase, handler) => {
      const stop = onFrame.call(clock, phase, handler);
      const entry = this.#started({ what: 'a listener to frames', target: clock, type: phase, handler });
      this.#listeners.push(entry);
      return () => {
        this.#listeners = this.#listeners.filter((listener) => listener !== entry);
        stop();
      };
    };
  }

  #started<Key>(key: Key): Key {
    this.#starts.set(key, new Error().stack ?? '');
    return key;
  }
}

/** Everything that is shown, and the scopes of the screens among it. */
function ownersOnStage(): Set<unknown> {
  const found = new Set<unknown>([stage]);
  for (const object of found as Set<Container & { scope?: unknown }>) {
    if (!(object instanceof Container)) continue;
    for (const child of object.children) found.add(child);
    if (object.scope) found.add(object.scope);
  }
  return found;
}

function titleOf(object: unknown): string {
  const kind = (object as object).constructor.name;
  const name = object instanceof Container && nameOf(object);
  return name ? `${kind} "${name}"` : kind;
}
