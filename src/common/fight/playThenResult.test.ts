import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { AvatarUtil } from '@/common/AvatarUtil';
import { CommonController } from '@/common/popup/CommonController';
import type { CommResultView } from '@/common/popup/result/CommResultView';
import { clock } from '@/engine/clock';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { inPassing } from '@/framework/module/Phase';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { isFightWon, playThenResult, tellLateFight } from './playThenResult';

const ME = 7;
const log: unknown[] = [];
let endReplay = (_isReplaced?: boolean) => {};

// Pictures are missing here.
for (const method of ['error', 'warn'] as const) vi.spyOn(console, method).mockImplementation(() => {});
vi.spyOn(AvatarUtil, 'getAid').mockReturnValue(ME);
commonStage().addChild(LayerManager.UI_Popup);
App.ControllerManager.register(ControllerConst.Common, new CommonController());
services.showItems = (items) => log.push(items);
services.hasSetting = (id) => id === 'autoFight';
services.playFight = (report, onEnd, boss) => {
  log.push({ report, boss });
  endReplay = onEnd;
};
beforeEach(() => log.splice(0));
afterAll(() => clock.system());

const settle = () => new Promise((done) => setTimeout(done));

test.each([
  [{ ais: [ME], v: 1 }, true],
  [{ ais: [ME], v: 0 }, false],
  [{ ais: [8], v: 1 }, false],
  [{ ais: [], v: 0 }, true],
  [{ v: 1 }, true],
])('%j is won: %s', (report, isWon) => expect(isFightWon(report)).toBe(isWon));

test('result and gains wait for the replay, and the mode for the result, however that closes', async () => {
  const boss = { skinId: 3 };
  const ending = { background: 'cave', boss, gains: 'gains', skip: 'digongFight' } as const;
  void playThenResult({ v: 0 }, { ...ending, result: (isSucceed) => ({ isSucceed }) }).then((isWon) =>
    log.push(isWon),
  );
  await settle();
  expect(log.splice(0)).toEqual([{ report: { v: 0, bgStr: 'cave' }, boss }]);
  endReplay();
  await settle();
  const shown = App.ViewManager.getOpenView<CommResultView>(ViewConst.CommResultView);
  // A mode without words for a defeat has those of all.
  expect([shown?.descLb.text, log.splice(0)]).toEqual(['{12353}', ['gains']]);
  App.ViewManager.closeAll();
  await settle();
  expect(log).toEqual([false]);
});

test('what the fight has changed on the screen below is not seen before its result', async () => {
  clock.advance(300);
  for (const result of [{ isSucceed: true }, undefined]) {
    const ended = playThenResult({ v: 1 }, { result });
    endReplay();
    expect(strayTaps.pictureHolds).toBe(1);
    await settle();
    clock.advance(300);
    expect([App.ViewManager.isOpen(ViewConst.CommResultView), strayTaps.pictureHolds]).toEqual([!!result, 0]);
    App.ViewManager.closeAll();
    await ended;
  }
});

test('where the next fight takes the place of one, a toast says how it ended, and no result covers the next', async () => {
  services.toast = (text) => log.push(String(text));
  const result = {
    isSucceed: true,
    succeedText: 'won',
    rewardList: '1:5',
    closeClicked: () => log.push('closed'),
  };
  const open = vi.fn();
  for (const ending of [{ result }, { open, gains: 'gains' }]) {
    const ended = playThenResult({ v: 1 }, ending);
    log.splice(0);
    endReplay(true);
    log.push(await ended);
    expect(App.ViewManager.isOpen(ViewConst.CommResultView)).toBe(false);
    expect(log.splice(0)).toEqual(ending.gains ? ['gains', true] : ['won', '1:5', 'closed', true]);
  }
  expect(open).not.toHaveBeenCalled();
});

test('over another screen than that of the fight nothing opens, and a toast says how it ended', async () => {
  services.toast = (text) => log.push(String(text));
  const on = App.ViewManager.open(ViewConst.CommResultView, {});
  for (const report of [{ v: 0 }, undefined])
    await playThenResult(report, { on, result: { isSucceed: false, failText: 'lost' } });
  expect(log.splice(0)).toEqual(['lost', 'lost']);
  // Where the mode has no words for it, or a result of its own.
  await playThenResult({ v: 0 }, { on, result: (isSucceed) => ({ isSucceed }) });
  await playThenResult({ v: 0 }, { on, open: () => undefined });
  expect(log).toEqual(['{12353}', '{12353}']);
  App.ViewManager.closeAll();
});

test('of a late reply to a screen that would have replayed it, the player reads how the fight ended', () => {
  services.toast = (text) => log.push(String(text));
  for (const isLate of [false, true])
    inPassing.during(() => tellLateFight({ rst: { v: 0 } }, [], { isLate }));
  expect(log).toEqual(['{12353}']);
});

test('what a mode says of a defeat itself is not said twice', async () => {
  services.toast = (text) => log.push(String(text));
  await inPassing.during(() => playThenResult({ v: 0 }, { result: () => undefined }));
  expect(log).toEqual([]);
});

test.each([
  ['is skipped', { v: 1 }, 'autoFight'],
  ['has no report', undefined, false],
] as const)('a fight that %s ends at once', async (_name, report, skip) => {
  const ended = playThenResult(report, { skip, gains: 'gains' });
  expect(log).toEqual(['gains']);
  expect(await ended).toBe(true);
});

test('gains that a result of the mode’s own lists don’t fly up over it', async () => {
  const open = () => App.ViewManager.open(ViewConst.FightResWin, { obList: [{ k: 1, v: 5 }] });
  void playThenResult({ v: 1 }, { open, gains: 'gains', skip: true });
  expect([App.ViewManager.isOpen(ViewConst.FightResWin), log.splice(0)]).toEqual([true, []]);
  App.ViewManager.closeAll();
});

test('whoever leaves the home scene during the replay sees no result', async () => {
  const ended = playThenResult({ v: 1 }, { result: { isSucceed: true }, gains: 'gains' });
  LayerManager.UI_Popup.removeFromParent();
  endReplay();
  expect(await ended).toBe(true);
  expect([App.ViewManager.isOpen(ViewConst.CommResultView), log.slice(1)]).toEqual([false, []]);
});
