/*
 * Measures two things on the battle map: the script time of a frame while figures keep moving, and
 * the time of one path search. The model is filled first, then `timeMap` opens the view and runs
 * the moves before each frame, and the searches follow once the frames are done. Both results are
 * set against fixed budgets.
 */
import { Battle, near } from '@sandbox/modules/contest/xianmo/Battle';
import { AvatarUtil } from '@/common/AvatarUtil';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { XianmoPathFind } from '@/game/module/contest/xianmo/map/XianmoPathFind';
import type { Figure } from './BenchPage';
import { median } from './compare';
import { loadGame } from './home';
import { timeMap } from './warfare';

/** Milliseconds of script that a frame of the battle map may take, and a way across it. */
const FRAME_BUDGET = 4;
const PATH_BUDGET = 2;
const FIGURES = 100;
/**
 * About 3.33, for 60 frames a second.
 */
const PUSHES_A_FRAME = 200 / 60;
const SEARCHES = 200;

/**
 * A ratio above 1 is over the budget: 3 ms of 4 give 0.75.
 */
const against = (ours: number, yardstick: number): Figure => ({ ratio: ours / yardstick, ours, yardstick });

/** A frame of the battle map with 100 figures under 200 moves a second, and a search from corner to corner. */
export async function xianmo(): Promise<Record<string, Figure>> {
  await loadGame();
  const model = App.ControllerManager.getControllerModel(ControllerConst.Xianmo);
  const battle = new Battle(FIGURES);
  // The first fighter takes the player's own id, and a fixed place, before the picture goes into
  // the model.
  Object.assign(battle.fighters[0]!, { aid: AvatarUtil.getAid(), p: { x: 20, y: 17 } });
  model.updateData({ s: 2, ecd: 3_600_000, ...battle.picture });

  let [due, turn] = [0, 0];
  const frame = await timeMap(
    () => App.ViewManager.open(ViewConst.XianmoMainView),
    () => {
      // What is left of `due` carries over to the next frame: the first makes 3 moves and leaves
      // about 0.33, so that the rate holds on average although a frame makes only whole moves.
      for (due += PUSHES_A_FRAME; due >= 1; due--) {
        const { aid, p } = battle.fighters[turn++ % FIGURES]!;
        const body = { i: aid, p: near(p, 8) };
        model.updateRoleMove(body, false);
        model.notify(ProtoType.FAIRYWAR_MOVE_PUSH, body);
      }
    },
  );

  const corner = XianmoPathFind.grid.centreOf({ x: 2, y: 3 });
  // Each search is timed alone, so that the median can pass over single slow ones.
  const searches = Array.from({ length: SEARCHES }, () => {
    const begun = performance.now();
    XianmoPathFind.findPath(corner, { x: 38, y: 31 });
    return performance.now() - begun;
  });
  return { frame: against(frame, FRAME_BUDGET), path: against(median(searches), PATH_BUDGET) };
}
