/*
 * Plays the trial and the tempering through a sandbox client, from taps on the views to the values
 * in the model. One client serves all tests, so body level, tempering level and attributes carry
 * over from test to test, and their order matters. The later tests feed the model or the client by
 * hand where a certain state is needed.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { AttrId } from '@/common/config/AttrId';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { DemonsAttrItem } from './DemonsAttrItem';
import type { DemonsHeartView } from './DemonsHeartView';
import type { DemonsMeatView } from './DemonsMeatView';

const { FANGYU, GONGJI, QIXUE } = AttrId;

const playground = new Playground();
let client: Client;

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Demons);

beforeAll(async () => {
  client = await playground.enter();
});
afterAll(() => playground.close());

test('with a seal missing the fight asks first, and its attributes fly up after the replay', async () => {
  const showItems = vi.spyOn((await import('@/common/ItemUtils')).ItemUtils, 'showItems');
  // Level 21 holds the seals of 10 and 20 but not that of 30, which is what brings up the
  // question.
  client.App.ControllerManager.getControllerModel(ControllerConst.Cultivation).blv = 21;
  client.App.ViewManager.open(ViewConst.DemonsView);
  // `lv` 3 means that two stages are cleared, and 120 is what those two give together.
  expect([model().lv, model().pieAttrs[GONGJI], model().blessing]).toEqual([3, 120, '']);
  client.tap(client.viewOf<DemonsHeartView>('DemonsHeartView').challengeBtn);
  await client.pass(600);
  client.tap(client.viewOf<CommonTipView>('CommonTipView').rightBtn);
  await client.until(() => client.viewOf('FightBattle'));
  // The battle is still open here; the gains must wait until it closes.
  expect(showItems).not.toHaveBeenCalled();
  client.App.ViewManager.close(ViewConst.FightBattle);
  await client.until(() => showItems.mock.calls.length);
  // One entry for each attribute of the beaten stage, the third. Were the next stage read by
  // mistake, its list would be used instead.
  expect(showItems.mock.lastCall?.[0]).toHaveLength(3);
  expect([model().lv, model().pieAttrs[GONGJI]]).toEqual([4, 240]);
});

test('the flesh is tempered by tens to its cap, and then breaks through', async () => {
  client.App.ViewManager.open(ViewConst.DemonsView, ViewConst.DemonsMeatView);
  await client.pass(600);
  const view = client.viewOf<DemonsMeatView>('DemonsMeatView');
  client.tap(view.m_Btn2);
  await client.until(() => model().fleshState === 'break');
  // These are the gains of the last reply, not the totals.
  expect([model().addAttrs[GONGJI], model().addAttrs[QIXUE]]).toEqual([600, 400]);
  await client.pass(600);
  client.tap(view.m_Btn1);
  await client.until(() => model().flv === 2);
  await client.pass(600);
  // While one button's request waits, another one sends nothing.
  for (const button of [view.m_Btn2, view.m_Btn0]) client.tap(button);
  await client.until(() => model().tempered(GONGJI) > 1000);
  await client.pass(600);
  // The further wait gives a wrongly sent second request time to raise the value before it is
  // compared.
  expect(model().tempered(GONGJI)).toBe(1080);
});

test('who has cleared no stage yet has the first before him', () => {
  const trial = new (model().constructor as new () => ReturnType<typeof model>)();
  // With no `lv` in the body the field stays 0, and updateData lifts it to 1.
  trial.updateData({});
  expect(trial.lv).toBe(1);
});

test('only what has risen this time shows its gain', async () => {
  client.App.ViewManager.open(ViewConst.DemonsView, ViewConst.DemonsMeatView);
  await client.pass(600);
  const { list, m_Btn0 } = client.viewOf<DemonsMeatView>('DemonsMeatView');
  // The tap counts as sent but never reaches the server, so the reply below is the only one and
  // its gain is known.
  const send = vi.spyOn(client.App.Socket, 'send').mockReturnValue(true);
  client.tap(m_Btn0);
  send.mockRestore();
  // Only this attribute rises, by 7. Gains left in `addAttrs` by earlier replies, such as that of
  // GONGJI, must stay hidden.
  client.tell(ProtoType.DEMONS_FLESH_RES, { attrs: { 2: model().tempered(FANGYU) + 7 } });
  await client.pass(16);
  const shownGains = list.cells
    .map((cell) => (cell as DemonsAttrItem).gainLb)
    .filter(({ visible }) => visible);
  expect(shownGains.map(({ text }) => text)).toEqual(['+7']);
});

// The columns are the value under key 1, the current tier, the next tier and whether all are
// reached. 1999 falls one short of tier 2, while 2000 moves on to tier 3, which has no successor.
// At 3500 no tier is open, findIndex gives -1 and `at(-1)` picks the last tier.
test.each([
  [2000, 3, undefined, false],
  [1999, 2, 3, false],
  [3500, 3, undefined, true],
])('tempered to %i, the potential is tier %i', (value, now, next, isComplete) => {
  // The other targets are met throughout, so key 1 alone decides; the low value under key 9 must
  // not hold a tier back.
  model().updateData({ attrs: { 1: value, 2: 3500, 3: 3500, 4: 3500, 9: 1 } });
  const tiers = model().getPotentialData();
  expect([tiers.now?.id, tiers.next?.id, tiers.isComplete]).toEqual([now, next, isComplete]);
});

test('nothing glows after the last stage while the body is too weak for the break', () => {
  // `lv` here is the count of cleared stages, which the model's rule turns into 21. No stage is
  // left to fight, so only the break can light the button.
  const body = { lv: 20, flv: 2, attrs: { 1: 2000 } };
  model().updateData(body);
  // The body level is still 21 from the first test, enough for the next tempering level; 15 is
  // not.
  expect(model().isAddBtnEff()).toBe(true);
  client.App.ControllerManager.getControllerModel(ControllerConst.Cultivation).blv = 15;
  expect(model().isAddBtnEff()).toBe(false);
});
