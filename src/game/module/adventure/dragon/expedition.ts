import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';

/** What the dungeon needs of the soul expedition, whose runs count as challenges too. Times are milliseconds. */
export interface Expedition {
  isLearn?: unknown;
  /** The runs that it has used. */
  useNum: number;
  /** The one that is under way: its chapter, the time of one run, the runs ordered, and how many of them don't count. */
  obing?: { map: number; interval: number; nowTotalNum: number; pos: number };
  getOutingCd(): number;
}

export function expedition(): Expedition | undefined {
  return App.ControllerManager.getControllerModel(ControllerConst.SoulOut);
}
