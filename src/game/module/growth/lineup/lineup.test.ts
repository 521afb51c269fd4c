/*
 * Plays line-ups through a real client: it opens screens, taps buttons and waits until the model's
 * records change. The client enters once and serves the whole run, so what one test places is
 * still there for the next; before each test only the scene's screens are closed. The functions
 * that keep moves without gaps and trim the `unchange` list are checked directly on plain values.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { LineupChoiceView } from './LineupChoiceView';
import { LineupType, LineupUnChangeList } from './LineupConst';
import type { LineupMainView } from './LineupMainView';
import { trimUnchange, withMove, withoutMove } from './LineupRecord';
import type { Choice } from './LineupSystem';

const { vanish, secret, treasure, pet, boy, circle } = LineupType;

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter('chuguan');
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Lineup);
const openMain = (team: number, id: number) =>
  client.App.ViewManager.open(ViewConst.LineupMainView, [team, id]) as LineupMainView;

/** Presses the button of a choice screen on its first selection, and waits for the record. */
async function choose(id: number, type: number, slot = 1, index?: number): Promise<LineupChoiceView> {
  const { systems } = await import('./systems');
  // A reply shows itself by a new object in `dataMap`, so the old reference has to be taken before
  // the tap.
  const before = model().dataMap[id];
  // The view may still be open from an earlier choice: treasure and boy share one view id, and so
  // do fire and sword.
  client.App.ViewManager.close(systems[type].view);
  const view = client.App.ViewManager.open(systems[type].view, id, type, slot) as LineupChoiceView;
  if (index !== undefined) view.mainList.selectedIndex = index;
  await client.pass(600);
  client.tap(view.upBtn);
  await client.until(() => model().dataMap[id] !== before);
  return view;
}

// Taking out round 1 of 7, 8, 9 shifts the rest down. Where round 3 is empty the shift stops, so
// the 9 in round 4 stays. A move for round 5 finds round 4 empty and lands in round 3, the first
// free one, while a move for round 2 replaces the 8.
test.each([
  [withoutMove({ 1: 7, 2: 8, 3: 9 }, 1), { 1: 8, 2: 9 }],
  [withoutMove({ 1: 7, 2: 8, 4: 9 }, 1), { 1: 8, 4: 9 }],
  [withMove({ 1: 7, 2: 8 }, 5, 9), { 1: 7, 2: 8, 3: 9 }],
  [withMove({ 1: 7, 2: 8 }, 2, 9), { 1: 7, 2: 9 }],
])('moves stay without gaps: %j', (moves, expected) => expect(moves).toEqual(expected));

test.each([
  [pet, true],
  [vanish, false],
  [secret, false],
])('a change of system %i leaves the methods as they are: %s', (changed, keepsMethods) => {
  // One system is filtered out first, and the trimming then drops one entry more. With the pet
  // changed, `vanish` goes and `secret` stands for both; with `vanish` changed, `secret` may not
  // stay; with `secret` changed, `vanish` goes.
  const { unchange = [] } = trimUnchange({
    type: 1,
    unchange: LineupUnChangeList.filter((type) => type !== changed),
  });
  expect([unchange.length, unchange.includes(vanish), unchange.includes(secret)]).toEqual([
    7,
    false,
    keepsMethods,
  ]);
});

test('two line-ups are arranged from all nine systems and are the same after a reconnection', async () => {
  // Line-up 2 is filled piece by piece through the choice screens, line-up 3 afterwards by the
  // single button of the main view.
  for (const type of LineupUnChangeList) await choose(2, type);

  const view = openMain(2, 3);
  await client.pass(600);
  client.tap(view.upBtn);
  await client.until(() => !view.isTap);
  expect(client.toasts.at(-1)).toContain('已换上最强阵容');
  expect(model().getCommonData(3)).toBeUndefined();
  for (const id of [2, 3]) expect(LineupUnChangeList.filter((type) => !model().getTid(id, type))).toEqual([]);

  // `arranged` is a deep copy, so it can't change along with the live map; `before` is kept as a
  // reference to tell when the record has been replaced.
  const [before, arranged] = [model().dataMap[3], structuredClone(model().dataMap)];
  await playground.trouble('drop?account=chuguan');
  client.applyFunc(ProtoType.FIGHT_ARRAY_LOAD_REQ);
  // The record may be missing for a while during the reload; `?? before` counts that as not loaded
  // yet.
  await client.until(() => (model().dataMap[3] ?? before) !== before && client.App.readyNotify);
  expect(model().dataMap).toEqual(arranged);
});

test('a piece is taken out of its own slot, whichever slot the screen is for', async () => {
  // The index belongs to the treasure in slot 1, although the screen is opened for slot 2.
  const index = model()
    .getListByType(1, treasure)
    .findIndex(({ pos }) => pos === 1);
  const view = await choose(1, treasure, 2, index);
  // The emptied slot stays in the map as 0, because that is what `remove` of the treasures writes.
  expect(model().dataMap[1].fabao).toEqual({ fights: { 1: 0, 2: 0 } });
  expect([view.isShow(), view.mainList.selectedIndex, view.upBtn.label]).toEqual([true, index, '上阵']);
});

test('the skill that is selected at first is in sight', async () => {
  // With nothing in round 1, `first` falls back to the last skill that isn't placed. That is the
  // end of the list here, so the list has to scroll.
  const view = client.App.ViewManager.open(ViewConst.LineupVanishView, 5, vanish, 1) as LineupChoiceView;
  await client.pass(100);
  expect([view.mainList.selectedIndex, view.mainScr.scrollY > 0]).toEqual([
    view.mainList.items.length - 1,
    true,
  ]);
});

test('a skill that rises above the selected one leaves it selected', async () => {
  const gong = client.App.ControllerManager.getControllerModel(ControllerConst.Gong);
  const { systems } = await import('./systems');
  const view = client.App.ViewManager.open(systems[vanish].view, 1, vanish, 1) as LineupChoiceView;
  const { mainList } = view;
  const selected = () => (mainList.items.at(mainList.selectedIndex) as Choice).tid;
  mainList.selectedIndex = 1;
  const before = selected();
  const { mls } = gong;
  const last = (mainList.items.at(mainList.items.length - 1) as Choice).tid;
  // Levels lead the order of skills, so 5 lifts the last one above the selected one, which drops
  // to 1. The index must follow the same tid.
  client.tell(ProtoType.METHOD_PUSH, { mls: { ...mls, [last]: 5, [before]: 1 } });
  expect([mainList.selectedIndex === 1, selected()]).toEqual([false, before]);
  // Restores the levels for the tests that follow, as they share this model.
  client.tell(ProtoType.METHOD_PUSH, { mls });
});

test('two skills that are placed in a row, before the first reply, both stay', async () => {
  const { systems } = await import('./systems');
  // Nothing in the loop is awaited, so no reply is handled between the two taps and the second has
  // to build on the first. Built on an empty record instead, `withMove` would put the second skill
  // into round 1 and leave round 2 empty.
  for (const round of [1, 2]) {
    const view = client.App.ViewManager.open(systems[vanish].view, 4, vanish, round) as LineupChoiceView;
    view.mainList.selectedIndex = round - 1;
    client.skip(600);
    client.tap(view.upBtn);
  }
  await client.until(() => model().getTid(4, vanish, 2));
  expect(model().getTid(4, vanish, 1)).toBeDefined();
});

test('two skills that are taken out in a row, before the first reply, both go', async () => {
  for (const round of [1, 2, 3]) await choose(4, vanish, round);
  const view = client.App.ViewManager.open(ViewConst.LineupVanishView, 4, vanish, 1) as LineupChoiceView;
  // The ids are read before anything is taken out, since each removal shifts the later rounds.
  const [first, second, third] = [1, 2, 3].map((round) => model().getTid(4, vanish, round));
  for (const tid of [first, second]) {
    view.mainList.selectedIndex = view.mainList.items.items.findIndex(
      (choice) => (choice as Choice).tid === tid,
    );
    client.skip(600);
    client.tap(view.upBtn);
  }
  // Without the first skill the other two stand in rounds 1 and 2; without the second as well, the
  // third stands in round 1 and round 2 is empty.
  await client.until(() => !model().getTid(4, vanish, 2));
  expect(model().getTid(4, vanish, 1)).toBe(third);
});

test('the child and the formation can only be replaced', async () => {
  await choose(4, circle);
  const view = client.App.ViewManager.open(ViewConst.LineupCircleView, 4, circle) as LineupChoiceView;
  // The formation has no second label, so its button hides for a placed piece. The child has the
  // same label twice, so its button stays and the tap below must change nothing.
  expect(view.upBtn.visible).toBe(false);
  const before = model().dataMap;
  const child = client.App.ViewManager.open(ViewConst.LineupTreasureBoyView, 1, boy) as LineupChoiceView;
  client.tap(child.upBtn);
  await client.pass(1000);
  // `toBe` compares references, so even an equal map that came with a reply would fail here.
  expect(model().dataMap).toBe(before);
});

test('weaker pets make room for stronger ones, and fight beside the player at once', async () => {
  const pets = client.App.ControllerManager.getControllerModel(ControllerConst.Pet);
  const byPower = pets.getOwnedPets().sort((one, other) => other.getTotalPower() - one.getTotalPower());
  // The list runs from strong to weak, so these are the last three, written as position and id,
  // like `1:tid`. The pet at index -3 therefore takes position 1.
  const weakest = byPower.slice(-3).map(({ tid }, index) => `${index + 1}:${tid}`);
  const moves = () => [1, 2].map((round) => model().getTid(1, vanish, round));
  const chosen = moves();
  client.applyFunc(ProtoType.PET_POS_REQ, weakest.join(';'));
  await client.until(() => model().getTid(1, pet) === byPower.at(-3)?.tid);

  const role = client.App.ControllerManager.getControllerModel(ControllerConst.Avatar);
  const power = Number(role.avatarInfo.s);
  client.tap(openMain(1, 1).upBtn);
  const best = byPower.slice(0, 3).map(({ tid }) => tid);
  await client.until(() => best.every((tid) => Object.values(pets.poss).includes(tid)));
  // Arranging line-up 1 must keep the moves that were in it before.
  expect(moves()).toEqual(chosen);
  await client.until(() => Number(role.avatarInfo.s) > power);
});

test('the button comes back after a refusal', async () => {
  const view = openMain(1, 4);
  // The refusal has to be set up before the tap that sends the request.
  await playground.trouble('refuse?at=FIGHT_ARRAY_REARRANGE_REQ');
  client.tap(view.upBtn);
  expect(view.isTap).toBe(true);
  await client.until(() => !view.isTap);
  expect(model().getTid(4, pet)).toBeUndefined();
});

test('a closed line-up gives way to the first open one, and while there is none nothing can be arranged', () => {
  const { avatarInfo } = client.App.ControllerManager.getControllerModel(ControllerConst.Avatar);
  // At level 0 no line-up is open and the button is disabled. At 12 the first one is, and
  // selecting its tab again brings the button up to date.
  avatarInfo.l = 0;
  const { teamDB, upBtn } = openMain(1, 1);
  const usable = [upBtn.enabled];
  avatarInfo.l = 12;
  teamDB.setIndex(0);
  expect([...usable, upBtn.enabled]).toEqual([false, true]);
  expect(openMain(3, 5).id).toBe(1);
  // A 0 stands for an unlocked round; the others carry the level that unlocks them, so at level 12
  // the last three are locked.
  expect(
    model()
      .getOperList(1, vanish)
      .map(({ lockLevel }) => lockLevel),
  ).toEqual([0, 0, 0, 30, 60, 100]);
});
