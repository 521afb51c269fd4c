/*
 * Answers chance encounters through the view of one shared client. The first test uses up the two
 * that wait at the start, which the second relies on when it counts exactly one after a fight.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { EncounterView } from './EncounterView';

const playground = new Playground();
let client: Client;
beforeAll(async () => {
  client = await playground.enter();
});
afterAll(() => playground.close());

test('encounters are answered one after another, a refused one again, until none is left', async () => {
  const view = client.App.ViewManager.open(ViewConst.Encounter) as EncounterView;
  const labels = () => view.options.buttons.map(({ label }) => label);
  const choose = async () => {
    client.tap(view.options.buttons[0]!);
    await client.pass(600);
  };
  expect(labels()).toEqual(['赠他50灵石', '陪他说说话', '不予理会']);
  // The first choice is turned down, so the ending must stay hidden and the encounter must remain,
  // ready for the same button to be tapped again.
  await playground.trouble('refuse?at=ADVEANTURE_OPT_REQ');
  await choose();
  expect(view.endGp.visible).toBe(false);
  await choose();
  await client.until(() => view.endGp.visible);
  expect([view.talk.talkLb.text, view.gainLb.text]).toEqual([
    expect.stringContaining('收下50灵石'),
    '获得 清灵丹 × 1',
  ]);

  client.tap(view.okBtn);
  expect(labels()).toEqual(['拔剑']);
  await choose();
  await client.closes('FightBattle');
  // No encounter is left after this one, so the ok button closes the view instead of showing
  // another story.
  client.tap(view.okBtn);
  expect(view.isShow()).toBe(false);
});

test('an encounter whose outcome was lost on the way no longer waits', async () => {
  await client.applyFunc(ProtoType.DRAGON_FIGHT_REQ, 1);
  const { ControllerManager } = client.App;
  const waiting = () => ControllerManager.getControllerModel(ControllerConst.Encounter).encounters.length;
  expect(waiting()).toBe(1);
  const view = client.App.ViewManager.open(ViewConst.Encounter) as EncounterView;
  await playground.trouble('lose?at=ADVEANTURE_OPT_REQ');
  client.tap(view.options.buttons[1]!);
  // No ending is expected here, as the outcome is lost; the test waits only for the encounter to
  // leave the model.
  await client.until(() => !waiting());
});
