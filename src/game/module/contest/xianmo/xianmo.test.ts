/*
 * Plays the contest through against the sandbox server, with the game's own views, model and map.
 * All tests share one client and one world and run in order: the second expects the player to
 * start near where the first has left him, and later ones rely on his being in the battle. `stage`
 * sets the phase of the contest on the server, and `trouble` also brings refusals, delays and a
 * lost connection. Because the answers take time, most steps wait with `until` for a state before
 * they check it.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { XianmoMainView } from './map/XianmoMainView';
import type { XianmoWorld } from './map/XianmoWorld';
import type { XianmoFinalView } from './results/XianmoFinalView';
import type { XianmoFirstThreeView } from './results/XianmoFirstThreeView';
import type { XianmoRankView } from './results/XianmoRankView';
import type { XianmoResultView } from './results/XianmoResultView';
import { RoleState } from './XianmoConst';
import type { XianmoUtils } from './XianmoUtils';

const playground = new Playground();
let client: Client;
let world: XianmoWorld;
let utils: typeof XianmoUtils;

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Xianmo);
const map = () => client.viewOf<XianmoMainView>('XianmoMainView');
const me = () => map().mapLayer.myRole!;
const stage = (name: string) => playground.trouble(`stage?contest=仙魔战场&stage=${name}`);

/** Skips the replay, and closes the result; returns what that read. */
async function seeFight(): Promise<string> {
  await client.until(() => client.viewOf('FightBattle'));
  // The result is awaited only after the replay has been closed, as it doesn't show before.
  client.App.ViewManager.close(ViewConst.FightBattle);
  await client.until(() => client.viewOf('XianmoResultView'));
  const result = client.viewOf<XianmoResultView>('XianmoResultView');
  // Read before the tap, which closes the view.
  const text = String(result.textLb.textFlow);
  client.tap(result.coverRect);
  return text;
}

beforeAll(async () => {
  client = await playground.enter('chuguan');
  // Else a slow machine would be late for the time in which the camps gather.
  client.keepServerTime();
  // The types of these two modules at the top load nothing; the modules themselves are loaded
  // here, once the client has entered.
  world = (await import('./map/XianmoWorld')).world();
  utils = (await import('./XianmoUtils')).XianmoUtils;
});
afterAll(() => playground.close());

test('who enters while the camps gather reads his story, then walks round a wall', async () => {
  await stage('集结');
  await client.until(() => model().data.s === 1);
  utils.sendEnterGame();
  await client.until(() => client.viewOf('XianmoPlotView'));
  client.App.ViewManager.close(ViewConst.XianmoPlotView);
  expect(world.roleEntity.size).toBe(24);

  // A tap on a blocked cell gives only a message; the next one, on 14, 9 in the same row, starts
  // the walk.
  map().mapLayer.tapped({ x: 12, y: 9 });
  expect(client.toasts.at(-1)).toBe('此处无法通行');
  map().mapLayer.tapped({ x: 14, y: 9 });
  await client.until(() => me().roleState === RoleState.walking);
  // The list holds the centres of cells, so the cell is converted first. Passing 12, 6 shows that
  // the way goes round the wall at 12, 9.
  expect(me().roleAction.moveList).toContainEqual(map().mapLayer.grid.centreOf({ x: 12, y: 6 }));
  await client.until(() => me().roleState === RoleState.standing);
  expect(me().cell).toEqual({ x: 14, y: 9 });
});

test('he walks up to a point and gathers it, also when all points are built anew meanwhile', async () => {
  client.tap(world.getCollEntity(2)!.touchGp);
  await client.until(() => map().mapLayer.overlay.grpBar.visible);
  expect(me().cell).toEqual({ x: 14, y: 6 });
  // Comes while the bar is running and replaces the points, which is why point 2 is looked up anew
  // each time and not kept in a variable.
  model().notify(ProtoType.FAIRYWAR_COLLECTION_REFRESH_PUSH);
  // What he has gathered is still his when the server refuses the end.
  await playground.trouble('refuse?at=FAIRYWAR_COLLECTION_REQ');
  await client.until(() => !world.getCollEntity(2)!.isStart);
  // Leaves time for points that would wrongly be counted after the refusal.
  await client.pass(600);
  expect(model().data.jf).toBe(0);
  client.tap(world.getCollEntity(2)!.touchGp);
  // The second try goes through: it counts 10 and takes the point off the map.
  await client.until(() => model().data.jf === 10 && !world.getCollEntity(2));
  expect(me().roleState).toBe(RoleState.standing);
});

test('a sign that nobody pushes drifts back, past the middle to the other end', () => {
  const { stronghold } = map();
  const place = (h: number, n: number, ms: number) => {
    model().data.avo = [{ i: 5, c: 10, h, n }];
    stronghold.update(ms);
    return Math.round(stronghold.imgSign5.x);
  };
  // Until the strongholds are reported, `update` returns at once and the sign would stay put.
  stronghold.pointRefreshPush();
  // With 100 divisions a unit is 5.66 wide. From the middle at 328 a push of 10 for a second gives
  // 328 - 56.6, about 271; five seconds of drift add 28.3, about 300; a minute more would pass 611
  // and is held there; the last push runs into the other end at 45.
  expect([place(1, 10, 1000), place(0, 0, 5000), place(0, 0, 60_000), place(1, 9, 60_000)]).toEqual([
    271, 300, 611, 45,
  ]);
});

test('the time of a dead role runs on when somebody before him leaves', async () => {
  const [first, dead, next] = model().data.players;
  model().updateAtk({ ups: [{ aid: dead!.aid, lcd: 3000 }] });
  const body = { qs: [first!.aid] };
  // The model is changed first and the views are told after it, so that they find the new list.
  model().updateEnterOrQuit(body);
  model().notify(ProtoType.FAIRYWAR_ENTERORQUIT_PUSH, body);
  await client.pass(1500);
  // Half of the 3 seconds have gone and 1.5 reads as 2. The next player still has 0, so the time
  // has stayed with its owner and not with his place in the list.
  expect([dead!.lcd.seconds(), next!.lcd.seconds(), world.getRoleEntity(first!.aid)]).toEqual([2, 0, null]);
});

test('of one who comes while he is dead no blood shows, also where the server leaves out its 0', () => {
  // A copy of the first player without `hp`, under an id of his own, stands for the newcomer.
  const { hp: _hp, ...fallen } = { ...model().data.players[0]!, aid: 1, lcd: 3000 };
  client.tell(ProtoType.FAIRYWAR_ENTERORQUIT_PUSH, { en: [fallen] });
  expect(world.getRoleEntity(1)!.hpBar.share).toBe(0);
  // He leaves again, so that later tests don't find him among the players.
  client.tell(ProtoType.FAIRYWAR_ENTERORQUIT_PUSH, { qs: [1] });
});

test('a walk to something to gather is not mistaken for the one asked for before it', async () => {
  // Both answers come late, so the walk to the point is asked for before the answer to the step
  // left is there.
  await playground.trouble('delay?at=FAIRYWAR_MOVE_REQ&milliseconds=300&times=2');
  const { x, y } = me().cell;
  map().mapLayer.tapped({ x: x - 1, y });
  client.tap(world.getCollEntity(1)!.touchGp);
  await client.until(() => me().roleState === RoleState.walking);
  expect(model().endMoveCollId).toBeUndefined();
  // Ending up gathering shows that the second walk was the one that counted.
  await client.until(() => me().roleState === RoleState.gathering);
});

test('one attack panel shows at a time, above its neighbours and clear of the bars wherever its foe goes', async () => {
  const { clearGp, mapLayer } = map();
  const [one, other] = [...world.roleEntity.values()].filter(({ country }) => country === 2);
  // The test moves this foe about, so his place is kept and given back at the end.
  const place = other!.position.clone();
  one!.onRectClick();
  other!.onRectClick();
  expect([one!.atkGp.visible, other!.atkGp.visible]).toEqual([false, true]);
  const { buttonGp } = other!.atkGp;
  const cornerAt = (x: number, y: number, isAskedAgain = true) => {
    // Puts the foe where he appears at x, y of `clearGp`, whatever the scroll of the map, by
    // converting into the coordinates of his parent.
    other!.position.copyFrom(mapLayer.lightGroup.toLocal({ x, y }, clearGp));
    if (isAskedAgain) other!.onRectClick();
    map().update();
    const corner = clearGp.toLocal({ x: 0, y: 0 }, buttonGp);
    // Rounding can give -0, which `toEqual` tells apart from 0; `|| 0` removes it.
    return [corner.x, corner.y].map((value) => Math.round(value) || 0);
  };
  // In the open the panel's corner lies 126 left of the foe and 4 below him. The other two places
  // are outside, so the panel is held at the near and at the far corner.
  expect([cornerAt(300, 200), cornerAt(-50, -300), cornerAt(900, 2000)]).toEqual([
    [174, 204],
    [0, 0],
    [clearGp.width - buttonGp.width, clearGp.height - buttonGp.height],
  ]);
  // They don't run away from a finger with a foe who walks.
  expect([cornerAt(300, 200), cornerAt(340, 150, false)]).toEqual([
    [174, 204],
    [174, 204],
  ]);
  // The last child is drawn on top of the others.
  expect(mapLayer.lightGroup.children.at(-1) === other).toBe(true);
  other!.position.copyFrom(place);
});

/** The fallen wait around the middle of their camp. */
const isHome = () => Math.hypot(me().cell.x - 7, me().cell.y - 7) < 5;

test('he pursues and beats foes until he falls, and revives at home', async () => {
  // While the camps gather nobody else fights, and takes a foe away.
  await stage('集结');
  const texts: string[] = [];
  // Goes on until a text tells of a defeat; before the first fight there is none, and the loop is
  // entered.
  while (!texts.at(-1)?.includes('不敌')) {
    // The living foe with the most blood comes first.
    const [foe] = model()
      .data.players.filter(({ country, lcd }) => country === 2 && !lcd.value)
      .sort((one, other) => other.hp - one.hp)
      .map(({ aid }) => world.getRoleEntity(aid)!);
    client.tap(foe!.touchGp);
    expect(foe!.atkGp.visible).toBe(true);
    foe!.onAttackClick();
    expect(foe!.atkGp.visible).toBe(false);
    texts.push(await seeFight());
  }
  expect(texts[0]).toContain('你击败了');
  // His death is awaited first; otherwise the next line could pass before he has fallen.
  await client.until(() => map().mapLayer.overlay.grpDie.visible);
  await client.until(() => me().roleState !== RoleState.dead);
  expect([isHome(), me().hpBar.share]).toEqual([true, 1]);
});

test('the menu is held back on the map; closed without quitting, it opens again from what is kept', async () => {
  // False means that the menu may not change the screen yet; the question comes up instead.
  expect(utils.tabClickHandle()).toBe(false);
  await client.until(() => client.viewOf('CommonTipView'));
  map().closeSelf();
  // The question whether to leave has gone with the map.
  expect(client.isOpen('CommonTipView')).toBe(false);
  // Closing the map has stopped the loop, emptied its list and freed the menu.
  expect([world.isEnd, world.updates.size, utils.tabClickHandle()]).toEqual([true, 0, true]);

  // Whoever attacks him meanwhile may leave him a reward.
  const shows = vi.spyOn((await import('@/framework/services')).services, 'showItems').mockReturnValue();
  const kob = [{ k: 1301, v: 2 }];
  client.tell(ProtoType.FAIRYWAR_RST_PUSH, { def: { kob } });
  // With no map to tell of the fight the reward is shown directly, and once: the missing `eob`
  // makes no call.
  expect(shows.mock.calls).toEqual([[kob]]);
  shows.mockRestore();
  utils.sendEnterGame();
  // Nothing is awaited after entering, because the map opens from the model's data.
  expect(isHome()).toBe(true);
});

test('after a lost connection he is on the map again, as the server knows it', async () => {
  const before = map();
  await playground.trouble('drop');
  // A new object shows that the map was built again; the old one could still be found for a moment
  // after the drop.
  await client.until(() => map() && map() !== before && me() && client.App.readyNotify);
  expect([isHome(), client.isOpen('XianmoPlotView'), world.roleEntity.size]).toEqual([
    true,
    false,
    model().data.players.length,
  ]);
});

test('he goes for the boss; the end waits for the replay, then leads on to the ranking', async () => {
  await stage('守护神');
  await client.until(() => map().mapLayer.bossItem);
  map().mapLayer.bossItem!.attack();
  await client.until(() => client.viewOf('FightBattle'));
  // He couldn't read behind the replay who attacks him meanwhile.
  client.tell(ProtoType.FAIRYWAR_RST_PUSH, { def: { wid: 1, fid: me().aid } });
  expect(String(map().noticeLb.textFlow)).not.toContain('不敌');
  await stage('休战');
  await client.until(() => model().data.s === 0);
  // The battle is over, but the replay is still open and holds the end back.
  expect(client.viewOf('XianmoFinalView')).toBeUndefined();
  client.App.ViewManager.close(ViewConst.FightBattle);
  await client.until(() => client.viewOf('XianmoFinalView'));
  // The map has closed with the battle, and the boss fight's result doesn't get in the way of the
  // end.
  expect([map(), client.viewOf('XianmoResultView'), model().isInGame]).toEqual([undefined, undefined, false]);

  client.tap(client.viewOf<XianmoFinalView>('XianmoFinalView').okBtn);
  client.tap(client.viewOf<XianmoFirstThreeView>('XianmoFirstThreeView').rankBtn);
  // The ranking opens on the camps, hence two rows.
  await client.until(() => client.viewOf<XianmoRankView>('XianmoRankView')?.list.items.length === 2);
  expect([utils.openXianmoMainView(), client.toasts.at(-1)]).toEqual([false, '仙魔战场尚未开启']);
});

test('who quits is kept out for a while', async () => {
  await stage('开战');
  await client.until(() => model().data.s === 2);
  utils.sendEnterGame();
  await client.until(map);
  await map().applyFunc(ProtoType.FAIRYWAR_QUIT_REQ);
  // By the time the request is answered, the map is closed and the list of players emptied.
  expect([map(), model().isInGame, model().data.players]).toEqual([undefined, false, []]);
  expect(model().data.pcd.left()).toBeGreaterThan(0);
});

test('who hears too late that he has entered gets onto the map by the next tap', async () => {
  client.tell(ProtoType.FAIRYWAR_ENTER_RES, { s: 2 });
  expect(map()).toBeUndefined();
  // No wait follows: he already counts as entered, so the tap opens the map at once.
  utils.sendEnterGame();
  expect(map()).toBeDefined();
});

test('ways run straight where they can, lead somewhere when the target is blocked, and never off the map', async () => {
  const { XianmoPathFind } = await import('./map/XianmoPathFind');
  const way = (x: number, y: number) =>
    XianmoPathFind.findCells(XianmoPathFind.grid.centreOf({ x: 3, y: 4 }), { x, y })
      .map((cell) => `${cell.x},${cell.y}`)
      .join(' ');
  // A way leaves out the cell it starts from. From 3, 4 it goes diagonally to 6, 7 in three steps
  // and straight to 5, 4 in two; his own cell and one off the map give an empty way.
  expect([way(6, 7), way(5, 4), way(3, 4), way(41, 4)]).toEqual(['4,5 5,6 6,7', '4,4 5,4', '', '']);
  // The target is the wall, so the way must neither be empty nor end on it.
  expect(way(12, 9)).not.toMatch(/^$|12,9$/);
});
