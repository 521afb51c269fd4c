/*
 * Plays the battle royale from the queue to the final result, with one client in a sandbox that
 * all tests share. The tests run in order and build on each other: the second joins the game that
 * the following ones play on, and positions, bag and open views carry over. News comes in two
 * ways: `tell` writes it straight into the client's model, while `playground.trouble` makes the
 * sandbox delay, refuse or drop requests or jump to a stage. A test that lets robots attack has to
 * quieten them again before it ends.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { CommResultView } from '@/common/popup/result/CommResultView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { SocketConst } from '@/framework/net/SocketConst';
import type { BattlefieldBody } from './battlefieldRecords';
import type { BattlefieldMatchShowView } from './lobby/BattlefieldMatchShowView';
import type { BattlefieldMatchView } from './lobby/BattlefieldMatchView';
import type { BattlefieldMainView } from './map/BattlefieldMainView';

const playground = new Playground();
let client: Client;

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Battlefield);
const main = () => client.viewOf<BattlefieldMainView>('BattlefieldMainView');
const map = () => main().mapLayer;
const ask = (id: number, ...args: unknown[]) => client.applyFunc(id, ...args);

/**
 * The model takes the news in before the listeners are told, so they read the new state and not
 * the old one.
 */
function tell(body: BattlefieldBody): void {
  model().updateData(body);
  model().notify(ProtoType.WAN_XIAN_PUSH_REFRESH, body);
}

const gate = () => client.viewOf<BattlefieldMatchView>('BattlefieldMatchView');

/**
 * Returns right after the tap on the enter button, without waiting for the map. `join` adds that
 * wait, while the test of the late answer uses the gap.
 */
async function askIn(): Promise<void> {
  await client.pass(600);
  client.tap(gate().matchBtn);
  await client.until(() => model().isMatch);
  await client.meanwhile(() => client.viewOf('BattlefieldMatchShowView'));
  await client.pass(600);
  client.tap(client.viewOf<BattlefieldMatchShowView>('BattlefieldMatchShowView').enterBtn);
}

/**
 * The map counts as ready when it has as many figures for items and monsters together as the model
 * has objects; an open view alone isn't enough to tap on.
 */
async function join(): Promise<void> {
  await askIn();
  await client.until(
    () => main() && map().items.all.length + map().monsters.all.length === model().game.m.size,
  );
  // The game begins with the first step, and no robot comes unasked.
  await ask(ProtoType.WAN_XIAN_MOVE_REQ, '15,15');
  // An hour in milliseconds. Tests that want an attack set `ecd` to 200_000 and then put this
  // value back.
  tell({ ecd: 3_600_000 });
}

async function closeResult(): Promise<void> {
  await client.pass(1500);
  client.tap(client.viewOf<CommResultView>('CommResultView').coverRect);
  await client.pass(600);
}

/**
 * Closing the fight brings up its result, whose text is read before `closeResult` takes that view
 * away.
 */
async function skipFight(): Promise<string> {
  await client.until(() => client.viewOf('FightBattle'));
  client.App.ViewManager.close(ViewConst.FightBattle);
  await client.until(() => client.viewOf('CommResultView'));
  const { text } = client.viewOf<CommResultView>('CommResultView').textLb;
  await closeResult();
  return text;
}

beforeAll(async () => {
  client = await playground.enter('chuguan');
  // Nobody roams, and all that is laid by chance lies in one corner.
  vi.spyOn(Math, 'random').mockReturnValue(0.999);
});
afterAll(() => playground.close());

test('who has queued leaves the queue by the same button, and by leaving the gate', async () => {
  // One button serves both ways, so `isMatch` names the state that the tap has to lead to.
  const queue = async (isMatch: boolean) => {
    // At once: the server finds a game soon, however slow the machine is.
    client.skip(600);
    client.tap(gate().matchBtn);
    await client.until(() => model().isMatch === isMatch);
  };
  expect(model().checkOpen()).toBe(true);
  await queue(true);
  expect(gate().currentState).toBe('queued');
  await queue(false);
  expect(gate().currentState).toBe('open');
  await queue(true);
  gate().closeSelf();
  await client.until(() => !model().isMatch);

  model().checkOpen();
  // The gate closes while the request to queue is still under way. Even after its answer has come
  // in, the player has to end up outside the queue.
  const queued = ask(ProtoType.WAN_XIAN_MATCH_REQ);
  gate().closeSelf();
  await queued;
  await client.until(() => !model().isMatch);
});

test('the player is matched, reads the rules of his first game and flies round a rock', async () => {
  expect(model().getAllRed() && model().checkOpen()).toBe(true);
  // Left open during the matching, so that entering the game has something to close.
  client.App.ViewManager.open(ViewConst.BattlefieldRankView);
  await join();
  expect(client.isOpen('BattlefieldRankView')).toBe(false);
  expect(client.viewOf('BattlefieldHelpView')).toBeDefined();
  client.App.ViewManager.close(ViewConst.BattlefieldHelpView);
  const own = map().myPanel!;
  // A tap on this cell must not set him moving. The flight to 20,16 later has to get past it.
  map().tapped({ x: 18, y: 16 });
  expect(own.isMove).toBe(false);
  await client.pass(100);
  // The next tap comes while he is on his way here and has to replace this target.
  map().tapped({ x: 16, y: 15 });
  client.skip(100);
  map().tapped({ x: 20, y: 16 });
  // Neither other news nor the answer to his first step call him back.
  for (const news of [{ hp: 999 }, { st: '16,15' }]) tell({ up: [{ aid: model().myAid, ...news }] });
  expect(own.end).toEqual({ x: 20, y: 16 });
  const cells = new Set<string>();
  // `add` returns the set, which is truthy, so each poll notes the cell under him and the wait
  // ends once he stands. A cell is 80 pixels wide: x 1450 and y 1150 give "18,14".
  await client.until(() => cells.add(`${Math.floor(own.x / 80)},${Math.floor(own.y / 80)}`) && !own.isMove);
  // He may cross column 18 in row 14 alone, which proves the detour: a straight way from row 15 to
  // row 16 would never touch that row.
  expect([...cells].filter((cell) => cell.startsWith('18,'))).toEqual(['18,14']);
  await client.until(() => model().myVo?.x === 20);
});

test('a robot attacks once, whatever the player reads, and he revives elsewhere', async () => {
  const send = vi.spyOn(client.App.Socket, 'send');
  // Keeps the bodies of attack requests and drops everything else that is sent, so the final
  // comparison also fails on a second attack.
  const attacks = () =>
    send.mock.calls.flatMap(([{ type, body }]) => (type === ProtoType.WAN_XIAN_ATK_PLAYER_REQ ? [body] : []));
  client.App.ViewManager.open(ViewConst.BattlefieldHelpView);
  await playground.trouble('delay?at=WAN_XIAN_ATK_PLAYER_REQ&milliseconds=500');
  // Both robots stand next to his cell 20,16, one to the right and one below, yet just one attack
  // may go out.
  tell({
    ecd: 200_000,
    up: [
      { aid: 2, st: '21,16', rev: 1 },
      { aid: 3, st: '20,17', rev: 1 },
    ],
  });
  await client.pass(300);
  client.App.ViewManager.close(ViewConst.BattlefieldHelpView);
  // The attacker leaves while its delayed request is still unanswered; neither this nor the second
  // robot beside him may lead to another request.
  tell({ up: [{ aid: 2, st: '1,1', rev: 1 }] });
  await client.pass(600);
  tell({ ecd: 3_600_000 });
  expect(await skipFight()).toContain('不敌');
  expect(attacks()).toEqual([{ aid: 2, robot: true }]);
  // The fight has cost him a life, and he stands on a new cell. The next test puts its robot on
  // 29,29 and so depends on this.
  expect([model().myVo?.b, map().myPanel?.end]).toEqual([2, { x: 29, y: 29 }]);
  await client.pass(30_000);
});

test('a robot whose attack is refused leaves the player in peace for a while', async () => {
  await playground.trouble('refuse?at=WAN_XIAN_ATK_PLAYER_REQ&times=2');
  const before = client.toasts.length;
  tell({ ecd: 200_000, up: [{ aid: 3, st: '29,29', rev: 1 }] });
  // One refusal after 2000 ms, two after 4000. A robot that tried again at once would use up both
  // in the first round and fail the count.
  for (const refusals of [1, 2]) {
    await client.pass(2000);
    expect(client.toasts.slice(before)).toHaveLength(refusals);
  }
  tell({ ecd: 3_600_000, up: [{ aid: 3, st: '1,1', rev: 1 }] });
});

test('he collects, lays a trap, beats a monster and chases a robot down', async () => {
  // The three objects are a piece of equipment, a skill and a consumable, each with its own
  // opening words in the toast.
  for (const [uid, name] of [
    [1, '装备了'],
    [2, '学会了'],
    [3, '获得了'],
  ] as const) {
    await client.pass(100);
    const own = map().myPanel!;
    const find = map().items.get(uid)!;
    client.tap(find.iconImg);
    // Who taps again on the last steps picks it up there and then, and no more on arrival.
    await client.until(() => Math.hypot(find.x - own.x, find.y - own.y) < 90);
    client.tap(find.iconImg);
    await client.until(() => !own.isMove && client.toasts.some((text) => text.startsWith(name)));
  }
  // A second request on arrival would find the object gone and say so.
  expect(client.toasts).not.toContain('它已经不在了');
  expect([model().e, model().sk, model().i]).toEqual([{ 1: 1 }, [1], [8]]);
  await client.pass(100);
  expect(map().actions.onUse(8)).toBe(true);
  // Not awaited, so that the request to throw away slot 0 meets this one still under way and is
  // turned down as repeated.
  void ask(ProtoType.WAN_XIAN_USE_ITEM_REQ, 0);
  // What moves up in the bag isn't thrown away instead.
  expect(await ask(ProtoType.WAN_XIAN_LOSE_ITEM_REQ, 0)).toMatchObject({ ok: false, repeated: true });
  await client.until(() => map().items.get(model().game.trapAt({ x: 14, y: 17 })?.uid)?.iconImg.visible);
  // With the trap laid, `onUse` answers false for the same consumable, and the bag slot then sends
  // no request.
  expect(map().actions.onUse(8)).toBe(false);

  await client.pass(100);
  client.tap(map().monsters.get(4)!);
  expect(await skipFight()).toBe('你击败了灵狐，它留下了神行符');

  const robot = map().players.get(1)!;
  // Also beside a foe at the side of the window, both buttons lie within it.
  for (const side of [-4, 4]) {
    // The last argument makes it a leap, so the robot is at the edge at once and needs no flight.
    robot.goTo({ x: 15 + side, y: 15 }, undefined, true);
    map().onPlayer(robot);
    await client.pass(600);
    const middle = map().windowPointOf(robot).x + Number(robot.btnGp.horizontalCenter);
    // The distance of the buttons' middle from that of the map, plus half their width, must stay
    // below half the map. On a map 720 wide, buttons 200 wide need a middle between 100 and 620.
    expect(Math.abs(middle - map().width / 2) + robot.btnGp.width / 2).toBeLessThan(map().width / 2);
  }
  client.tap(robot.attackBtn);
  expect(await skipFight()).toContain('你击败了');
  expect(main().killLb.text).toBe('1');
});

test('what is kept for another, no better or gone is not picked up', async () => {
  // Each object meets another obstacle: 901 is kept for player 7 for 400 ms more, 902 is no better
  // than the worn piece 5, and 903 is a skill while three are already known.
  tell({
    e: { 1: 5 },
    sk: [1, 2, 3],
    um: [
      { uid: 901, t: 1, tid: 2, aid: 7, pcd: 400 },
      { uid: 902, t: 1, tid: 1 },
      { uid: 903, t: 2, tid: 4 },
    ],
  });
  // 999 was never laid. The first three calls each end in a toast, with 400 ms told as 1 second;
  // 903 opens the choice of a skill instead.
  for (const uid of [901, 902, 999, 903]) map().actions.pickupItem(uid);
  expect(client.toasts.slice(-3)).toEqual(['1 秒后才能拾取', '身上的装备不比它差', '它已经不在了']);
  expect(client.viewOf('BattlefieldSkillView')).toBeDefined();
  tell({ rm: [903] });
  expect(client.viewOf('BattlefieldSkillView')).toBeUndefined();
});

test('a choice of what to give up ends when some of it is lost', () => {
  tell({ i: [2, 4], um: [{ uid: 905, t: 3, tid: 5 }] });
  map().actions.pickupItem(905);
  // The same bag in a new array is no change, so the view has to compare contents and stay open.
  tell({ i: [2, 4] });
  expect(client.viewOf('BattlefieldPropView')).toBeDefined();
  tell({ i: [4] });
  expect(client.viewOf('BattlefieldPropView')).toBeUndefined();
});

test('hiding takes another figure away until a second after its time, and his buttons for good', async () => {
  const other = map().players.get(4)!;
  map().onPlayer(other);
  tell({ up: [{ aid: 4, icd: 1000 }] });
  // Hidden for 1000 ms plus one second: at 1500 he is still away, at 2300 he is back.
  await client.pass(1500);
  expect(other.visible).toBe(false);
  await client.pass(800);
  expect([other.visible, other.btnGp.visible]).toEqual([true, false]);
  // So does a leap of the player's own, which leaves the other behind.
  map().onPlayer(other);
  const { x, y } = map().myPanel!.end!;
  map().myPanel!.goTo({ x: x + 1, y }, undefined, true);
  expect(other.btnGp.visible).toBe(false);
});

test('who has lost his last life no longer counts among the living', () => {
  const living = Number(main().aliveLb.text);
  tell({ up: [{ aid: 4, b: 0 }] });
  expect(Number(main().aliveLb.text)).toBe(living - 1);
});

test('the poison ends the game, and its result leads back to the gate', async () => {
  await playground.trouble('stage?contest=绝地求仙&stage=毒雾遍地');
  await client.until(() => main().buckleGp.visible);
  await client.meanwhile(() => client.viewOf('CommResultView'));
  expect(client.viewOf<CommResultView>('CommResultView').descLb.text).toMatch(/^本局第 \d 名/);
  // The end empties the game and closes the map, but the points of the period stay.
  expect([main(), model().game.m.size, model().tt > 0]).toEqual([undefined, 0, true]);
  // He hears why.
  expect(client.toasts.at(-1)).toContain('出局');
  await closeResult();
});

test('whose entry is answered too late goes onto the map from the gate', async () => {
  await askIn();
  // Lets the wait for the entry run out before its answer arrives: the game is on, but no map has
  // opened.
  client.skip(10_000);
  await client.until(() => model().isPlaying);
  expect(main()).toBeUndefined();
  await client.pass(600);
  client.tap(gate().matchBtn);
  expect(main()).toBeDefined();
});

test('the menu asks before he leaves a game; he is barred for a while, and reads how it ended elsewhere', async () => {
  const before = main();
  // The view has to be a new one after the return, which is why the old one is kept for
  // comparison.
  await playground.trouble('drop');
  // Back on the server he is back in his game.
  await client.until(() => main() && main() !== before && map().players.all.length === model().game.p.size);
  expect(model().tabChange()).toBe(false);
  await client.pass(600);
  client.tap(client.viewOf<CommonTipView>('CommonTipView').rightBtn);
  await client.until(() => !main());
  expect(model().tabChange()).toBe(true);
  // The map is closed, so the result appears without the gate behind it, and the data of the game
  // is already cleared.
  client.tell(ProtoType.WAN_XIAN_PUSH_SETTLE, { rk: 1, att: 100 });
  expect([client.viewOf('BattlefieldMatchView'), model().isOver]).toEqual([undefined, false]);
  await closeResult();
  model().checkOpen();
  await client.until(() => gate().currentState === 'barred');
  await client.until(() => gate().currentState === 'open');
  // The time of the game that he has left runs on.
  expect(model().getGameTime()).toBeGreaterThan(0);
  await client.pass(600);
  // This one request never leaves the client; its answer is given by hand below, so that the
  // result of the game he left arrives just after he has queued anew. It must not take him out of
  // the queue.
  const send = vi.spyOn(client.App.Socket, 'send').mockReturnValueOnce(true);
  client.tap(gate().matchBtn);
  expect(send.mock.lastCall?.[0].type).toBe(ProtoType.WAN_XIAN_MATCH_REQ);
  send.mockRestore();
  client.tell(ProtoType.WAN_XIAN_MATCH_RES, {});
  client.tell(ProtoType.WAN_XIAN_PUSH_SETTLE, { rk: 1, att: 100 });
  expect(model().isMatch).toBe(true);
  await closeResult();
});

test('to return to a game the own record is enough, and its rules stay away; without one there is none', () => {
  const own = { aid: model().myAid, st: '15,15', hp: 1000, thp: 1000, b: 2 };
  const returnWith = (body: BattlefieldBody) => {
    // Clears what the previous call left, otherwise the first game could open the map for the
    // second body.
    client.App.ControllerManager.resetState();
    client.tell(ProtoType.WAN_XIAN_LOAD_STATE_RES, body);
    client.App.MessageCenter.dispatch(SocketConst.GAME_RETURN);
    return [client.isOpen('BattlefieldMainView'), client.isOpen('BattlefieldHelpView')];
  };
  expect([returnWith({ t: 1, ecd: 60_000, p: [own] }), returnWith({ s: 2 })]).toEqual([
    [true, false],
    [false, false],
  ]);
});

test('a ranking that was on its way when the connection broke comes after the return', async () => {
  await playground.trouble('drop?at=WAN_XIAN_LOAD_RANK_REQ');
  client.App.ViewManager.open(ViewConst.BattlefieldRankView);
  // An empty list has length 0 and keeps the wait going, so rows must really have arrived.
  await client.until(() => model().as?.length);
});
