import { clock } from '@/engine/clock';
import { BaseClass } from '../BaseClass';
import { TimerManager } from './TimerManager';

interface Job {
  thisObj: unknown;
  fun: (parameter?: never) => void;
  funPara: unknown;
  callBack: ((parameter?: never) => void) | undefined;
  para: unknown;
}

/**
 * Work that may wait: a queue of calls of which every frame runs at least one, and more while it has time.
 */
export class DelayOptManager extends BaseClass {
  /** Milliseconds of a frame after which the rest waits for the next one. */
  readonly TIME_THRESHOLD = 2;
  #jobs: Job[] = [];

  constructor() {
    super();
    TimerManager.getInstance().doFrame(1, 0, this.#runCachedFun, this);
  }

  /** Queues a call on the object, and another one that follows it. */
  addDelayOptFunction<Parameter = void, Result = void>(
    thisObj: unknown,
    fun: (parameter: Parameter) => void,
    funPara?: Parameter,
    callBack?: (parameter: Result) => void,
    para?: Result,
  ): void {
    this.#jobs.push({
      thisObj,
      fun: fun as Job['fun'],
      funPara,
      callBack: callBack as Job['callBack'],
      para,
    });
  }

  /** Drops the queued calls of this function on this object. */
  delDelayOptFunction(thisObj: unknown, fun: (parameter: never) => void): void {
    this.#jobs = this.#jobs.filter((job) => job.thisObj !== thisObj || job.fun !== fun);
  }

  clear(): void {
    this.#jobs = [];
  }

  /** Ends the service for good; the queue stays but no longer runs. */
  stop(): void {
    TimerManager.getInstance().remove(this.#runCachedFun, this);
  }

  #runCachedFun(): void {
    const start = clock.now();
    while (this.#jobs.length && clock.now() - start <= this.TIME_THRESHOLD) {
      const { thisObj, fun, funPara, callBack, para } = this.#jobs.shift()!;
      if (funPara) fun.call(thisObj, funPara as never);
      else fun.call(thisObj);
      if (para === undefined) callBack?.();
      else callBack?.call(thisObj, para as never);
    }
  }
}
