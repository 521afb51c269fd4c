import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import { DragonConfig } from '@/game/module/adventure/dragon/DragonConfig';
import { type ChapterEntry, chapterEntries } from '@/game/module/adventure/shared/chapterEntries';
import { SoulOutConfig } from './SoulOutConfig';

/** The expedition that is under way. Times are milliseconds. */
export interface Outing {
  map: number;
  /** What was left of all its runs when it was told. */
  endTime: number;
  /** The time of one run, and the runs that were ordered. */
  interval: number;
  nowTotalNum: number;
  /** The runs that don't count as challenges of this day. */
  pos: number;
}

export interface SoulOutBody {
  /** The expedition. Only a load must bring it: the end and the reply to a recall end it by themselves. */
  obing?: Outing | null;
  addNum?: number;
  /** The qualities that are sold, all of them. */
  qList?: readonly number[];
  /** What the soul brings home. */
  ob?: readonly ItemPair[];
}

/** What the server has said of the soul expedition. */
export class SoulOutModel extends BaseModel {
  isLearn = false;
  canShrinkTime = false;
  canAutoSale = false;
  /** The tries that items have added, and the runs that are used. */
  addNum = 0;
  useNum = 0;
  /** The qualities that are sold by themselves. */
  qList: readonly number[] = [];
  obing: Outing | undefined;
  #end = new Countdown();

  /** A load without an expedition says that none is under way. */
  override updateData(body: SoulOutBody, options?: MergeOptions): void {
    super.updateData(body);
    if (body.obing === null || (options?.replace && !body.obing)) this.obing = undefined;
    if (body.obing) this.#end = new Countdown(body.obing.endTime, 'ms');
  }

  getEveryOutTotalNum(): number {
    return SoulOutConfig.getExploreTimes() + this.addNum;
  }

  getOutingCd(): number {
    return this.obing ? this.#end.left() : 0;
  }

  /** The run at hand: its number, and the milliseconds that are left of it. */
  getRun(): { number: number; left: number } {
    const { interval = 1, nowTotalNum = 0 } = this.obing ?? {};
    const all = this.getOutingCd();
    return {
      number: Math.max(1, Math.ceil((interval * nowTotalNum - all) / interval)),
      left: all % interval || Math.min(all, interval),
    };
  }

  getMapList(): ChapterEntry[] {
    const { passedDragons } = App.ControllerManager.getControllerModel(ControllerConst.Dragon);
    const all = DragonConfig.chapter.rows.map(({ id }) => Number(id));
    return chapterEntries(passedDragons, all, (id) => DragonConfig.getDragonDataById(id)?.name);
  }
}
