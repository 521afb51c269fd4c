/*
 * Plays the views through a sandbox client: real taps lead to fights, rewards and sweeps, and the
 * model and labels are checked after them. All tests share one client, so progress carries over
 * and their order matters. `opened` waits for a view, and `fight` goes from the tap on a stage to
 * the closed win screen. The last table skips the views and feeds star records straight into the
 * model.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { loseFight } from '@test/adventures';
import { PlayId } from '@/common/hubs/PlayId';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ExorChapterView } from './ExorChapterView';
import type { ExorcismItem } from './ExorcismItem';
import type { ExorcismPJView } from './ExorcismPJView';
import type { ExorcismSweepView } from './ExorcismSweepView';
import type { ExorcismView } from './ExorcismView';

const playground = new Playground();
let client: Client;
let view: ExorcismView;

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Exorcism);

async function opened<View>(viewId: number): Promise<View> {
  await client.until(() => client.App.ViewManager.isOpen(viewId));
  // Lets a little more time run after the view counts as open, before a test taps in it.
  await client.pass(600);
  return client.App.ViewManager.getOpenView(viewId) as View;
}

/**
 * Fits won fights only, since it waits for the win screen; the lost one below goes through
 * `loseFight`.
 */
async function fight(stage: ExorcismItem): Promise<void> {
  client.tap(stage);
  client.tap((await opened<ExorChapterView>(ViewConst.ExorChapterView)).fightBtn);
  await opened(ViewConst.FightBattle);
  client.App.ViewManager.close(ViewConst.FightBattle);
  await opened(ViewConst.FightResWin);
  client.App.ViewManager.close(ViewConst.FightResWin);
}

beforeAll(async () => {
  client = await playground.enter('chuguan');
  // Imported only after the client has entered, then used to open the view by its registered play
  // card.
  const { playCards } = await import('@/common/hubs/playCards');
  playCards.get(PlayId.ExorcismView)?.enter();
  view = await opened(ViewConst.ExorcismView);
});
afterAll(() => playground.close());

test('only an open stage is fought, and that opens the next', async () => {
  // Chapter 2 is the furthest open one, hence a left arrow and no right one.
  expect([view.chapter, view.leftGp.visible, view.rightGp.visible]).toEqual([2, true, false]);
  client.tap(view.item3);
  expect(String(client.toasts.at(-1))).toContain('前面的关卡');
  await fight(view.item2);
  // Two passed stages with three stars each make 6. Stage 9 is the third of chapter 2, as chapter
  // 1 holds ids 1 to 6.
  expect([view.starLb.text, model().isExorcismOpen(9, 1)]).toEqual(['6', true]);
  client.tap(view.item3);
  const { fightBtn } = await opened<ExorChapterView>(ViewConst.ExorChapterView);
  const { es } = model();
  // The reply to an earlier fight for this stage comes, and is undone.
  const offers = [[...es, { id: 9, star: 3 }], es].map((records) => {
    model().updateData({ es: records });
    model().notify();
    client.draw();
    return fightBtn.visible;
  });
  // The fight button goes once stage 9 has a record with stars and returns when the old records
  // are back.
  expect(offers).toEqual([false, true]);
  client.App.ViewManager.close(ViewConst.ExorChapterView);
});

test('the rewards for stars and the sweep are taken', async () => {
  client.tap(view.pjBtn);
  const rewards = await opened<ExorcismPJView>(ViewConst.ExorcismPJView);
  expect(model().isPjEff(1)).toBe(true);
  client.tap(rewards.rewardBtn);
  await client.until(() => !model().isPjEff(1));
  expect(rewards.list.items.items.at(-1)).toMatchObject({ isReceive: true });
  rewards.closeSelf();
  client.tap(view.sweepBtn);
  const sweep = await opened<ExorcismSweepView>(ViewConst.ExorcismSweepView);
  expect(sweep.tipLb.text).toContain('1-3');
  client.tap(sweep.btn2);
  await client.until(() => model().hasSwept(1));
  expect(sweep.btn2.enabled).toBe(false);
  // Only the flag changes, yet the open sweep view must offer its reward again.
  client.tell(ProtoType.EXORCISM_PUSH, { sp: 0 });
  expect(sweep.btn2.enabled).toBe(true);
  sweep.closeSelf();
});

test('the hard mode waits for the first chapter, stays chosen, and has stages and a sweep of its own', async () => {
  const { es } = model();
  // Without records stage 1-6 has no star, which shuts the hard mode while no hard stage is
  // recorded either.
  model().updateData({ es: [] });
  client.tap(view.foreverBtn2);
  expect(String(client.toasts.at(-1))).toContain('1-6');
  model().updateData({ es });
  await client.pass(600);
  client.tap(view.foreverBtn2);
  view.closeSelf();
  const again = client.App.ViewManager.open(ViewConst.ExorcismView) as ExorcismView;
  // The new view takes the hard mode from the model and starts at chapter 1, where no hard stage
  // has been passed.
  expect([again.currentState, again.chapter]).toEqual(['type2', 1]);
  // Its demons begin to rise.
  expect(again.item1.iconImg.scale.y).toBe(0);
  client.tap(again.item1);
  const { fightBtn } = await opened<ExorChapterView>(ViewConst.ExorChapterView);
  await loseFight(client, 'EXORCISM_HARD_FIGHT_RES', { rst: { v: 0 } }, () => client.tap(fightBtn));
  await opened(ViewConst.FightResLose);
  client.App.ViewManager.close(ViewConst.FightResLose);
  // A lost fight must not count as a passed stage.
  expect(model().getTongNum()).toBe(0);
  for (const stage of [again.item1, again.item2, again.item3]) await fight(stage);
  // Three wins with three stars each give 9, and this perfect run reaches the sweep point 1-3.
  expect([again.starLb.text, model().getTongNum()]).toEqual(['9', 3]);
  client.tap(again.sweepBtn);
  const sweep = await opened<ExorcismSweepView>(ViewConst.ExorcismSweepView);
  expect(sweep.tipLb.text).toContain('困难 1-3');
  client.tap(sweep.btn2);
  await client.until(() => model().hasSwept(2));
  expect(sweep.btn2.enabled).toBe(false);
  sweep.closeSelf();
});

// Each row gives the stars from stage 1 on, the bound, and the ids of the current and next sweep
// point. In the broken run four stages are perfect, so point 3 is reached and 6 is next. With six
// perfect stages and bound 5, point 6 is barred and 3 stays current, but the next is sought after
// the run and is 9.
test.each([
  ['a first stage without all stars', [2, 3, 3], 3, undefined, 3],
  ['a broken run', [3, 3, 3, 3, 1, 3], 6, 3, 6],
  ['a run beyond the bound', [3, 3, 3, 3, 3, 3], 5, 3, 9],
  ['all stages perfect', Array(48).fill(3), 48, 48, undefined],
])('sweep points with %s', (_case, stars, mid, current, next) => {
  model().updateData({ mid, es: stars.map((star, index) => ({ id: index + 1, star })) });
  expect([model().getSweepChapter(1)?.id, model().getNextSweepChapter(1)?.id]).toEqual([current, next]);
});
