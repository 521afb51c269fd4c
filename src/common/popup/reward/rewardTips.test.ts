/*
 * Opens the reward popup through the view manager and checks its wording, its cells and the order
 * of its callbacks. Texts are replaced by their id with a slot, and the numbers that modules
 * supply by fixed ones, so an expected string tells which text was chosen and what was filled in.
 * Both replacements are made once, before the tests, and hold for all of them.
 */
import { Container, EventBoundary, FederatedPointerEvent } from 'pixi.js';
import { afterAll, expect, test } from 'vitest';
import { commonStage } from '@test/common';
import { clock } from '@/engine/clock';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { texts } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { CommonController } from '../CommonController';
import type { ArenaRewardTips, RewardTips } from './ArenaRewardTips';
import { type RewardTipsKind, RewardTipsType } from './RewardTipsType';
import { rewardTipsSources } from './rewardTipsSources';

const { arena, dailyTask, mopUp, xhmb, shenmo, chess, deityTravel, volume } = RewardTipsType;

commonStage().addChild(LayerManager.UI_Popup);
App.ControllerManager.register(ControllerConst.Common, new CommonController());
texts.lookup = (id) => `${id} {0}`;
// Filled into the shared object itself, because the popup calls these functions on it whenever it
// works out its texts.
Object.assign(rewardTipsSources, {
  tribute: () => 20,
  taskPoints: (ofWeek: boolean) => (ofWeek ? 50 : 5),
  huntTier: () => 8,
});
afterAll(() => clock.system());

function open(tips: RewardTips, kind?: RewardTipsKind): ArenaRewardTips {
  return App.ViewManager.open(ViewConst.ArenaRewardTips, tips, kind) as ArenaRewardTips;
}

// With a tribute of 20, a threshold of 20 can be claimed and 21 can't. For tasks the mere presence
// of `isHideNum`, even as false, picks the week's 50 points over the day's 5, so 30 is reached in
// one row only. `chess` has no wording of its own, so its title is ignored.
test.each<[RewardTipsKind | undefined, RewardTips, title: string, button: string]>([
  [arena, { num: 20 }, '9203 20', '307 {0}'],
  [arena, { num: 21 }, '9203 21', '220 {0}'],
  [arena, { num: 20, isReceive: true }, '9203 20', '220 {0}'],
  [dailyTask, { num: 30 }, '9159 30', '220 {0}'],
  [dailyTask, { num: 30, isHideNum: false }, '9159 30', '307 {0}'],
  [mopUp, { text: 'why' }, '10172 {0}', '10737 {0}'],
  [xhmb, {}, '11323 8', '1029 {0}'],
  [shenmo, { title: 'own' }, 'own', '220 {0}'],
  [chess, { title: 'own' }, '10727 {0}', '220 {0}'],
  [deityTravel, {}, '11964 {0}', '220 {0}'],
  [volume, { text: 'go' }, '10727 {0}', 'go'],
  [undefined, { text: 'go' }, '10727 {0}', '220 {0}'],
])('kind %s with %j', (kind, tips, title, button) => {
  const { commDlg, okBtn, descLb } = open(tips, kind);
  expect([commDlg.title, okBtn.label, descLb.visible]).toEqual([title, button, kind === mopUp]);
});

test('rewards come as pairs or as cells, and the button acts before the popup goes', () => {
  const done: string[] = [];
  const view = open({
    reward: [{ k: 1, v: 2 }],
    handler: () => done.push('handler'),
    closeHandler: () => done.push('closed'),
  });
  // A pair's `k` becomes the item's `i`, and its `v` the count `c`.
  expect(view.rewardRow.list.items.at(0)).toMatchObject({ item: { i: 1, c: 2 } });
  const cells = [{ item: { i: 1, c: 2 }, showName: true }];
  // A tap that comes at once still belongs to what opened the popup.
  clock.advance(1000);
  // Pixi's event wants a boundary with a root; an empty container will do, as the tap is emitted
  // on the button directly.
  view.okBtn.emit('pointertap', new FederatedPointerEvent(new EventBoundary(new Container())));
  expect(done).toEqual(['handler', 'closed']);
  // `toBe` asks for the same object: entries that have an `item` are passed on without conversion.
  expect(open({ reward: cells }).rewardRow.list.items.at(0)).toBe(cells[0]);
});
