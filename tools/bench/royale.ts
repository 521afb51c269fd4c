import { freeCells, SIDE } from '@sandbox/modules/contest/battlefield/ground';
import { person } from '@sandbox/people';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BattlefieldConfig } from '@/game/module/contest/battlefield/BattlefieldConfig';
import { cellText } from '@/game/module/contest/battlefield/battlefieldRecords';
import type { Figure } from './BenchPage';
import { median } from './compare';
import { loadGame } from './home';
import { timeMap } from './warfare';

/** Milliseconds of script that a frame may take, and the search for a way. */
const BUDGET = 4;
const PATH_BUDGET = 2;
const FIGURES = 100;
const PUSHES_A_FRAME = 200 / 60;
const ROUNDS = 45;

/** A frame of the battle royale in which a hundred players are sent all over the map by 200 pushes a second. */
export async function royale(): Promise<Figure> {
  await loadGame();
  const model = App.ControllerManager.getControllerModel(ControllerConst.Battlefield);
  let turn = 0;
  const anywhere = () => cellText(freeCells[(++turn * 397) % freeCells.length]!);
  const p = Array.from({ length: FIGURES }, (_, index) => {
    const fv = { ...person(index), alias: 'S1' };
    return { aid: index ? fv.aid : model.myAid, fv, st: anywhere(), hp: 9, thp: 10, b: 3 };
  });
  model.updateData({ ecd: 3_600_000, p });

  let due = 0;
  const move = () => {
    for (due += PUSHES_A_FRAME; due >= 1; due--) {
      const body = { up: [{ aid: p[turn % FIGURES]!.aid, st: anywhere() }] };
      model.updateData(body);
      model.notify(ProtoType.WAN_XIAN_PUSH_ROBOT_MOVE, body);
    }
  };
  const ours = await timeMap(() => App.ViewManager.open(ViewConst.BattlefieldMainView), move);
  return { ratio: ours / BUDGET, ours, yardstick: BUDGET };
}

/** The search for a way from one corner of its map to the opposite one. */
export async function royalePath(): Promise<Figure> {
  await loadGame();
  const search = () => {
    const start = performance.now();
    for (let times = 0; times < 10; times++) BattlefieldConfig.getPath(0, 0, SIDE - 1, SIDE - 1);
    return (performance.now() - start) / 10;
  };
  const ours = median(Array.from({ length: ROUNDS }, search));
  return { ratio: ours / PATH_BUDGET, ours, yardstick: PATH_BUDGET };
}
