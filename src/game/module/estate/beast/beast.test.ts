/*
 * Plays the beast module through a client in a playground, mostly by tapping real views and then
 * reading the models. One client serves the whole file and its state carries over, so the order of
 * the tests matters: beast 7 is made, raised, placed, recycled and used up in successive tests.
 * Helpers open views and tap rows, while client.pass and client.until let time and answers go by.
 * Some tests write to the models or send server messages directly to reach states that taps would
 * reach slowly.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { SectExchangeItem } from '@/common/cell/SectExchangeItem';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { ExchangeView } from '@/common/popup/exchange/ExchangeView';
import type { Label } from '@/engine/ui/Label';
import type { List } from '@/engine/ui/List';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { CaveView } from '@/game/module/estate/cave/CaveView';
import { EmbattleMode } from './BeastConst';
import type { BeastEmbattleView } from './BeastEmbattleView';
import type { BeastMainView } from './BeastMainView';
import type { BeastJGZGameView } from './boards/BeastJGZGameView';
import type { BeastJDCItem } from './duel/BeastJDCItem';
import type { BeastJDCView } from './duel/BeastJDCView';
import type { BeastRevengeItem } from './explore/BeastRevengeItem';
import type { BeastRevengeView } from './explore/BeastRevengeView';
import type { BeastSJYSelView } from './explore/BeastSJYSelView';
import type { BeastSJYView } from './explore/BeastSJYView';
import type { BeastTeamItem } from './explore/BeastTeamItem';
import type { BeastTeamView } from './explore/BeastTeamView';
import type { BeastFightView } from './fight/BeastFightView';
import type { BeastReport } from './fight/BeastReport';
import { lineUpText } from './lineUp';
import type { BeastCell } from './parts/BeastIcon';
import type { BeastSLGView } from './trial/BeastSLGView';
import type { BeastTGFHSView } from './workshop/BeastTGFHSView';
import type { BeastTGFSJView } from './workshop/BeastTGFSJView';
import type { BeastTGFZZView } from './workshop/BeastTGFZZView';

const playground = new Playground();
let client: Client;

/**
 * Looked up at each call, since the client isn't there until beforeAll has run.
 */
const workshop = () => client.App.ControllerManager.getControllerModel(ControllerConst.Beast);
const modes = () => client.App.ControllerManager.getControllerModel(ControllerConst.BeastAct);
const openTab = <View>(name: ViewName) =>
  (client.App.ViewManager.open(ViewConst.BeastMainView, ViewConst[name]) as BeastMainView).page as View;
const lineUp = (mode: number, team?: number) =>
  client.App.ViewManager.open(ViewConst.BeastEmbattleView, mode, team) as BeastEmbattleView;
const lastToast = () => String(client.toasts.at(-1));
const read = (label: Label) => label.text;

/**
 * Sends the list's tap event itself, with time before it for the cells and after it for the
 * answer.
 */
async function tapRow(list: List, index: number): Promise<void> {
  await client.pass(100);
  list.emit('itemtap', { index, item: list.items.items[index] });
  await client.pass(700);
}

/**
 * Rows are found by uid because their order changes with line-ups and levels. A uid that isn't
 * listed gives index -1 and so no item.
 */
const tapBeast = (list: List, uid: number) =>
  tapRow(
    list,
    list.items.items.findIndex((cell) => (cell as BeastCell).beastVo?.uid === uid),
  );

async function watchFight(): Promise<void> {
  // The opening must be awaited first: before it, the view counts as closed and the second wait
  // would end at once.
  await client.until(() => client.isOpen('BeastFightView'));
  await client.until(() => !client.isOpen('BeastFightView'));
}

beforeAll(async () => {
  client = await playground.enter();
  client.keepServerTime();
});
// This closes the screens between tests, but the models keep what earlier tests did.
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

test('what is used up leaves no hole in the bag', () => {
  // Ids that are whole numbers come in ascending order as keys, so this entry would fill the first
  // grid if its 0 weren't filtered out.
  const [i = 0] = Object.keys(workshop().items).map(Number);
  const c = workshop().getItemNum(i);
  workshop().updateBag([{ i, c: 0 }]);
  expect(workshop().getItemByType()[0]?.num).toBeGreaterThan(0);
  // Gives the item back, since later tests use the same bag.
  workshop().updateBag([{ i, c }]);
});

describe('the life of a beast', () => {
  // The uid that the first beast made here receives; the tests of this group follow it in order.
  const UID = 7;

  test('it is made and raised', async () => {
    await client.press((client.App.ViewManager.open(ViewConst.Cave, 2) as CaveView).jgsImg);
    expect(client.isOpen('BeastTGFView')).toBe(true);
    const { makeBtn } = client.App.ViewManager.open(ViewConst.BeastTGFZZView) as BeastTGFZZView;
    // Two taps must leave one new beast: uid 7 exists and uid 8 doesn't.
    for (let taps = 0; taps < 2; taps++) await client.press(makeBtn);
    expect(workshop().getBeastVo(UID)).toMatchObject({ tid: 1, lv: 0 });
    expect(workshop().getBeastVo(UID + 1)).toBeUndefined();

    const view = client.App.ViewManager.open(ViewConst.BeastTGFSJView) as BeastTGFSJView;
    await tapBeast(view.beastGrp.list, UID);
    await client.press(view.panel.upBtn);
    await client.press(view.panel.upBtn);
    expect(workshop().getBeastVo(UID)?.lv).toBe(2);
    // Tapping the beast that is already selected opens its details.
    await tapBeast(view.beastGrp.list, UID);
    expect(client.isOpen('BeastDetailView')).toBe(true);
  });

  test('it takes the first free position and fights in the trial', async () => {
    await tapBeast(lineUp(EmbattleMode.trial).itemGrp, UID);
    // Beasts 1, 2 and 3 held positions 1, 2 and 4, so the newcomer fills the gap at 3 and nobody
    // moves.
    expect(modes().slgVo.sm).toEqual({ 1: 1, 2: 2, 3: UID, 4: 3 });
    client.App.ViewManager.closeScenceUi();
    const view = openTab<BeastSLGView>('BeastSLGView');
    await client.press(view.icon3);
    // Not awaited, so that the next request is made while this one is still under way.
    client.tap(view.tzBtn);
    // Another boss, chosen before the answer, costs no second challenge.
    void client.applyFunc(ProtoType.MACHINEPLAY_TRIAL_CHALLENGE_REQ, 9);
    await watchFight();
    // The opponent is boss 3, the one picked by icon, and not the 9 of the second request.
    expect(modes().rst?.r.us[0]?.t).toBe(3);
    expect(read(view.hasLab)).toContain('2/3');
  });

  test('it fights in the duel, whose line-up keeps one beast', async () => {
    const view = lineUp(EmbattleMode.duel);
    await tapBeast(view.itemGrp, UID);
    // The first three leave one by one. Beast 7 is then the last, so its own tap is refused with a
    // toast and it stays on position 4.
    for (const uid of [1, 2, 3, UID]) await tapBeast(view.battleGrp, uid);
    expect([modes().jdcVo.sm, lastToast()]).toEqual([{ 4: UID }, expect.stringContaining('至少')]);
    client.App.ViewManager.closeScenceUi();
    const duel = openTab<BeastJDCView>('BeastJDCView');
    await client.pass(100);
    await client.press((duel.list.cellAt(0) as BeastJDCItem).btn);
    await watchFight();
    expect(modes().jdcVo.jdjf).not.toBe(1000);
  });

  test('it explores, is robbed and takes revenge', async () => {
    await tapBeast(lineUp(EmbattleMode.explore, 1).itemGrp, UID);
    client.App.ViewManager.closeScenceUi();
    const view = openTab<BeastSJYView>('BeastSJYView');
    // The popup is looked up at each call, because it opens anew for each sending.
    const sendTeam = () =>
      client.press(
        (client.viewOf<BeastSJYSelView>('BeastSJYSelView').list.cellAt(0) as BeastTeamItem).clickGp,
      );
    // A team that isn't known yet counts as not idle, so waiting on this can't end too early.
    const isIdle = () => modes().sjyVo.getTeamVo(1)?.isFeel() ?? false;
    await client.press(view.rBtn);
    await client.press(view.rBtn);
    // Area 3 is the last one: the button to the right disappears there.
    expect([view.area, view.rBtn.visible]).toEqual([3, false]);
    view.culView(2);
    // The points are shown after their data has come, so tapping a row before this would find
    // none.
    await client.until(() => view.viewGrp2.visible);
    await tapRow(view.itemGrp, 0);
    await sendTeam();
    expect([isIdle(), modes().sjyVo.getResVo(3, 1)?.isSelf]).toEqual([false, true]);

    await client.until(isIdle);
    // Once the team is home the point is no longer the player's, and the beast has 80 of its 100
    // blood.
    expect([modes().sjyVo.getResVo(3, 1)?.isSelf, modes().sjyVo.getBlood(UID)]).toEqual([false, 80]);
    // Back from the points leads to the areas and leaves the main view open.
    await client.press(client.viewOf<BeastMainView>('BeastMainView').fullDlg.backBtn);
    expect(view.viewGrp1.visible).toBe(true);
    // Moves away from area 3, so that the check below proves that revenge leads back to it.
    await client.press(view.lBtn);
    await client.press(view.qdjlBtn);
    await client.press(
      (client.viewOf<BeastRevengeView>('BeastRevengeView').list.cellAt(0) as BeastRevengeItem).btn,
    );
    expect([view.area, view.viewGrp2.visible, client.isOpen('BeastRevengeView')]).toEqual([3, true, false]);
    // The point has another holder now, so the tap opens the holder's team first and the choice of
    // a team follows from there.
    await tapRow(view.itemGrp, 0);
    await client.press(client.viewOf<BeastTeamView>('BeastTeamView').btn);
    await sendTeam();
    await watchFight();
    expect(modes().sjyVo.getResVo(3, 1)?.isSelf).toBe(true);
    // Calls the team home, so that the next test finds it idle.
    void client.applyFunc(ProtoType.MACHINEPLAY_EXPLORE_STOP_REQ, 1, true);
    await client.until(isIdle);
  });

  test('it is recycled once it stands in no line-up, for what the preview said', async () => {
    const recycle = async () => {
      const view = client.App.ViewManager.open(ViewConst.BeastTGFHSView) as BeastTGFHSView;
      await tapBeast(view.beastGrp.list, UID);
      await client.press(view.btn);
    };
    // Beast 7 still stands in line-ups, so the first attempt ends in a toast.
    await recycle();
    expect(lastToast()).toContain('上阵中');
    // The duel keeps at least one beast, so beast 1 must join before beast 7 can leave.
    await tapBeast(lineUp(EmbattleMode.duel).itemGrp, 1);
    for (const mode of [EmbattleMode.duel, EmbattleMode.trial, EmbattleMode.explore]) {
      // The team number 1 matters for the exploration; trial and duel don't use it.
      await tapBeast(lineUp(mode, 1).battleGrp, UID);
    }
    client.App.ViewManager.closeScenceUi();
    const { BeastConfig } = await import('./BeastConfig');
    // Taken before recycling, as the refund is added to what the bag holds at this moment.
    const expected = BeastConfig.getRefund(2, 0).map(({ k, v }) => ({ k, v: v + workshop().getItemNum(k) }));
    await recycle();
    await client.press(client.viewOf<CommonTipView>('CommonTipView').rightBtn);
    // The beast isn't removed but falls back to level 0, which makes it a spare copy for the board
    // in the next test.
    expect(workshop().getBeastVo(UID)?.lv).toBe(0);
    expect(expected.map(({ k }) => ({ k, v: workshop().getItemNum(k) }))).toEqual(expected);
  });

  test('a board uses up spare copies, and says when there are too few', async () => {
    const view = client.App.ViewManager.open(ViewConst.BeastJGZGameView, 1) as BeastJGZGameView;
    // Two taps raise position 2 of the board to level 2 and use up beast 7; the third finds too
    // few copies and changes nothing.
    for (let taps = 0; taps < 3; taps++) await client.press(view.btn);
    expect([workshop().getTacLv(1, 2), workshop().getBeastVo(UID)]).toEqual([2, undefined]);
    expect(lastToast()).toContain('不足');
  });
});

test('a strip follows the beasts and line-ups that change while it is open', async () => {
  const view = client.App.ViewManager.open(ViewConst.BeastTGFSJView) as BeastTGFSJView;
  // Read afresh at each call, because a refresh may replace the items.
  const cells = () => view.beastGrp.list.items.items as BeastCell[];
  const before = cells().map(({ beastVo }) => beastVo?.uid);
  const { beast } = view;
  workshop().updateData({ beastVos: [{ uid: 99, tid: 7, lv: 0 }] });
  // Changing the model alone redraws nothing; the notification makes the open strip follow.
  workshop().notify(ProtoType.MACHINE_CREATE_RES);
  // The new beast is appended, and the beast that was selected stays selected.
  expect([cells().map(({ beastVo }) => beastVo?.uid), view.beast]).toEqual([[...before, 99], beast]);
  // Standing in a team counts as being in a line-up, so the cell gets its mark without any change
  // to the beast.
  modes().sjyVo.updateSm(2, { 1: 99 });
  modes().notify();
  expect(cells().at(-1)?.isUp).toBe(true);
  // Empties team 2 again before the beast is removed, so that the strip ends as it began.
  modes().sjyVo.stopTeam(2);
  workshop().updateData({ rm: [99] });
  workshop().notify();
  expect(cells().map(({ beastVo }) => beastVo?.uid)).toEqual(before);
});

test('quick taps on a line-up all count, also when it is opened anew between them', async () => {
  const view = lineUp(EmbattleMode.trial);
  const before = modes().slgVo.sm;
  const tapAll = (list: List, uids: readonly number[]) => {
    // The cells are fetched once, so every tap goes to what was on screen before the first change.
    const cells = list.items.items as BeastCell[];
    for (const uid of uids) list.emit('itemtap', { item: cells.find(({ beastVo }) => beastVo?.uid === uid) });
  };
  const count = () => Object.keys(modes().slgVo.sm).length;
  tapAll(view.battleGrp, [1, 2]);
  await client.until(() => count() === 1);
  // Both removals must count: had each started from the line-up seen at the tap, the second would
  // have put beast 1 back.
  expect(modes().slgVo.sm).toEqual({ 4: 3 });
  // The second tap on beast 1 finds it already placed and is dropped.
  tapAll(view.itemGrp, [1, 1]);
  view.closeSelf();
  // This tap comes from a new opening, yet waits for the change queued before closing. So beast 1
  // takes position 1 and beast 2 position 2, as before.
  tapAll(lineUp(EmbattleMode.trial).itemGrp, [2]);
  await client.until(() => count() === 3);
  expect(modes().slgVo.sm).toEqual(before);
});

test('a destroyed beast is revived, and the next hurt one is selected', async () => {
  const view = lineUp(EmbattleMode.repair, 1);
  await tapBeast(view.itemGrp, 5);
  // This picture is the one for a beast with no blood left, where the button revives instead of
  // repairing.
  expect(view.stateImg.source).toBe('jgs_fonts_sjysh_png');
  await client.press(view.btn);
  expect(modes().sjyVo.getBlood(5)).toBe(100);
});

test('a repair leaves alone which beast has been selected since', async () => {
  // The server counts blood as a fraction of 1, so 0.5 is half.
  modes().sjyVo.updateBloods({ 3: 0.5, 4: 0.5, 5: 0.5 });
  const { itemGrp } = lineUp(EmbattleMode.repair, 1);
  await tapBeast(itemGrp, 5);
  // An answer about beast 3 takes it off the list of the hurt; beast 5 is still on it and must
  // stay selected.
  client.tell(ProtoType.MACHINEPLAY_EXPLORE_TREAT_RES, { bloods: { 3: 1 } });
  const cells = itemGrp.items.items as BeastCell[];
  expect(cells.find(({ isSel }) => isSel)?.beastVo?.uid).toBe(5);
});

describe('the replay', () => {
  const unit = (hp: number) => ({ p: 1, id: 1, t: 9, hp, thp: 100 });
  // One blow from the left side's first position to the right side's fourth; hit adds the details.
  const strike = (hit: object) => ({ s: 1, p: 1, dl: [{ s: 2, p: 4, ...hit }] });
  const play = (rl: BeastReport['rl'], onEnd?: () => void) => {
    // The right side starts with 30 of 100 blood.
    const report = { s: 17, l: { hv: 1, us: [unit(100)] }, r: { hv: 1, us: [unit(30)] }, rl };
    return client.App.ViewManager.open(ViewConst.BeastFightView, report, onEnd) as BeastFightView;
  };

  test('counts only the blood that the boss loses', async () => {
    // The blow with m set must cost the boss nothing, though it has d: 20. The next has d: 100 but
    // can take just the 30 that are left, and so the total is 30.
    const view = play([{ r: 1, al: [strike({ d: 20, m: true }), strike({ d: 100 })] }]);
    await client.pass(2300);
    expect([view.embar.value, view.skipBtn.visible]).toEqual([30, true]);
    await client.pass(1000);
    expect([view.embar.value, read(view.bossDM)]).toEqual([0, '累计伤害 30']);
  });

  test.each([
    ['missing', null],
    ['misnumbered', { r: 5 }],
  ])('ends once at a round that is %s', async (_name, round) => {
    const onEnd = vi.fn();
    play([{ r: 1 }, round], onEnd);
    await client.until(() => !client.isOpen('BeastFightView'));
    // Time goes on after the view has closed, so that a second call of onEnd would be noticed.
    await client.pass(2000);
    expect(onEnd).toHaveBeenCalledOnce();
  });
});

test('a team that comes home closes its popup and turns idle', async () => {
  const view = openTab<BeastSJYView>('BeastSJYView');
  await client.pass(500);
  // Sets two seconds to go, short enough to run out while the popup is open.
  modes().sjyVo.updateTeam({ t: 1, cd: 2 });
  modes().notify();
  await client.pass(100);
  await client.press((view.teamGrp.cellAt(0) as BeastTeamItem).clickGp);
  expect(client.isOpen('BeastTeamView2')).toBe(true);
  await client.pass(1500);
  expect(client.isOpen('BeastTeamView2')).toBe(false);
  // A running countdown contains a colon, so its absence shows that the label has turned idle.
  expect(read((view.teamGrp.cellAt(0) as BeastTeamItem).cdLab)).not.toContain(':');
});

test('what was learned on the way is exchanged', async () => {
  await client.press(openTab<BeastSJYView>('BeastSJYView').tdbkBtn);
  const goods = client.viewOf<ExchangeView>('ExchangeView').list.cellAt(0) as SectExchangeItem;
  for (const count of [1, 2]) {
    await client.press(goods.exchangeBtn);
    // The count must arrive before the next tap; after the second exchange the goods are sold out.
    await client.until(() => goods.data.hasExchange === count);
  }
  expect([goods.saleOutImg.visible, goods.exchangeBtn.visible]).toEqual([true, false]);
});

test('an area whose points do not come gives way to the carousel again', async () => {
  const view = openTab<BeastSJYView>('BeastSJYView');
  await client.pass(500);
  // Makes the server refuse the request for an area's points.
  await playground.trouble('refuse?at=MACHINEPLAY_EXPLORE_RESPOINT_REQ');
  view.culView(2, { eid: 3, rid: 1 });
  // The view turns to area 3 at once, before the answer; the refusal then brings it back to the
  // areas.
  expect([view.viewType, view.area]).toEqual([2, 3]);
  await client.until(() => view.viewType === 1);
  expect([view.area, view.viewGrp1.visible]).toEqual([modes().centredArea, true]);
});

test('a recovery time of 0 asks the server once, not in a loop', async () => {
  const notified = vi.spyOn(modes(), 'notify');
  // Counts the notifications of recovery answers alone, as other messages notify too.
  const recoveries = () =>
    notified.mock.calls.filter(([id]) => id === ProtoType.MACHINEPLAY_DUEL_RECOVERY_RES).length;
  // The server's time runs ahead: when it is asked, everything is recovered and the time comes as 0.
  const now = vi.mocked(Date.now).getMockImplementation()!;
  // The clock is put ten minutes ahead. The earlier implementation was kept in now, so the new one
  // doesn't call itself.
  vi.mocked(Date.now).mockImplementation(() => now() + 600_000);
  client.tell(ProtoType.MACHINEPLAY_PUSH, { jdcVo: { rcd: 1 } });
  await client.until(() => recoveries() > 0);
  // A loop would ask again within these four seconds and raise the count above 1.
  await client.pass(4000);
  expect([modes().jdcVo.rn, recoveries()]).toEqual([5, 1]);
});

test('an answer that comes when nobody waits for it any more keeps the wounds of the teams current', async () => {
  openTab<BeastSJYView>('BeastSJYView');
  await client.pass(500);
  client.App.ControllerManager.getController(ControllerConst.BeastAct)?.onReset();
  // Sent through the socket directly, so that no applyFunc call waits for the answer.
  client.App.Socket.send({ type: ProtoType.MACHINEPLAY_EXPLORE_REFRESH_REQ, body: {} });
  const notified = vi.spyOn(modes(), 'notify');
  const refreshes = () =>
    notified.mock.calls.filter(([id]) => id === ProtoType.MACHINEPLAY_EXPLORE_REFRESH_RES).length;
  // The request above accounts for one refresh; a second shows that the refreshing goes on by
  // itself.
  await client.until(() => refreshes() > 1);
});

test('the line-up of a team holds though its answer comes when nobody waits for it any more', async () => {
  const arrange = (...uids: number[]) => {
    const request = ProtoType.MACHINEPLAY_EXPLORE_ARRANGE_REQ;
    void client.applyFunc(request, 3, lineUpText(uids));
    // Skips ten seconds, so that the answer arrives after the wait for it has ended.
    client.skip(10_000);
  };
  arrange(5);
  await client.until(() => modes().sjyVo.getTeamVo(3)?.sm[1] === 5);
  // No uids make an empty line-up, which takes beast 5 out of team 3 again.
  arrange();
  await client.until(() => !modes().sjyVo.getIsUp(5));
});

test('talents, repairs and healing follow their tables', async () => {
  const { BeastConfig } = await import('./BeastConfig');
  const { BeastActConfig } = await import('./BeastActConfig');
  expect(BeastConfig.getTFAdd(1, 2, 3)).toBe(0.12);
  workshop().updateData({ trs: [{ type: 2, level: 1 }] });
  // The server left out times, and getTFVo fills it with 0.
  expect(workshop().getTFVo(2)).toEqual({ type: 2, level: 1, times: 0 });
  // At 70 the price is 100, just below it 200, and a revival from 0 has its own price of 30.
  expect([70, 69.5, 0].map((blood) => BeastActConfig.getRepairCost(blood)?.v)).toEqual([100, 200, 30]);
  const { sjyVo } = modes();
  sjyVo.updateBloods({ a: 0.4, b: 0.98, c: -0.2 });
  await client.pass(31_000);
  // In 31 seconds one healing step of 5 takes a from 40 to 45, while b stops at 100 instead of
  // 103. A destroyed beast doesn't heal, and its -0.2 reads as 0; an unknown one counts as whole.
  expect([
    sjyVo.getDownBlood('a'),
    sjyVo.getDownBlood('b'),
    sjyVo.getBlood('c'),
    sjyVo.getBlood('d'),
  ]).toEqual([45, 100, 0, 100]);
});

test('a second load keeps the beasts that it lists, and only those', () => {
  const kept = workshop().getBeastVo(1);
  // With replace, beasts that aren't listed are dropped. The tid of 7 has no effect on beast 1,
  // because updateData doesn't take over that field.
  workshop().updateData({ beastVos: [{ uid: 1, tid: 7, lv: 9 }] }, { replace: true });
  expect(workshop().getBeastVos()).toEqual([kept]);
  // The reference fetched before the load shows the new level, so the object was updated and not
  // exchanged.
  expect(kept?.lv).toBe(9);
});
