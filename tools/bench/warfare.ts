import { War } from '@sandbox/modules/contest/warfare/War';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { LayerManager } from '@/framework/view/layers';
import type { Figure } from './BenchPage';
import { median } from './compare';
import { loadGame, timeFrames } from './home';
import { leaveOutPixels, startStage } from './scene';

/** Milliseconds of script that a frame of the camp war may take. */
const BUDGET = 4;
const FIGURES = 200;
/** So many teams get a new cell in a batch, one batch every so many frames: each team once a second. */
const BATCH = 20;
const PAUSE = 6;
const ROUNDS = 45;

/** A frame of the camp war's map on which 200 teams of one to three keep flying, against its budget. */
export async function warfare(): Promise<Figure> {
  await loadGame();
  const model = App.ControllerManager.getControllerModel(ControllerConst.Warfare);
  const { teams, dots } = new War(undefined, FIGURES);
  for (const dot of dots) dot.occupied = [];
  teams[0]!.vos[0]!.vo.aid = teams[0]!.leader = model.getAid();
  model.take({ c: 1, remain: 3600, tvo: teams, map: { dots } }, ProtoType.WARFARE_LOAD_RES);
  const open = () => {
    App.ViewManager.open(ViewConst.WarfareMapView);
    App.ViewManager.close(ViewConst.WarfareGuideView);
  };

  let [frame, turn] = [0, 0];
  const move = () => {
    if (frame++ % PAUSE) return;
    const ut = Array.from({ length: BATCH }, () => {
      const team = teams[turn++ % FIGURES]!;
      // Half the map away, so that nobody arrives before he is sent on.
      team.point = { x: ((team.point.x + 11) % 24) + 1, y: ((team.point.y + turn * 7) % 24) + 1 };
      return { teamPush: { update: { ...team } } };
    });
    model.take({ ut }, ProtoType.WARFARE_BATCH_PUSH);
    model.notify(ProtoType.WARFARE_BATCH_PUSH, { ut });
  };
  const ours = await timeMap(open, move);
  return { ratio: ours / BUDGET, ours, yardstick: BUDGET };
}

/** The milliseconds of script in a frame of a map, before each of which `move` runs. */
export async function timeMap(open: () => void, move: () => void): Promise<number> {
  stage.removeChildren();
  stage.addChild(LayerManager.UI_Main);
  open();
  const renderer = await startStage();
  // Until the pictures are there.
  for (let waited = 0; waited < 40; waited++) {
    await new Promise((next) => setTimeout(next, 100));
    clock.frame();
  }
  leaveOutPixels(renderer);
  clock.manual(clock.now());
  return median(Array.from({ length: ROUNDS }, () => timeFrames(move)));
}
