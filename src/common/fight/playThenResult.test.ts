/*
 * Checks how a fight's outcome is read, and in which order replay, result, gains and the waiting
 * mode follow each other. The stubbed services write into one shared `log`, emptied before each
 * test, and `endReplay` holds the callback of the last replay, so that a test decides when it
 * ends.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { AvatarUtil } from '@/common/AvatarUtil';
import { CommonController } from '@/common/popup/CommonController';
import type { CommResultView } from '@/common/popup/result/CommResultView';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { inPassing } from '@/framework/module/Phase';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { isFightWon, playThenResult, tellLateFight } from './playThenResult';

const ME = 7;
const log: unknown[] = [];
let endReplay = () => {};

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

/**
 * The timer fires only after the promise callbacks that are already pending have run.
 */
const settle = () => new Promise((done) => setTimeout(done));

// `ME` is 7, so attackers `[8]` make the player a defender, who wins when `v` is 0; an empty list
// does the same.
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
  // `splice(0)` also empties the log, so the next check sees only what came since.
  expect(log.splice(0)).toEqual([{ report: { v: 0, bgStr: 'cave' }, boss }]);
  endReplay();
  await settle();
  const shown = App.ViewManager.getOpenView<CommResultView>(ViewConst.CommResultView);
  // The gains are there while the result is still open, but the mode still waits: no `false` is in
  // the log yet.
  expect([shown?.descLb.text, log.splice(0)]).toEqual(['', ['gains']]);
  App.ViewManager.closeAll();
  await settle();
  expect(log).toEqual([false]);
});

test('a result that cannot be told does not hold the mode up', async () => {
  const result = () => {
    throw new Error('sparse');
  };
  const played = playThenResult({ v: 1 }, { result });
  // No `settle` is needed before this: `playThenResult` reaches `playFight` before it first
  // yields, so `endReplay` already belongs to this fight.
  endReplay();
  await expect(played).rejects.toThrow('sparse');
});

test('of a fight whose reply comes too late the player reads how it ended, and sees what it brought', () => {
  services.toast = (text) => log.push(String(text));
  const record = { rewardList: '1:5', closeClicked: () => log.push('closed') };
  inPassing.during(() => {
    void playThenResult({ v: 1 }, { result: { ...record, isSucceed: true, succeedText: 'won' } });
    void playThenResult({ v: 0 }, { result: (isSucceed) => ({ isSucceed }), gains: 'gains' });
    // A mode without a result tells that end itself.
    void playThenResult({ v: 0 });
    // Only the late one speaks, which gives the last `{12353}`.
    for (const isLate of [false, true]) tellLateFight({ rst: { v: 0 } }, [], { isLate });
  });
  expect(log).toEqual(['won', '1:5', 'closed', '{12353}', 'gains', '{12353}']);
});

test.each([
  ['is skipped', { v: 1 }, 'autoFight'],
  ['has no report', undefined, false],
] as const)('a fight that %s ends at once', async (_name, report, skip) => {
  const ended = playThenResult(report, { skip, gains: 'gains' });
  // The gains are logged before the first `await` yields, so they can be checked without waiting.
  expect(log).toEqual(['gains']);
  expect(await ended).toBe(true);
});
