import { registerComponents } from '@/engine/ui/registry';
import '@test/theme';
import { type Container, EventBoundary, FederatedPointerEvent } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { Touches } from '@test/Touches';
import type { HomeActData } from '@/common/activity/HomeActItem';
import { MainiconIds } from '@/common/config/MainiconIds';
import { gates } from '@/common/gates';
import { sideIcons } from '@/common/hubs/sideIcons';
import { playerSources } from '@/common/playerSources';
import { timedModes } from '@/common/timedModes';
import { clock } from '@/engine/clock';
import { liveTweens } from '@/engine/motion/TweenChain';
import type { Group } from '@/engine/ui/Group';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { FunctionID } from '@/platform/FunctionID';
import { CrossEntries } from './CrossEntries';
import { CrossEntry } from './CrossEntry';
import { HomeIconList } from './HomeIconList';
import { MainiconConfig } from './MainiconConfig';

const { mail, fs, yj, hd, fly, rankSummary, jy } = MainiconIds;
const { IOS_EXAMINE_VERIFY_SERVER, WEIXIN_EXAMINE_VERIFY_SERVER, XUNLU_EXAMINE_VERIFY_SERVER } = FunctionID;

let stage: Group;

/** Icons of the right side from the first place on; those after the second one can be folded away. */
function setIcons(...ids: number[]): void {
  const rows = ids.map((id, sequence) => ({
    ...{ id, type: 1, sequence, permanent: sequence < 2 ? 1 : 0 },
    ...{ icon: `${id}_png`, aicon: `${id}a_png`, icon2: `${id}b_png` },
  }));
  MainiconConfig.initConfig({ mainicon_icon: Object.fromEntries(rows.map((row) => [row.id, row])) });
}

function openList(isExpanded: boolean): HomeIconList {
  const list = stage.addChild(new HomeIconList());
  list.open(1, isExpanded);
  return list;
}

const fold = (list: HomeIconList) =>
  list.openGp.emit('pointertap', new FederatedPointerEvent(new EventBoundary(stage as Container)));
const count = (list: HomeIconList) => list.btnGp.children.filter(({ visible }) => visible).length;

beforeEach(() => {
  stage = commonStage();
  playerSources.hasAscended = () => false;
  services.hasFeature = () => false;
  setIcons(mail, hd, fs, yj, rankSummary);
});

test('reviewing stores see fewer icons', () => {
  const rows: [number[], number[]][] = [
    [[], [mail, hd, fs, yj, rankSummary]],
    [
      [IOS_EXAMINE_VERIFY_SERVER, WEIXIN_EXAMINE_VERIFY_SERVER],
      [mail, hd, fs, yj],
    ],
    [[WEIXIN_EXAMINE_VERIFY_SERVER], [mail]],
    [[XUNLU_EXAMINE_VERIFY_SERVER], [mail, hd, rankSummary]],
  ];
  for (const [features, ids] of rows) {
    services.hasFeature = (feature) => features.includes(feature);
    expect(MainiconConfig.getIconList('1').map(({ id }) => id)).toEqual(ids);
  }
});

test('the list folds and unfolds step by step, and ignores its arrow meanwhile', () => {
  const list = openList(true);
  expect([count(list), list.mainGp.height]).toEqual([5, 552]);
  fold(list);
  clock.advance(100, 10);
  fold(list);
  expect([count(list), list.mainGp.height > 252]).toEqual([3, true]);
  clock.advance(90, 10);
  expect([count(list), list.mainGp.height]).toEqual([2, 252]);

  fold(list);
  clock.advance(150, 10);
  expect(count(list)).toBe(4);
  clock.advance(220, 10);
  expect([count(list), list.mainGp.height]).toEqual([5, 552]);
});

test('the arrow bounces while a lit icon is folded away that the player would see', () => {
  setIcons(mail, hd, fs, fly);
  const list = openList(false);
  const bounces = () => liveTweens().has(list.arrowGp);
  const { y } = list.arrowGp;
  list.setIconEff(jy, true);
  list.setIconEff(hd, true);
  // Only who has ascended has it.
  list.setIconEff(fly, true);
  expect(bounces()).toBe(false);
  list.setIconEff(fs, true);
  expect(bounces()).toBe(true);
  fold(list);
  clock.advance(500, 10);
  expect([bounces(), list.getBtnById(fs)!.effGp.children.length]).toEqual([false, 1]);
  expect(list.arrowGp.y).toBe(y);
  list.close();
  expect([list.btnGp.children.length, liveTweens().size]).toEqual([0, 0]);
});

test('the way between the worlds is for those who have ascended, and shows where it leads', () => {
  setIcons(fly, mail);
  const list = openList(true);
  expect(list.getBtnById(fly)).toBeUndefined();
  playerSources.hasAscended = () => true;
  list.updateView();
  expect(list.getBtnById(fly)!.bgStr).toBe(`${fly}_png`);
  list.updateFlyUp(true);
  expect(list.getBtnById(fly)!.bgStr).toBe(`${fly}b_png`);
});

test('a quick second tap on what unfolds icons or contests opens none of them', () => {
  const touches = new Touches(stage.parent!);
  const opened = vi.fn();
  const tapTwice = (x: number, y: number) => {
    for (const [pause, times] of [
      [1000, 0],
      [200, 0],
      [500, 1],
    ] as const) {
      clock.advance(pause, 10);
      touches.tap(x, y);
      expect(opened).toHaveBeenCalledTimes(times);
    }
    opened.mockClear();
  };

  const list = openList(false);
  const { y, height } = list.mainGp;
  sideIcons.set(fs, { view: ViewConst.Shop, enter: opened });
  gates.set(ViewConst.Shop, {});
  tapTwice(52, y + height - 20);
  list.close();
  stage.removeChild(list);

  for (const id of [1, 2]) {
    timedModes.set(id, { picture: '', opensIn: () => 0, closesIn: () => 300, enter: opened });
  }
  registerComponents('home', { CrossEntry });
  const contests = stage.addChild(new CrossEntries());
  contests.update();
  tapTwice(50, 60);
  timedModes.clear();
});

test('contests that the player looks at keep their places until they are folded up', () => {
  const until = { 1: 900, 2: 600, 3: 300 } as Record<number, number>;
  const mode = (id: number) => ({
    picture: '',
    opensIn: () => 0,
    closesIn: () => until[id]!,
    enter: vi.fn(),
  });
  for (const id of [1, 2, 3]) timedModes.set(id, mode(id));
  registerComponents('home', { CrossEntry });
  const contests = stage.addChild(new CrossEntries());
  const seen = () => contests.list.cells.map((cell) => (cell.visible ? (cell.data as HomeActData).actId : 0));
  const tap = (part: Container) =>
    part.emit('pointertap', new FederatedPointerEvent(new EventBoundary(stage as Container)));
  contests.update();
  tap(contests.moreGp);
  expect(seen()).toEqual([1, 2, 3]);
  until[1] = 100;
  until[2] = 0;
  timedModes.set(4, { ...mode(4), opensIn: () => 50, closesIn: () => 0 });
  contests.update();
  expect(seen()).toEqual([1, 0, 3, 4]);
  tap(contests.crossImg);
  expect(seen()).toEqual([4, 3, 1]);
  // One that has ended unseen leaves no gap.
  until[3] = 0;
  tap(contests.moreGp);
  expect(seen()).toEqual([4, 1]);
  timedModes.clear();
  contests.update();
  timedModes.set(5, { ...mode(5), closesIn: () => 50 });
  contests.update();
  expect([seen(), contests.crossBtn.visible, contests.crossGp.visible]).toEqual([[5], true, false]);
  timedModes.clear();
});
