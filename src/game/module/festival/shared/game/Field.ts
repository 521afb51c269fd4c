import type { Container } from 'pixi.js';
import type { TweenValues } from '@/engine/motion/TweenChain';
import { removeTweens, tween } from '@/engine/motion/tween';
import type { Point } from '@/framework/helpers/MathUtils';
import { Thing } from './Thing';

/** The things that come and go in a layer of a game. Those that have left are used again. */
export class Field<Data> {
  readonly #things = new Set<Thing<Data>>();
  readonly #idle: Thing<Data>[] = [];

  constructor(readonly layer: Container) {}

  /** What is on the field, the oldest first. The list is a copy, so things may leave while it is walked. */
  get things(): Thing<Data>[] {
    return [...this.#things];
  }

  get size(): number {
    return this.#things.size;
  }

  has(thing: Thing<Data>): boolean {
    return this.#things.has(thing);
  }

  /** Puts a thing at a place, in front of the others or behind them. */
  add(data: Data, { x, y }: Point, isBehind = false): Thing<Data> {
    const thing = this.#idle.shift() ?? new Thing(data);
    Object.assign(thing, { data, x, y, alpha: 1, rotation: 0, visible: true, eventMode: 'none' });
    thing.scale.set(1);
    thing.scope.begin();
    this.#things.add(thing);
    return this.layer.addChildAt(thing, isBehind ? 0 : this.layer.children.length);
  }

  /**
   * Moves a thing evenly, in place of any earlier move, and takes it off at the end. `onStep` runs at every step: the
   * place for its hit test.
   */
  move<Key extends keyof Thing<Data>>(
    thing: Thing<Data>,
    to: TweenValues<Key>,
    milliseconds: number,
    onStep?: (thing: Thing<Data>) => void,
  ): void {
    removeTweens(thing);
    tween(thing, { onChange: () => onStep?.(thing), onEnd: () => this.remove(thing) }).to(to, milliseconds);
  }

  /** Takes a thing off, with its look and its motions. One that has left already is passed over. */
  remove(thing: Thing<Data>): void {
    if (!this.#things.delete(thing)) return;
    removeTweens(thing);
    thing.scope.end();
    thing.removeChildren();
    thing.removeFromParent();
    this.#idle.push(thing);
  }

  clear(): void {
    for (const thing of this.things) this.remove(thing);
  }
}
