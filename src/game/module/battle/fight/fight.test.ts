import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import type { FightReport, FightUnit } from '@/common/fight/FightReport';
import { resultSources } from '@/common/popup/result/resultSources';
import { clock } from '@/engine/clock';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { AvatarController } from '@/game/module/player/avatar/AvatarController';
import type { FightBattleView } from './FightBattleView';
import { FightConfig } from './FightConfig';
import { FightController } from './FightController';

const ME = 7;
const ended: string[] = [];

// Pictures are missing here.
for (const method of ['error', 'warn'] as const) vi.spyOn(console, method).mockImplementation(() => {});

commonStage().addChild(LayerManager.UI_Popup);
App.ControllerManager.register(ControllerConst.Avatar, new AvatarController());
App.ControllerManager.register(ControllerConst.Fight, new FightController());
App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo.id = ME;
beforeEach(() => ended.splice(0));
afterAll(() => clock.system());

const army = (id: number) => [{ us: [{ id, n: `n${id}`, ty: 1, gen: 1, hp: 5, thp: 9 } as FightUnit] }];
const report = (attacker: number, defender: number, v: number): FightReport => ({
  ...{ ws: [{ ai: 0, pi: 0 }], aas: army(attacker), pas: army(defender), ais: [attacker], v },
});
const play = (name: string, of: FightReport) => services.playFight(of, () => ended.push(name));
/** What comes after a wait begins between two frames. */
async function pass(milliseconds: number): Promise<void> {
  for (let passed = 0; passed < milliseconds; passed += 100) {
    clock.advance(100);
    await Promise.resolve();
  }
}

const battle = () => App.ViewManager.getOpenView<FightBattleView>(ViewConst.FightBattle);

test.each([
  ['who attacks and wins', report(ME, 8, 1), 'com_fonts_sl_png'],
  ['who attacks and loses', report(ME, 8, 0), 'com_fonts_sb_png'],
  ['who defends and wins', report(8, ME, 0), 'com_fonts_sl_png'],
])('the player, %s, stands right and reads so', async (_name, of, word) => {
  play('end', of);
  expect(battle()!.ownList.items.at(0)).toMatchObject({ id: ME });
  await pass(2000);
  expect([battle()!.titleGp.wordImg.source, services.canFight(), ended]).toEqual([word, false, []]);
  await pass(4000);
  expect([battle(), services.canFight(), ended]).toEqual([undefined, true, ['end']]);
});

test('every report ends once, also one that another follows and one without armies', async () => {
  play('first', report(ME, 8, 1));
  play('second', report(ME, 9, 1));
  expect(ended).toEqual(['first']);
  await pass(6000);
  play('empty', { ws: [], aas: army(ME), pas: [] });
  expect(ended).toEqual(['first', 'second', 'empty']);
});

test.each([
  [1, ['3', '4']],
  [19, ['3', '4']],
  [20, ['5']],
  [99, ['5']],
])('a loser of level %i reads what helps', (level, jumps) => {
  FightConfig.initConfig({
    fight_init: { turnId: { value: '3:a_png;4:b_png;5:c_png' } },
    fight_defeat: { 1: { lv: '1,19', turn: '3,4' }, 2: { lv: '20,50', turn: '5' } },
  });
  expect(resultSources.advice(level).map(({ jumpId }) => jumpId)).toEqual(jumps);
  expect(resultSources.advice(1)[0]?.picture).toBe('a_png');
});
