import { AvatarUtil } from '@/common/AvatarUtil';
import type { FightReport } from '@/common/fight/FightReport';
import { ItemUtils } from '@/common/ItemUtils';
import { App } from '@/framework/App';
import { type AttributeMap, addAttr } from '@/framework/helpers/attributes';
import { accSub } from '@/framework/helpers/decimals';
import { formatByType } from '@/framework/helpers/durationText';
import { type ItemPair, toNumber, toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';
import { set } from '@/framework/module/rules';
import { BuffConfig } from '@/game/module/player/buff/BuffConfig';
import { DemonsConfig, type Potential } from './DemonsConfig';

export interface DemonsBody {
  /** The tempered values, by the server's keys. */
  attrs?: Record<string, number>;
  rst?: FightReport;
}

/** How far the player has come against the inner demon, and in the tempering. */
export class DemonsModel extends BaseModel {
  /** The server counts the stages cleared. */
  static override readonly rules = { lv: set.as((cleared: number) => Number(cleared) + 1) };

  /** The stage to fight next, and the challenges used. */
  lv = 0;
  n = 0;
  /** The tempering level. */
  flv = 0;
  /** The buff that the trial gives, by its `u`. */
  bid: number | undefined = undefined;
  /** By attribute: the tempered value, and what its last change has added. */
  fleAttrs: AttributeMap = {};
  addAttrs: AttributeMap = {};

  override updateData(body: DemonsBody, options?: MergeOptions): void {
    super.updateData(body, options);
    // A count of 0 may be left out.
    this.lv ||= 1;
    for (const [key, value] of Object.entries(body.attrs ?? {})) {
      const id = DemonsConfig.getAttrId(key);
      if (!id) continue;
      this.addAttrs[id] = accSub(value, this.tempered(id));
      this.fleAttrs[id] = value;
    }
  }

  /** What the cleared stages give together. */
  get pieAttrs(): AttributeMap {
    return DemonsConfig.piecewise.entries
      .filter(([stage]) => Number(stage) < this.lv)
      .reduce<AttributeMap>((sum, [, { attr }]) => addAttr(sum, attr), {});
  }

  /** The buff that the trial gives, with the time that it lasts yet; nothing when the player has none. */
  get blessing(): string {
    const buff = App.ControllerManager.getControllerModel(ControllerConst.Buff).getBuffVo(this.bid ?? 0);
    const seconds = (buff?.getTimes() ?? 0) - 1;
    const name = buff && BuffConfig.getBase(buff.i)?.name;
    return seconds > 0 ? `${name ?? ''}(${formatByType(seconds * 1000, 3)})` : '';
  }

  /** The stage to fight; none after the last. */
  get stage() {
    return DemonsConfig.getPiecewise(this.lv);
  }

  /** The realm level that this stage asks for, while the player is below it. */
  get challengeLv(): number | undefined {
    const level = toNumber(this.stage?.challenge);
    return AvatarUtil.getLv() < level ? level : undefined;
  }

  get challengesLeft(): number {
    return Math.max(0, DemonsConfig.getInitNumber('enterNum') - this.n);
  }

  get bodyLevel(): number {
    return App.ControllerManager.getControllerModel(ControllerConst.Cultivation).blv;
  }

  /** How far an attribute can be tempered at this level. */
  get cap(): number {
    return toNumber(DemonsConfig.getFlesh(this.flv)?.attrmax);
  }

  /** What is next: to temper, to break through once all attributes are at the cap, or nothing. */
  get fleshState(): 'temper' | 'break' | 'done' {
    if (DemonsConfig.getAttrIds().some((id) => this.tempered(id) < this.cap)) return 'temper';
    return this.flv < DemonsConfig.getFleMaxLv() ? 'break' : 'done';
  }

  get breakCost(): ItemPair {
    return toPair(DemonsConfig.getFlesh(this.flv)?.breaknum);
  }

  /** The body level that the break asks for, while the player is below it. */
  get fleshLv(): number | undefined {
    const level = toNumber(DemonsConfig.getFlesh(this.flv + 1)?.demand);
    return this.bodyLevel < level ? level : undefined;
  }

  tempered(attributeId: number): number {
    return this.fleAttrs[attributeId] ?? 0;
  }

  canChallenge(): boolean {
    return this.stage !== undefined && this.challengesLeft > 0 && !this.challengeLv;
  }

  /** Whether the player holds anything to temper with. */
  isCanFle(): boolean {
    return DemonsConfig.getItems().some((id) => ItemUtils.getItemCount(id) > 0);
  }

  canTemperOrBreak(): boolean {
    if (this.fleshState === 'temper') return this.isCanFle();
    return this.fleshState === 'break' && !this.fleshLv && ItemUtils.isItemEnough(this.breakCost);
  }

  isAddBtnEff(): boolean {
    return this.canChallenge() || this.canTemperOrBreak();
  }

  /** The tier being worked on and the one after it; the last one when all are reached. */
  getPotentialData(): { now: Potential | undefined; next: Potential | undefined; isComplete: boolean } {
    const tiers = DemonsConfig.getPotentials();
    const open = tiers.findIndex(({ target }) => target.some(({ k, v }) => this.tempered(k) < v));
    return { now: tiers.at(open), next: open < 0 ? undefined : tiers[open + 1], isComplete: open < 0 };
  }
}
