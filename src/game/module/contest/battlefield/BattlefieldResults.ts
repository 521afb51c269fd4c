import { tellResult } from '@/common/fight/playThenResult';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import type { Words } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { inPassing } from '@/framework/module/Phase';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { endsGame } from './BattlefieldModel';
import { battlefieldModel } from './battlefieldAccess';
import type { BattlefieldBody } from './battlefieldRecords';

const FINAL = 14158;
const FINAL_COLOR = 0xfbf0ca;

/** How a fight is told: won, lost, neither. */
export const AGAINST_PLAYER = [14156, 14157, 14188] as const;
export const AGAINST_MONSTER = [14185, 14186, 14187] as const;

/** What lies over the map and makes no sense without it. */
export const MAP_SCREENS = [
  ViewConst.BattlefieldMainView,
  ViewConst.BattlefieldEquipView,
  ViewConst.BattlefieldEquipDetailsView,
  ViewConst.BattlefieldPropView,
  ViewConst.BattlefieldPropDetailsView,
  ViewConst.BattlefieldSkillView,
  ViewConst.BattlefieldHelpView,
];

interface Fight {
  texts: readonly [won: number, lost: number, neither: number];
  /** Above 0 the player has won, below 0 lost. */
  result: number | undefined;
  names: readonly [Words, Words];
}

/** The replays of a game, the result of each, and after the last of them that of the game. */
export class BattlefieldResults {
  /** The fights whose results are still to be shown. */
  readonly #replays = new Set<Fight>();
  /** The rewards of the fight whose result is up. */
  #owed: readonly ItemPair[] | undefined;

  replay(body: BattlefieldBody, fight: Fight): void {
    if (!body.frst) return;
    // With the end of the game they are its rewards, which fly up after its own result.
    const rewards = endsGame(body) ? [] : (body.ob ?? []);
    this.#replays.add(fight);
    services.playFight(body.frst, () => {
      if (this.#replays.delete(fight)) this.#showResult(fight, rewards);
      else if (rewards.length) services.showItems(rewards);
    });
  }

  /** Shows how the game ended, unless the player has yet to see a fight. */
  settle(): void {
    const isResultUp = this.#owed && App.ViewManager.isOpen(ViewConst.CommResultView);
    if (!this.#replays.size && !isResultUp) this.showTotalResult();
  }

  showTotalResult(): void {
    const model = battlefieldModel();
    if (!model.isOver) return;
    this.forget();
    const result = {
      text: ' ',
      descText: trRich(FINAL, model.rk, model.att),
      descTextY: 290,
      descColor: FINAL_COLOR,
      rewardList: model.resultOb,
      itemY: 370,
    };
    model.clearData();
    if (App.ViewManager.isOpen(ViewConst.BattlefieldMainView)) {
      App.ViewManager.close(ViewConst.FightBattle);
      // The menu drops the marks of all screens that came up after one that goes, so the map goes first.
      ViewMapUtils.closeView(MAP_SCREENS);
      App.ViewManager.open(ViewConst.BattlefieldMatchView);
    }
    services.tellAfterFight(() => void tellResult(result));
  }

  /** Replays that still run end without a result. */
  forget(): void {
    this.#replays.clear();
    this.#payOwed();
  }

  #showResult(fight: Fight, rewards: readonly ItemPair[]): void {
    const {
      texts: [won, lost, neither],
      result,
      names,
    } = fight;
    const record = {
      isSucceed: result ? result > 0 : undefined,
      isFlat: result === 0 || undefined,
      text: trRich(result ? (result > 0 ? won : lost) : neither, ...names),
      textPoint: 420,
      descText: '',
    };
    if (inPassing.holds) {
      tellResult({ ...record, rewardList: rewards });
      return;
    }
    this.#payOwed();
    this.#owed = rewards;
    const closeClicked = () => {
      // Another result has taken its place.
      if (this.#owed !== rewards) return;
      this.#payOwed();
      this.showTotalResult();
    };
    tellResult({ ...record, rewardList: [], closeClicked });
  }

  #payOwed(): void {
    if (this.#owed?.length) services.showItems(this.#owed);
    this.#owed = undefined;
  }
}
