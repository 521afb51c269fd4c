import { makeUpFight } from '@sandbox/fights/fightReport';
import type { Tables } from '@sandbox/module';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import type { Figure } from './BenchPage';
import { loadGame, timeFrames } from './home';
import { leaveOutPixels, startStage } from './scene';

/** Milliseconds of script that a frame of a battle may take. */
const BUDGET = 4;

/** The average frame of a battle of eight against eight with all there is, against its budget. */
export async function battle(): Promise<Figure> {
  const tables = (await loadGame()) as Tables;
  const foe = { aid: 2, n: '月下听松', ge: 2 };
  const { report } = makeUpFight(
    tables,
    { aid: 1, n: '云中客', ge: 1 },
    { foe, size: 8, lavish: true, seed: 3, rounds: 2 },
  );
  stage.removeChildren();
  stage.addChild(LayerManager.UI_Popup);
  leaveOutPixels(await startStage());
  clock.manual(clock.now());

  const play = async (pause: number) => {
    const times: number[] = [];
    let isOver = false;
    services.playFight(report, () => {
      isOver = true;
    });
    while (!isOver) {
      times.push(timeFrames(() => {}));
      await new Promise((next) => setTimeout(next, pause));
    }
    return times.reduce((sum, time) => sum + time) / times.length;
  };
  // Once ahead and slowly, so that the pictures are there.
  await play(40);
  const ours = await play(0);
  return { ratio: ours / BUDGET, ours, yardstick: BUDGET };
}
