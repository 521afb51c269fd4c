import { clock } from '@/engine/clock';
import { guard } from '@/engine/guard';
import { BaseClass } from '../BaseClass';
import { ObjectPool } from './ObjectPool';
import { type TimerCallback, TimerHandler } from './TimerHandler';

ObjectPool.register('TimerHandler', () => new TimerHandler());

/** Names a running timer; one that has ended names nothing. */
type TimerHandle = number;

type TimerSettings = [
  delay: number,
  repeatCount: number,
  method: TimerCallback | undefined,
  owner?: unknown,
  complete?: () => void,
  completeOwner?: unknown,
];

/**
 * The timers of the client, in milliseconds or frames. A callback and its owner have one timer at the most: a
 * new one replaces the old. They run in the first step of every frame of the clock.
 */
export class TimerManager extends BaseClass {
  #timers: TimerHandler[] = [];
  #currTime = clock.now();
  #currFrame = 0;
  #timeScale = 1;
  #lastSerial = 0;

  constructor() {
    super();
    clock.onFrame('timers', () => this.#onEnterFrame());
  }

  /** The number of timers, with those that were removed since the last frame. */
  get count(): number {
    return this.#timers.length;
  }

  /**
   * The timers that run now. What a screen leaves behind shows by serial numbers that were not there before.
   */
  get running(): readonly Readonly<TimerHandler>[] {
    return this.#timers.filter((timer) => !timer.$isDel);
  }

  /** Scales the elapsed time that callbacks are told, not when they run. */
  setTimeScale(scale: number): void {
    this.#timeScale = scale;
  }

  /**
   * Calls back every `delay` milliseconds, `repeatCount` times or for ever (0), and calls `complete` after
   * the last run. Starts nothing when the delay or the count is negative or the callback is missing.
   */
  doTimer(...settings: TimerSettings): TimerHandle | undefined {
    return this.#create(false, ...settings);
  }

  /** The same, with the delay in frames. */
  doFrame(...settings: TimerSettings): TimerHandle | undefined {
    return this.#create(true, ...settings);
  }

  remove(method: TimerCallback, owner?: unknown): void {
    const timer = this.#find(method, owner);
    if (timer) timer.$isDel = true;
  }

  removeByHandler(handle: TimerHandle | undefined): void {
    const timer = this.#timers.find(({ serial }) => serial === handle);
    if (timer) timer.$isDel = true;
  }

  /** Removes every timer of the owner. */
  removeAll(owner: unknown): void {
    for (const timer of this.#timers) {
      if (timer.methodObj === owner) timer.$isDel = true;
    }
  }

  isExists(method: TimerCallback, owner?: unknown): boolean {
    return this.#find(method, owner) !== undefined;
  }

  isExistsByHandler(handle: TimerHandle | undefined): boolean {
    return this.#timers.some(({ serial, $isDel }) => serial === handle && !$isDel);
  }

  #find(method: TimerCallback, owner: unknown): TimerHandler | undefined {
    return this.#timers.find(
      (timer) => !timer.$isDel && timer.method === method && timer.methodObj === owner,
    );
  }

  #create(userFrame: boolean, ...settings: TimerSettings): TimerHandle | undefined {
    const [delay, repeatCount, method, owner, complete, completeOwner] = settings;
    if (delay < 0 || repeatCount < 0 || !method) return undefined;
    this.remove(method, owner);
    const timer = ObjectPool.pop<TimerHandler>('TimerHandler');
    timer.serial = ++this.#lastSerial;
    timer.userFrame = userFrame;
    timer.delay = delay;
    timer.repeat = repeatCount === 0;
    timer.repeatCount = repeatCount;
    timer.dealTime = clock.now();
    timer.exeTime = delay + (userFrame ? this.#currFrame : timer.dealTime);
    timer.method = method;
    timer.methodObj = owner;
    timer.complateMethod = complete;
    timer.complateMethodObj = completeOwner;
    this.#timers.push(timer);
    return timer.serial;
  }

  /** Last started, first run. Timers that a callback starts wait for the next frame. */
  #onEnterFrame(): void {
    this.#currFrame++;
    this.#currTime = clock.now();
    for (let index = this.#timers.length - 1; index >= 0; index--) {
      const timer = this.#timers[index]!;
      const isLast = timer.repeatCount === 1 && !timer.userFrame;
      if (isLast) timer.exeTime += clock.delayOf(timer.dealTime, timer.exeTime - timer.dealTime);
      const reached = timer.userFrame ? this.#currFrame : this.#currTime;
      if (!timer.$isDel && reached >= timer.exeTime) this.#run(timer);
    }
    this.#sweep();
  }

  /**
   * The next run counts from when this one was due, so a timer that fell behind catches up, one run a frame. What it has
   * slept through it doesn't make up for.
   */
  #run(timer: TimerHandler): void {
    guard(() => timer.method!.call(timer.methodObj, (this.#currTime - timer.dealTime) * this.#timeScale));
    timer.dealTime = this.#currTime;
    if (clock.missed && !timer.userFrame) timer.exeTime = this.#currTime;
    timer.exeTime += timer.delay;
    if (timer.repeat) return;
    if (timer.repeatCount > 1) {
      timer.repeatCount--;
      return;
    }
    guard(() => timer.complateMethod?.call(timer.complateMethodObj));
    timer.$isDel = true;
  }

  #sweep(): void {
    let kept = 0;
    for (const timer of this.#timers) {
      if (timer.$isDel) {
        timer.$clear();
        ObjectPool.push(timer);
      } else {
        this.#timers[kept++] = timer;
      }
    }
    this.#timers.length = kept;
  }
}
