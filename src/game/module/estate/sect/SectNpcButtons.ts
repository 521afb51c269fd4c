/*
 * Builds a row of buttons from the functions that SectsConfig grants a person, and carries out the
 * one that is tapped. `setNpcId` has to run first: it sets the person whom the requests name and
 * replaces the former row. A tap reaches `#act`, which opens a screen where SCREENS has one and
 * otherwise talks, fights, greets, gives or draws the salary.
 */
import { BaseButton } from '@/common/button/BaseButton';
import { ItemIds } from '@/common/config/ItemIds';
import { NpcConfig } from '@/common/config/NpcConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { BasePart } from '@/framework/view/BasePart';
import { drawSalary } from './career';
import { SectNpcFunc } from './SectConst';
import { SectsConfig } from './SectsConfig';

const NO_GIFT = 193;
/** So many talks in a row count. */
const FIRST_TALKS = 3;

const SCREENS: Readonly<Record<number, number>> = {
  [SectNpcFunc.challenge]: ViewConst.SectChallenge,
  [SectNpcFunc.betray]: ViewConst.SectBetray,
  [SectNpcFunc.learn]: ViewConst.SectSkill,
  [SectNpcFunc.job]: ViewConst.SectJob,
  [SectNpcFunc.change]: ViewConst.SectExchange,
  [SectNpcFunc.train]: ViewConst.SectTrain,
  [SectNpcFunc.task]: ViewConst.SectTask,
};

/** What the player can do with somebody of the sect, a button each. */
export class SectNpcButtons extends skinned(BasePart, 'SectNpcButtonsSkin', {
  bgStr: 'com_btn_yellow_png',
}) {
  readonly #buttons = new Map<number, BaseButton>();
  #npcId = 0;
  /**
   * Grows with each talk and starts at 0 again with each `setNpcId`, even for the same person.
   */
  #talks = 0;

  /** Shows the buttons of somebody, and counts the talks with him anew. */
  setNpcId(npcId: number): void {
    this.beginScope();
    this.#npcId = npcId;
    this.#talks = 0;
    // The map is what remembers the old buttons, so they must be destroyed before it is cleared.
    for (const button of this.#buttons.values()) button.destroy({ children: true });
    this.#buttons.clear();
    for (const func of SectsConfig.getSectNpcFuncIds(
      toNumber(NpcConfig.getBaseData(npcId)?.sectpos),
      npcId,
    )) {
      const label = SectsConfig.getSectNpcFuncName(func);
      const look = { bgStr: this.bgStr, colour: 0x8a3a12, size: 24, width: 108, height: 52 };
      const button = Object.assign(new BaseButton(), look, { label });
      this.tap(button, () => this.#act(func));
      // Keyed by function, so the ids of one person have to be distinct: a second button under the
      // same key would displace the first, which the next cleanup then wouldn't find.
      this.#buttons.set(func, this.rowGp.addChild(button));
    }
  }

  getBtnById(func: number): BaseButton | undefined {
    return this.#buttons.get(func);
  }

  /**
   * The third talk still sends 1, as 3 <= FIRST_TALKS; the fourth sends 0. A function that matches
   * no branch does nothing.
   */
  #act(func: number): void {
    const npcId = this.#npcId;
    const screen = SCREENS[func];
    if (screen) App.ViewManager.open(screen);
    else if (func === SectNpcFunc.talk)
      applyFunc(ProtoType.SECTS_TALK_REQ, npcId, Number(++this.#talks <= FIRST_TALKS));
    else if (func === SectNpcFunc.fight) applyFunc(ProtoType.SECTS_PK_REQ, npcId);
    else if (func === SectNpcFunc.hello) applyFunc(ProtoType.SECTS_HELLO_REQ, npcId);
    else if (func === SectNpcFunc.salary) drawSalary(npcId);
    else if (func === SectNpcFunc.gift) this.#give();
  }

  #give(): void {
    if (ItemUtils.isItemEnough(ItemIds.Gift, 1)) applyFunc(ProtoType.SECTS_GIFT_REQ, this.#npcId);
    else toast(NO_GIFT);
  }
}
