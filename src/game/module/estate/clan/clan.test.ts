/*
 * Plays the clan's screens through one client that enters a playground: tests tap the screens, ask
 * or tell messages, then read the views, the toasts and the model. They share that client and its
 * clan, so their order matters. The clan founded in the first test and the disciple `d1` serve the
 * tests after it, and a test that empties the model or moves a level puts it back where later ones
 * need it. From the cure with herbs on, the client is one that entered as `chuguan`, with its own
 * disciples.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { CaculatorView } from '@/game/module/player/pack/CaculatorView';
import type { DiscipleGetSureView } from './disciples/DiscipleGetSureView';
import type { DiscipleGetView } from './disciples/DiscipleGetView';
import type { ClanDoorEscortSelectView } from './escort/ClanDoorEscortSelectView';
import { ClanEscortType } from './escort/ClanEscortConst';
import type { ClanMainView } from './grounds/ClanMainView';
import type { ClanAppointItem } from './hall/ClanAppointItem';
import type { ClanAppointSelectView } from './hall/ClanAppointSelectView';
import type { ClanAppointView } from './hall/ClanAppointView';
import type { ClanGiftView } from './hall/ClanGiftView';
import type { DiscipleHealingEatItem, HerbLine } from './healing/DiscipleHealingEatItem';
import type { DiscipleHealingEatView } from './healing/DiscipleHealingEatView';
import type { DiscipleHealingView } from './healing/DiscipleHealingView';
import type { DiscipleIconData } from './picker/DiscipleIcon';
import type { DiscipleGatherView } from './raising/DiscipleGatherView';
import type { DiscipleUpSureView } from './raising/DiscipleUpSureView';

const playground = new Playground();
let client: Client;

/**
 * Looked up at each call, as the client is replaced halfway through and a model kept from before
 * would belong to the old one.
 */
const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Clan);
const ask = (messageId: number, ...args: unknown[]) => client.applyFunc(messageId, ...args);
const open = <View>(viewId: number, ...args: unknown[]) =>
  client.App.ViewManager.open(viewId, ...args) as View;

beforeAll(async () => {
  client = await playground.enter();
});
// Views left open by one test would otherwise be found by the next. It acts on the client of that
// moment, so a test that enters anew has to close the screens again itself.
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

test('a clan is founded under its trimmed name, and only then its story is told', async () => {
  const grounds = open<ClanMainView>(ViewConst.ClanMainView);
  model().notify(ProtoType.CLAN_PUSH);
  const panel = grounds.createView!;
  // Spaces stand at both ends and in the middle; only the outer ones may go, so the clan ends up
  // as '青 云'.
  panel.nameInput.text = ' 青 云 ';
  client.tap(panel.submitBtn);
  await client.pass(600);
  client.tap(client.viewOf<CommonTipView>('CommonTipView').rightBtn);
  // Set up only once the founding is confirmed, so it records what is opened from here on. It
  // calls through, so the story really opens and the wait below can end.
  const opened = vi.spyOn(client.App.ViewManager, 'open');
  await client.until(() => client.App.ViewManager.isOpen(ViewConst.ImmortalOp));
  const confList = expect.arrayContaining([expect.objectContaining({ type: 1 })]);
  expect(opened).toHaveBeenCalledWith(ViewConst.ImmortalOp, expect.objectContaining({ confList }));
  opened.mockRestore();
  expect([model().clan.name, grounds.createView]).toEqual(['青 云', undefined]);
  client.App.ViewManager.close(ViewConst.ImmortalOp);
  expect(client.App.ViewManager.isOpen(ViewConst.ClanactivityMainView)).toBe(true);
});

test('two candidates who are decided on at once each get their own reply', async () => {
  open(ViewConst.DiscipleMainView, ViewConst.DiscipleGetView);
  client.tap(client.viewOf<DiscipleGetView>('DiscipleGetView').normalBtn.btn);
  // The second recruit waits for the first candidate to be there, so the order of `w` is known:
  // first the normal one, then the special one.
  await client.until(() => model().clan.w.size === 1);
  client.viewOf<DiscipleGetSureView>('DiscipleGetSureView').closeSelf();
  await client.pass(600);
  client.tap(client.viewOf<DiscipleGetView>('DiscipleGetView').specialBtn.btn);
  await client.until(() => model().clan.w.size === 2);
  const [refused, taken] = model().clan.w.values();
  // Not awaited: the other candidate is taken while this refusal is still under way, so two
  // requests of the same kind are open together.
  void ask(ProtoType.CLAN_ISTAKE_REQ, refused, false);
  client.tap(client.viewOf<DiscipleGetSureView>('DiscipleGetSureView').takeBtn);
  await client.until(() => !model().clan.w.size);
  expect([...model().clan.d.keys()]).toEqual(['d1', taken?.uid]);
  // Exactly one message of joining is expected, with the name of the one taken; a reply matched to
  // the wrong candidate would show another name.
  expect(client.toasts.map(String).filter((text) => text.includes('拜入'))).toEqual([
    `${taken?.name}拜入了山门`,
  ]);
});

test('a disciple is promoted, and gathers by himself', async () => {
  const disciple = model().clan.d.get('d1')!;
  // Before his promotion the gathering page gives way to a message; the same call after it leads
  // to the page itself.
  open(ViewConst.DiscipleRaiseMainView, ViewConst.DiscipleGatherView, disciple);
  expect(client.App.ViewManager.isOpen(ViewConst.DiscipleMsgView)).toBe(true);
  client.tap(open<DiscipleUpSureView>(ViewConst.DiscipleUpSureView, disciple).sureBtn);
  await client.until(() => Boolean(disciple.up));
  open(ViewConst.DiscipleRaiseMainView, ViewConst.DiscipleGatherView, disciple);
  await client.pass(600);
  const page = client.viewOf<DiscipleGatherView>('DiscipleGatherView');
  client.tap(page.autoBtn);
  await client.until(() => disciple.lq > 20);
  // The second tap stops the gathering, and the label returns to its resting text. Were it still
  // running, its replies would mix with the two told below.
  client.tap(page.autoBtn);
  expect(page.autoBtn.label).toBe('自动聚灵');
  expect(disciple.jllv).toBe(0);
  // The record carries the total, not the gain. `disciple.lq` is read anew each time, so from 30
  // the totals would be 37 and 45, and the page must show 7 and 8, not 15.
  const gains = [7, 8].map((aura) => {
    client.tell(ProtoType.CLAN_JULING_RES, { ud: { uid: 'd1', lq: disciple.lq + aura } });
    return page.gainLb.text;
  });
  expect(gains).toEqual(['灵气 +7', '灵气 +8']);
});

test('an upgrade that begins shows its time at once; a tap on the building changes it for the buttons', async () => {
  const grounds = open<ClanMainView>(ViewConst.ClanMainView);
  // The buttons first, then the time.
  const shown = () => [grounds.btnGp2.visible, grounds.timeGp2.visible];
  client.tap(grounds.buildBtn2);
  model().updateData({ c: { tis: { 2: 60_000 } } });
  model().notify(ProtoType.CLAN_BUILDLVUP_RES);
  client.draw();
  const looks = [shown()];
  // The first look has both, since the buttons were open when the upgrade began. One tap hides the
  // buttons and leaves the time; the next brings the buttons back in its place.
  for (let tap = 0; tap < 2; tap++) {
    await client.pass(600);
    client.tap(grounds.buildBtn2);
    looks.push(shown());
  }
  // Done before the comparison, so that it happens even when the comparison fails.
  model().updateData({ c: { tis: {} } });
  expect(looks).toEqual([
    [true, true],
    [false, true],
    [true, false],
  ]);
});

test('an upgrade that arrives closes the popup that was opened again meanwhile, and pays for no further one', () => {
  // The number is copied out before the pushes change the disciple, so the last line can give him
  // his old level back.
  const { lv } = model().clan.d.get('d1')!;
  const rise = (level: number) => client.tell(ProtoType.CLAN_PUSH, { ud: { uid: 'd1', lv: level } });
  const isOpen = () => client.App.ViewManager.isOpen(ViewConst.DiscipleTransView);
  rise(3);
  open(ViewConst.DiscipleTransView, { uid: 'd1' });
  expect(isOpen()).toBe(true);
  rise(4);
  expect(isOpen()).toBe(false);
  rise(lv);
});

test('a timer that has run out is settled once, however long the reply takes', async () => {
  // Reports success but sends nothing, so no reply can come and the timer stays at zero for the
  // whole wait.
  const send = vi.spyOn(client.App.Socket, 'send').mockReturnValue(true);
  model().updateData({ c: { tis: { 1: 0 } } });
  await client.pass(5000);
  expect(send.mock.calls.filter(([{ type }]) => type === ProtoType.CLAN_BUILDEND_REQ)).toHaveLength(1);
  send.mockRestore();
  // What never left is lost by now, and the player has read so.
  await client.pass(12_000);
});

test('what the countdown asks for by itself is refused in silence', async () => {
  const { length } = client.toasts;
  // Unlike in the test before, the messages do go out and are answered. The wait ends at the third
  // message of whatever type, which leaves time for refusals to arrive.
  const send = vi.spyOn(client.App.Socket, 'send');
  model().updateData({ c: { tis: { 3: 0 } } });
  await client.until(() => send.mock.calls.length > 2);
  model().updateData({ c: { tis: {} } });
  // Replies still on their way get their chance to show a message before the toasts are compared.
  await client.pass(600);
  send.mockRestore();
  expect(client.toasts.slice(length)).toEqual([]);
});

test('grounds that open without a connection show the last clan', async () => {
  model().clear();
  expect(open<ClanMainView>(ViewConst.ClanMainView).createView).toBeUndefined();
  // The model was emptied above; the tests that follow need the clan loaded again.
  await ask(ProtoType.CLAN_LOAD_REQ);
});

test('the screen that uses an item comes above the warehouse', () => {
  const { ViewManager } = client.App;
  const warehouse = ViewManager.open(ViewConst.ClanWareView)!;
  const use = ViewManager.open(ViewConst.ItemConsume, { i: 1001, c: 1 })!;
  // Later children are drawn above earlier ones. With another parent, `indexOf` would give -1 and
  // the test would fail too.
  expect(warehouse.myParent.children.indexOf(use)).toBeGreaterThan(
    warehouse.myParent.children.indexOf(warehouse),
  );
});

test('a list of disciples goes back to its top only at the replies that change its order', () => {
  open(ViewConst.DiscipleMainView, ViewConst.DiscipleHealingView);
  const { scroller } = client.viewOf<DiscipleHealingView>('DiscipleHealingView').figures;
  const scrollTo = vi.spyOn(scroller, 'scrollTo');
  // The silent reply comes first, because the spy keeps its calls and could not show their absence
  // after the other one.
  model().notify(ProtoType.CLAN_RECOVER_RES);
  expect(scrollTo).not.toHaveBeenCalled();
  model().notify(ProtoType.CLAN_CURE_RES);
  expect(scrollTo).toHaveBeenCalledWith(0, 0);
});

test('a cure is started and ended with herbs; its screen outlives the loss of the record', async () => {
  // Replaces the shared client for this test and those after it. The hook has already run on the
  // old one, hence the second closing of screens.
  client = await playground.enter('chuguan');
  client.App.ViewManager.closeScenceUi();
  const patient = model().clan.d.get('d7')!;
  open(ViewConst.DiscipleMainView, ViewConst.DiscipleHealingView);
  const ward = client.viewOf<DiscipleHealingView>('DiscipleHealingView');
  expect([ward.figures.choice.offered.map(({ uid }) => uid), ward.rebornBtn.visible]).toEqual([
    ['d8', 'd7', 'd6'],
    true,
  ]);
  // Picked through the choice and not by a tap, so the ward is refreshed by hand before its button
  // is used.
  ward.figures.choice.pick(patient);
  ward.refresh();
  await client.pass(600);
  client.tap(ward.cureBtn);
  await client.until(() => patient.ccd.value > 0);
  const herbs = open<DiscipleHealingEatView>(ViewConst.DiscipleHealingEatView, patient);
  const line = herbs.list.items.items[0] as HerbLine;
  // Two of this herb are the most the line accepts for the cure that is running, and two must be
  // enough to end it.
  expect(line.getMaxNumFunc()).toBe(2);
  line.callFunc(2);
  await client.pass(600);
  client.tap(herbs.eatBtn);
  // `getIsHurt` turns false only at 100 health or more; 99 still counts as an injury.
  await client.until(() => !patient.getIsHurt());

  // The ward is still open when its disciples vanish. It must not claim that nobody is hurt, and
  // no red dot may stay lit.
  model().clear();
  ward.refresh();
  expect([ward.figures.emptyLb.visible, model().getAllRP()]).toEqual([false, false]);
});

test('a team is chosen on while the connection is lost, and follows the clan after it', async () => {
  const { picker } = open<ClanDoorEscortSelectView>(
    ViewConst.ClanDoorEscortSelectView,
    ClanEscortType.escort,
  );
  // Places without a disciple are dropped, so the length is the size of the team.
  const team = () =>
    (picker.teamList.items.items as DiscipleIconData[]).flatMap((cell) => cell.discipleVo ?? []);
  const pick = () => client.tap(picker.grid.list.cellAt(0)!);
  await client.pass(600);
  pick();
  model().clear();
  pick();
  // Both taps hit the first cell, one before and one after the loss, and still two disciples are
  // in the team.
  expect(team()).toHaveLength(2);
  await ask(ProtoType.CLAN_LOAD_REQ);
  client.draw();
  // Compares the objects, not the uids: a disciple kept from before the loading would have the
  // right uid but no longer follow the clan.
  expect(team().every((one) => one === model().clan.getDiscipleVo(one.uid))).toBe(true);
});

test('an officer is dismissed, and his office given to another', async () => {
  await ask(ProtoType.CLAN_LOAD_REQ);
  const { list } = open<ClanAppointView>(ViewConst.ClanAppointView);
  await client.pass(600);
  const office = () => (list.cells as ClanAppointItem[]).find(({ data }) => data.row.id === 2)!;
  // Chooses the disciple in a row and confirms. Label and holder are read before the confirming
  // tap, as the wait ends when the holder differs from that one.
  const decide = async (row: number) => {
    client.tap(office().appointBtn);
    await client.pass(600);
    const { grid, sureBtn } = client.viewOf<ClanAppointSelectView>('ClanAppointSelectView');
    client.tap(grid.list.cellAt(row)!);
    const { label } = sureBtn;
    const { holder } = office().data;
    client.tap(sureBtn);
    await client.until(() => office().data.holder !== holder);
    return [label, office().data.holder?.uid];
  };
  expect(office().data.holder?.uid).toBe('d1');
  // The first row is the present holder, so the button dismisses him and the office falls empty;
  // after that, the second row appoints `d2`.
  expect(await decide(0)).toEqual(['卸任', undefined]);
  expect(await decide(1)).toEqual(['委任', 'd2']);
});

test('gifts that arrive leave alone who has been chosen for the next ones', () => {
  // Nobody has had today's gift, so each of the first three can be chosen.
  model().updateData({ uds: model().clan.disciples.map(({ uid }) => ({ uid, g: false })) });
  const { grid } = open<ClanGiftView>(ViewConst.ClanGiftView);
  client.draw();
  const cells = () => grid.list.items.items as DiscipleIconData[];
  const chosen = () => cells().flatMap(({ discipleVo, isSel }) => (isSel ? discipleVo!.uid : []));
  const [first, second, third] = cells().map(({ discipleVo }) => discipleVo!.uid);
  client.tap(grid.list.cellAt(2)!);
  client.tell(ProtoType.CLAN_GIFT_RES, { ud: { uid: first, g: true } });
  expect(chosen()).toEqual([third]);
  // Now the chosen one himself is served. The first has his gift already, so the choice falls to
  // the second.
  client.tell(ProtoType.CLAN_GIFT_RES, { ud: { uid: third, g: true } });
  expect(chosen()).toEqual([second]);
});

test('a cure whose time has run out heals, and the patient leaves the open ward', async () => {
  open(ViewConst.DiscipleMainView, ViewConst.DiscipleHealingView);
  const { choice } = client.viewOf<DiscipleHealingView>('DiscipleHealingView').figures;
  const patient = model().clan.d.get('d6')!;
  expect([patient.ccd.value > 0, choice.offered.includes(patient)]).toEqual([true, true]);
  await playground.trouble('clock?hours=1');
  // One second is left on the client's countdown, so it runs out during the wait and the cure is
  // settled without a tap.
  model().updateData({ ud: { uid: 'd6', ccd: 1000 } });
  await client.until(() => !patient.getIsHurt());
  expect([patient.ccd.value, choice.offered.includes(patient)]).toEqual([0, false]);
});

test('when nobody is hurt any more, the buttons of the ward say so', async () => {
  open(ViewConst.DiscipleMainView, ViewConst.DiscipleHealingView);
  const ward = client.viewOf<DiscipleHealingView>('DiscipleHealingView');
  for (const { uid } of ward.figures.choice.offered) model().updateData({ ud: { uid, hp: 100, ccd: 0 } });
  ward.refresh();
  for (const button of [ward.cureBtn, ward.eatBtn]) {
    client.tap(button);
    await client.pass(600);
  }
  expect(client.toasts.slice(-2)).toEqual(['没有受伤的弟子', '没有受伤的弟子']);
});

test('herbs that were chosen before an earlier portion has worked are not given on top of it', () => {
  // 40 health lies between 30 and 60, the range of `sInjuries`, with ten minutes of cure to go.
  model().updateData({ ud: { uid: 'd6', hp: 40, ccd: 600_000 } });
  const { list } = open<DiscipleHealingEatView>(ViewConst.DiscipleHealingEatView, { uid: 'd6' });
  const chosen = () => (list.items.items[0] as HerbLine).curNum;
  (list.items.items[0] as HerbLine).callFunc(1);
  expect(chosen()).toBe(1);
  client.draw();
  // The number pad is opened before the reply and stays open across it.
  client.tap((list.cellAt(0) as DiscipleHealingEatItem).countGp);
  client.tell(ProtoType.CLAN_EAT_RES, { ud: { uid: 'd6', ccd: 60_000 } });
  // The cure has dropped from ten minutes to one, so the herb chosen for the longer time is taken
  // back. The pad can still choose one afterwards.
  expect(chosen()).toBe(0);
  const pad = client.viewOf<CaculatorView>('Caculator');
  client.tap(pad.digitsGp.getChildAt(4));
  client.tap(pad.okBtn);
  expect(chosen()).toBe(1);
});

// Each pair agrees in its first argument, the thing paid for, and differs in the second, the way
// of paying.
test.each([
  ['destination', ProtoType.CLAN_TRAVELBUY_REQ, [3, 1], [3, 2]],
  ['practice', ProtoType.CLAN_EXERCISEEAT_REQ, [0, 2], [0, 5]],
  ['cure', ProtoType.CLAN_EAT_REQ, ['d6', '1:1'], ['d6', '2:1']],
  ['new grade', ProtoType.CLAN_UPGRADE_REQ, ['d1', 0], ['d1', 1]],
])('a %s is paid for in one way only', async (_what, request, one, other) => {
  // Both are asked before either is awaited, so the second meets the first still open. It must be
  // turned down as repeated although its arguments differ; of the first, only that it gives an
  // object is expected.
  const answers = [ask(request, ...one), ask(request, ...other)];
  expect(await Promise.all(answers)).toMatchObject([{}, { ok: false, repeated: true }]);
});
