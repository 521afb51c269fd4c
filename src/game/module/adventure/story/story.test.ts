/*
 * Runs stories in the sandbox through the open view and checks what is kept and what is redrawn.
 * The tests share one client: the first plays the story to its end by a real choice, the later
 * ones write to the model themselves and call `notify` or send late replies. The view redraws from
 * the first line that differs, so the tests compare line objects by identity to tell a kept line
 * from a new one.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { StoryItem } from './StoryItem';
import type { StoryView } from './StoryView';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
afterAll(() => playground.close());

test('after a choice the story goes on below what was said, whose nodes the server names one by one', async () => {
  const view = client.App.ViewManager.open(ViewConst.StoryView) as StoryView;
  const lines = () => view.linesGp.children as StoryItem[];
  const [opening] = lines();
  const options = lines().at(-1)!.options.buttons;
  client.tap(options[1]!);
  await client.meanwhile(() => view.endLb.visible);
  // Four lines stood above the choice. The fifth is the choice itself, which now reads as the
  // player's own words, followed by the two lines it led to.
  const said = lines().slice(4);
  expect(said.map((line) => (line.currentState === 'desc' ? line.descLb : line.textLb).text)).toEqual([
    '容我再准备一日',
    '也罢，磨刀不误砍柴工。',
    '长老拂袖而去，山风渐起。',
  ]);
  // The same object, not just the same text: lines above the first change must survive.
  expect(lines()[0]).toBe(opening);
});

test('who reads further up is left there when something else changes', async () => {
  const view = client.App.ViewManager.open(ViewConst.StoryView) as StoryView;
  await client.pass(100);
  const [first] = view.linesGp.children;
  // Both notices reach the view without any change to the story, so the refresh must end before it
  // touches a line or scrolls.
  for (const id of [ControllerConst.Avatar, ControllerConst.Story]) {
    client.App.ControllerManager.getControllerModel(id).notify();
  }
  await client.pass(100);
  expect(view.linesGp.children[0]).toBe(first);
  // The counterpart: once the records really change, the old first line has to go. Without this
  // the check above would also pass if the view never refreshed.
  view.model.records = [];
  view.model.notify();
  await client.pass(100);
  expect(view.linesGp.children[0]).not.toBe(first);
});

test('behind a story lies the place that its narrator has named last', async () => {
  const view = client.App.ViewManager.open(ViewConst.StoryView) as StoryView;
  const behind = async (...records: number[]) => {
    // With `nid` at -1 no node is at hand, so the view shows exactly the given records.
    Object.assign(view.model, { nid: -1, records }).notify();
    await client.pass(100);
    return view.fullDlg.bgImgStr;
  };
  // The calls are awaited in turn because they all write to the same model; run together they
  // would read each other's background.
  const [none, pool, later] = [await behind(1), await behind(1, 401), await behind(1, 401, 402)];
  expect([none, pool]).toEqual(['jq_img_bg_jpg', 'jq_img_hantan_jpg']);
  // Node 402 brings no new picture, so the one of 401 stays behind it.
  expect(later).toBe(pool);
  // A place is nobody who could speak on the home screen.
  Object.assign(view.model, { nid: 401, records: [1] });
  const head = new (await import('./StoryHead')).StoryHead();
  head.update();
  expect([head.headGp.visible, head.signLb.text]).toEqual([false, '轶事']);
});

test('what follows a choice stays in the story though the reply comes too late', () => {
  const model = client.App.ControllerManager.getControllerModel(ControllerConst.Story);
  model.records = [];
  const choose = () => client.applyFunc(ProtoType.STORY_SELECT_REQ, 0);
  // The reply is merged and node 6 recorded even though the client no longer waits for it.
  client.tellLate(choose, ProtoType.STORY_SELECT_RES, { nid: 6 });
  client.tell(ProtoType.STORY_PUSH, { nid: 8 });
  // Had the late reply been dropped, the push would have recorded 8 alone and the story would have
  // a gap.
  expect(model.records).toEqual([6, 8]);
});
