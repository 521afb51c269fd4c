import type { Container } from 'pixi.js';
import '@/game/modules';
import { ActEnterConfig } from '@/common/activity/ActEnterConfig';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { activities } from '@/common/activity/activities';
import { activity } from '@/common/activity/activity';
import { ItemIds } from '@/common/config/ItemIds';
import { MainiconIds } from '@/common/config/MainiconIds';
import { clock } from '@/engine/clock';
import { host } from '@/engine/host/host';
import { resources } from '@/engine/loader/resources';
import { stage } from '@/engine/Stage';
import { addTheme, type Theme } from '@/engine/ui/theme';
import { App } from '@/framework/App';
import type { GameTables } from '@/framework/config/Table';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { Modules } from '@/framework/module/Modules';
import { LayerManager } from '@/framework/view/layers';
import type { HomeBottomView } from '@/game/module/home/home/HomeBottomView';
import type { HomeView } from '@/game/module/home/home/HomeView';
import { unpackTables } from '@/login/game/unpackTables';
import type { Figure } from './BenchPage';
import { compare, median } from './compare';
import { finishUploads, leaveOutPixels, startBare, startStage } from './scene';

/** A frame of a 60 Hz screen, in milliseconds. */
const FRAME = 1000 / 60;
const FRAMES = 20;
const ROUNDS = 60;
const NOTIFICATIONS = 500;

/** Events with an icon of their own, under controllers whose modules don't matter here. */
const EVENTS = (
  [
    'MoonAct',
    'WarmAct',
    'FlatAct',
    'CoolAct',
    'QixiAct',
    'WomanAct',
    'VolumeAct',
    'XzslAct',
    'ScxbAct',
  ] as const
).map((name, index) => ({ name, id: 900_001 + index }));

/** A frame of the home screen with every icon glowing, against as many bare sprites that all move. */
export async function home(): Promise<Figure> {
  await openHome();
  clock.manual(clock.now());
  return compare(() => timeFrames(() => {}), await startBare(countDrawn(stage), 0));
}

/**
 * The same while modules change 500 times a second, the role, its things, and events by turns, against the time that a
 * frame has.
 */
export async function busyHome(): Promise<Figure> {
  await openHome();
  return timeChanges([]);
}

/** The same with a busy screen over it: `changes` are those that it hears besides. */
export function timeChanges(changes: readonly (() => void)[]): Figure {
  clock.manual(clock.now());
  const { Avatar, Setting, Pack, Activity } = ControllerConst;
  const own = [Avatar, Setting, Pack, Activity].map((id) => App.ControllerManager.getControllerModel(id)!);
  const models = [...own, ...EVENTS.map(({ id }) => ActivityUtil.getActivityModelById(id)!)];
  const all = [...models.map((model) => () => model.notify()), ...changes];
  let [due, turn] = [0, 0];
  const rounds = Array.from({ length: ROUNDS }, () =>
    timeFrames(() => {
      for (due += NOTIFICATIONS / 60; due >= 1; due -= 1) all[turn++ % all.length]!();
    }),
  );
  const ours = median(rounds);
  return { ratio: ours / FRAME, ours, yardstick: FRAME };
}

/** What a frame costs on average of some; without the painting of pixels, as in `scene`. */
export function timeFrames(change: () => void): number {
  const start = performance.now();
  for (let frame = 0; frame < FRAMES; frame++) {
    change();
    clock.advance(FRAME, FRAME);
  }
  const spent = performance.now() - start;
  finishUploads(stage.renderer!);
  return spent / FRAMES;
}

function countDrawn(object: Container): number {
  if (!object.visible) return 0;
  const own = 'renderPipeId' in object ? 1 : 0;
  return object.children.reduce((sum, child) => sum + countDrawn(child), own);
}

/** Brings skins, tables and modules, and a role to play. */
export async function loadGame(): Promise<GameTables> {
  const { text } = await host().request({ url: '/resource/default.thm.json' });
  addTheme(JSON.parse(text) as Theme);
  await resources.loadConfig('default.res.json', '/resource/');
  const tables = await unpackTables(
    new Uint8Array((await resources.getResAsync('config_bz')) as ArrayBuffer),
  );
  Modules.getInstance().initConfig(tables);
  Modules.getInstance().register();
  const role = { id: 1, n: '云中客', ge: 1, l: 86, exp: 1000, s: 96_420, sod: 12 };
  App.ControllerManager.getControllerModel(ControllerConst.Avatar).initAvatarData(role);
  App.readyNotify = true;
  return tables;
}

export async function openHome(): Promise<void> {
  await loadGame();
  startEvents();

  stage.removeChildren();
  stage.addChild(LayerManager.GAME, LayerManager.FIXED_UI);
  App.ViewManager.closeAll();
  App.ViewManager.open(ViewConst.HomeHead, [ItemIds.Power, ItemIds.stone, ItemIds.exp]);
  const menu = App.ViewManager.open(ViewConst.HomeBottom, ViewConst.HomeBase) as HomeBottomView;
  const screen = App.ViewManager.open(ViewConst.HomeBase) as HomeView;
  for (const id of Object.values(MainiconIds)) screen.setIconListEff(id, true);
  for (let id = 1; id <= 7; id++) menu.getBtnById(id)?.glow(true);
  const renderer = await startStage();
  // Until the pictures are there.
  for (let waited = 0; waited < 40; waited++) {
    await new Promise((next) => setTimeout(next, 100));
    clock.frame();
  }
  leaveOutPixels(renderer);
}

function startEvents(): void {
  const rows = EVENTS.map(({ id }, index) => [
    id,
    { id, enter: id, type: 1, index, img: `hd_btn_${index}_png` },
  ]);
  const tables = { entries_enter: Object.fromEntries(rows), entries_activity: Object.fromEntries(rows) };
  ActEnterConfig.initConfig(tables);
  for (const { name, id } of EVENTS) {
    if (!activities.has(id)) {
      const { controller } = activity({ name, ids: [id], red: () => 1 });
      App.ControllerManager.register(ControllerConst[name], new controller!());
    }
    const event = ActivityUtil.getActivityModelById(id)!;
    event.updateActivityByServer({ id, rs: 86_400 }, 0);
    event.openState = event.isExist = true;
  }
}
