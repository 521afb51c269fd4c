import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import type { BaseView } from '@/framework/view/BaseView';
import type { FightReport } from '../fight/FightReport';
import { DEFEAT } from '../fight/playThenResult';
import type { WalkOn } from './WalkRules';

/** The id of the text for a chest with nothing in it. */
export const EMPTY_CHEST = 225;

/** What the server says to the cells that were walked in a chapter. */
export interface MoveReply<Run> {
  /** One of `MapMoveSt`. */
  st?: number;
  /** 1: the map is to be drawn anew. */
  dr?: number;
  rst?: FightReport;
  /** What was found. An empty list says that it was nothing, where a missing one says nothing. */
  ob?: ItemPair[];
  dvo?: Run;
}

/** Tells the player that he has lost the run, then closes its map. */
export async function showDefeat(mapScreen: Pick<BaseView, 'closeSelf'>): Promise<WalkOn> {
  await App.ViewManager.prompt(ViewConst.CommResultView, { isSucceed: false, failText: trRich(DEFEAT) });
  mapScreen.closeSelf();
  return 'stay';
}
