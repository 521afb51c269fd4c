/*
 * Drives the icon list with icon rows made here and a clock moved by hand, so that each moment of
 * folding and unfolding can be looked at. Every test starts from a new stage and five icons, of
 * which the first two always show. What the list asks of the outside, such as whether the player
 * has ascended, is answered by stubs that a test swaps before it opens or updates the list. Taps
 * are either emitted on the arrow itself or sent through the stage by position, where it matters
 * what lies under the finger.
 */
import '@test/theme';
import { type Container, EventBoundary, FederatedPointerEvent } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { Touches } from '@test/Touches';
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
import { HomeIconList } from './HomeIconList';
import { MainiconConfig } from './MainiconConfig';

const { mail, fs, yj, hd, fly, rankSummary, jy } = MainiconIds;
const { IOS_EXAMINE_VERIFY_SERVER, WEIXIN_EXAMINE_VERIFY_SERVER, XUNLU_EXAMINE_VERIFY_SERVER } = FunctionID;

let stage: Group;

/** Icons of the right side from the first place on; those after the second one can be folded away. */
function setIcons(...ids: number[]): void {
  // The three pictures differ by their suffix, so `bgStr` tells which one the list chose: plain,
  // `a` for the festive one, `b` for the other world.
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
/**
 * An icon about to drop in is already a child but invisible until its turn, so only visible ones
 * count.
 */
const count = (list: HomeIconList) => list.btnGp.children.filter(({ visible }) => visible).length;

beforeEach(() => {
  stage = commonStage();
  playerSources.hasAscended = () => false;
  services.hasFeature = () => false;
  setIcons(mail, hd, fs, yj, rankSummary);
});

// With the first two flags on together the list loses only the ranking, while the second flag
// alone leaves nothing but the mail: the first one wins.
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

// Five icons make 52 + 5 * 100 = 552, two make 252. Folding drops icons at 30, 70 and 110 ms and
// ends at 180, so three are left at 100 ms, and the fold called then must change nothing.
// Unfolding shows them after 60, 140 and 220 ms and ends at 360, so four are seen at 150 ms.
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

test('the arrow bounces while a lit icon is folded away', () => {
  setIcons(mail, hd, fs);
  const list = openList(false);
  const bounces = () => liveTweens().has(list.arrowGp);
  const { y } = list.arrowGp;
  // This icon has no row in the table, so its type does not match and the list must not remember
  // it. The next one always shows, so it glows in place and gives the arrow no reason to bounce.
  list.setIconEff(jy, true);
  list.setIconEff(hd, true);
  expect(bounces()).toBe(false);
  list.setIconEff(fs, true);
  expect(bounces()).toBe(true);
  fold(list);
  clock.advance(500, 10);
  // The icon did not exist when it was lit. The list kept its id and lights it on unfolding.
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
  // The list asks about ascension only when it works out its rows, so the new answer needs an
  // update to show.
  list.updateView();
  expect(list.getBtnById(fly)!.bgStr).toBe(`${fly}_png`);
  list.updateFlyUp(true);
  expect(list.getBtnById(fly)!.bgStr).toBe(`${fly}b_png`);
});

test('a quick second tap on what unfolds icons or contests opens none of them', () => {
  const touches = new Touches(stage.parent!);
  const opened = vi.fn();
  const tapTwice = (x: number, y: number) => {
    // Each row is the pause before a tap and the calls expected after it. The first tap unfolds,
    // the second comes 200 ms later and must be swallowed, the third counts. The first new icon is
    // in place after 60 + 100 ms, so without the guard the second tap could already open it.
    for (const [pause, times] of [
      [1000, 0],
      [200, 0],
      [600, 1],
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

  // Both contests share one mock, so it does not matter which of them lands under the finger.
  for (const id of [1, 2]) {
    timedModes.set(id, { picture: '', opensIn: () => 0, closesIn: () => 300, enter: opened });
  }
  const contests = stage.addChild(new CrossEntries());
  contests.update();
  tapTwice(50, 60);
  timedModes.clear();
});
