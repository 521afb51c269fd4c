/*
 * Plays the field bosses through a real client against the sandbox server, from the first attack
 * to the pause between two periods. One client serves all the tests and only its windows are
 * closed in between, so holds, cooldowns and items carry over and the order of the tests matters.
 * Some tests bring about a state by playing or through a named stage, while others feed records
 * straight into the model.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { PlayId } from '@/common/hubs/PlayId';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { CommBuyView } from '@/common/popup/count/CommBuyView';
import type { CommResultView } from '@/common/popup/result/CommResultView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { FieldBossCdView } from './FieldBossCdView';
import { FieldBossSt } from './FieldBossConst';
import type { FieldBossDView } from './FieldBossDView';
import type { FieldBossItem } from './FieldBossItem';
import type { FieldBossView } from './FieldBossView';

const playground = new Playground();
let client: Client;

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.FieldBoss);
const stage = (name: string) => playground.trouble(`stage?contest=野外妖首&stage=${name}`);
const card = async () => (await import('@/common/hubs/playCards')).playCards.get(PlayId.FieldBoss)!;
/**
 * Counts the toasts containing the words, so a test can tell one message from a repeated one.
 */
const told = (words: string) => client.toasts.filter((toast) => toast.includes(words)).length;

async function enter(): Promise<FieldBossView> {
  (await card()).enter();
  return client.sees('FieldBoss');
}

async function look(bid: number): Promise<FieldBossDView> {
  client.App.ViewManager.open(ViewConst.FieldBossD, { bid });
  return client.sees('FieldBossD');
}

/** Skips the replay, and gives what the result says. */
async function fight(): Promise<string> {
  await client.sees('FightBattle');
  client.App.ViewManager.close(ViewConst.FightBattle);
  const { text } = (await client.sees<CommResultView>('CommResultView')).descLb;
  client.App.ViewManager.close(ViewConst.CommResultView);
  return text;
}

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

test('a boss is attacked, held, and killed after the cooldown is cleared', async () => {
  // Who is stronger kills it at once.
  void client.applyFunc(ProtoType.GM_REQ, 's 7000');
  expect((await card()).isRed?.()).toBe(true);
  const { list, listScr } = await enter();
  const place = model()
    .getFielBossList()
    .findIndex(({ bid }) => bid === 2);
  // It stands below the stronger ones.
  listScr.scrollY = place * 184;
  // A row takes 184, so place 3 means a scroll of 552. The list is drawn before `cellAt` asks for
  // the cell at that place.
  client.draw();
  client.tap((list.cellAt(place) as FieldBossItem).doBtn);
  let popup = await client.sees<FieldBossDView>('FieldBossD');
  client.tap(popup.doBtn);
  // The first attack is still under way, so `oneAtATime` turns this one back as repeated, even
  // though it names another boss.
  const second = await client.applyFunc(ProtoType.BOSS_FIELDATK_REQ, 1);
  expect(second).toMatchObject({ ok: false, repeated: true });
  // He deals about what he has in combat power.
  expect(await fight()).toMatch(/受创 (6[6-9]|7[0-3])\d\d\b/);
  // Winning the boss makes its attacks free, which hides the cost, and the cooldown that now runs
  // ends the red mark on the card.
  expect([popup.costGp.visible, (await card()).isRed?.()]).toEqual([false, false]);
  expect((list.cellAt(place) as FieldBossItem).owerLb.text).toMatch(/\d/);

  // Boss 2 is alive and held by the player, so `getHasOccupyNum(1)` is false and the tap ends in a
  // toast before any cost is looked at.
  client.tap((await look(1)).doBtn);
  expect(told('只能占据')).toBe(1);

  popup = await look(2);
  const { avatarInfo } = client.App.ControllerManager.getControllerModel(ControllerConst.Avatar);
  expect(model().getFieldBossVo(2)?.fvo?.sc).toBe(avatarInfo.s);
  // The player's own hold needs neither payment nor confirmation, so the tap gets as far as the
  // cooldown check in `#send`, which opens the popup.
  client.tap(popup.doBtn);
  const cooldown = await client.sees<FieldBossCdView>('FieldBossCd');
  expect(cooldown.totalCost).toBe(2);
  client.tap(cooldown.rightBtn);
  await client.until(() => model().getFcd() === 0);
  await client.pass(600);
  client.tap(popup.doBtn);
  await fight();
  // This toast comes from the list window, which is still open beneath the others: the push raises
  // the kill count, and `#follow` sends the notice.
  await client.until(() => told('妖首已除'));
  expect(model().getKillNumByMe()).toBe(1);
});

test('the cooldown popup closes when the time is up', async () => {
  model().updateData({ fcd: 1500 });
  client.App.ViewManager.open(ViewConst.FieldBossCd);
  await client.pass(2100);
  expect(client.isOpen('FieldBossCd')).toBe(false);
});

test('missing challenge items are offered; a held boss is fought for, and its loss is told after a reconnection too', async () => {
  await enter();
  // A cooldown left over from an earlier test would make `#send` open its popup instead of
  // attacking.
  void client.applyFunc(ProtoType.BOSS_FIELDCD_REQ);
  const popup = await look(3);
  expect(popup.hpBar.labelDisplay.text).toBe('25%');
  client.tap(popup.doBtn);
  const offer = await client.sees<CommBuyView>('CommBuy');
  // The attack costs 2 and the player owns 1, so 1 is offered; after the purchase the cost reads
  // 2/2.
  expect(offer.useNum).toBe(1);
  client.tap(offer.buyBtn);
  await client.until(() => popup.costUi.textLb.text.includes('2/2'));
  await client.pass(600);
  client.tap(popup.doBtn);
  // Another player holds boss 3 with time left, so the attack asks first, and its result speaks of
  // a victory over him rather than of damage.
  client.tap((await client.sees<CommonTipView>('CommonTipView')).rightBtn);
  expect(await fight()).toContain('战胜');
  const held = model().getFieldBossVo(3);
  await playground.trouble('drop');
  // A push updates a record in place, while a full load clears the map and makes new ones. A
  // different object under the same id therefore shows that the load after the reconnection has
  // arrived.
  await client.until(() => model().getFieldBossVo(3) !== held);
  // The loss reaches the client as a push, so this also covers that the open list was reported
  // again on the new connection.
  await stage('被抢');
  await client.until(() => told('夺走'));
  expect(model().getFieldBossVo(3)?.isOccupyByMe()).toBe(false);
});

test('a load counts unnamed bosses as escaped, and the list goes standing, escaped, dead, locked', () => {
  // Bosses 4 to 9 are left out, so the replacing load leaves them escaped. Those named without an
  // `st` lose that state again and count as standing, except that 10 sorts last because the
  // player's level is too low for it.
  const fbvs = [{ bid: 1 }, { bid: 2 }, { bid: 3, st: FieldBossSt.die, hp: 0 }, { bid: 10 }];
  model().updateData({ fbvs }, { replace: true });
  expect(
    model()
      .getFielBossList()
      .map(({ bid }) => bid),
  ).toEqual([2, 1, 9, 8, 7, 6, 5, 4, 3, 10]);
  // Without `replace` the other bosses stay as they are. The record names no health, which means
  // full health, so the former 0 gives way to the maximum from the config.
  model().updateData({ fbvs: [{ bid: 3 }] });
  expect(model().getFieldBossVo(3)?.getHp()).toBe(17_400);
});

test('only the own hold ends with its time; what else has happened to a boss, the server says', async () => {
  const { id: aid = 0 } = client.App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo;
  const other = { aid: 77, n: '甲' };
  const fbvs = [
    { bid: 1, ocd: 4000, fvo: other },
    { bid: 2, ocd: 4000, fvo: { aid } },
  ];
  // The holds last 4000 ms and the period 6000, so the 7000 that pass below outlast both, and only
  // the return of the bosses is still to come.
  model().updateData({ fbvs, fcd: 0, endCd: 6000, esCd: 6000, reCd: 9000 }, { replace: true });
  const popup = await look(2);
  const seen = () => [model().getHasOccupyNum(1), popup.costGp.visible];
  expect(seen()).toEqual([false, false]);
  await client.pass(7000);
  // `isHeldByMe` ends with the hold, so boss 1 may be attacked and boss 2 costs something again.
  expect(seen()).toEqual([true, true]);
  // He still hears of it when another takes it over.
  expect([...model().getOccupyByMe()]).toEqual([2]);
  // Time running out on the client doesn't end the period or let a boss escape: `getIsStart`
  // compares the stored value with -1, not the time left, and `isStanding` looks only at `st`.
  // Both change when the server says so.
  const held = model().getFieldBossVo(1);
  expect([held?.fvo, held?.isStanding(), model().getIsCanFight()]).toEqual([other, true, true]);
});

test('between two periods the list offers no attack', async () => {
  await stage('休战');
  await client.until(() => !model().getIsStart());
  const { list } = await enter();
  await client.pass(100);
  const cell = list.cellAt(0) as FieldBossItem;
  // Outside a period the first row reads as escaped because a next start is set; without one it
  // would read as over.
  expect([cell.doBtn.enabled, cell.escapeLb.text, (await card()).isRed?.()]).toEqual([
    false,
    '已逃离',
    false,
  ]);
});

test('who has waited too long for a fight reads how it ended', () => {
  const attack = () => client.applyFunc(ProtoType.BOSS_FIELDATK_REQ, 1);
  const fallen = { bid: 1, st: FieldBossSt.die, hp: 0 };
  // The answer carries both a report and a dead boss, but it comes too late for a replay. The
  // damage is then told in a toast, and no fight window opens.
  client.tellLate(attack, ProtoType.BOSS_FIELDATK_RES, { dmg: 4321, fbvs: [fallen], rst: { v: 1 } });
  expect([told('受创 4321'), client.isOpen('FightBattle')]).toEqual([1, false]);
});
