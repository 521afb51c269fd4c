/*
 * Draws one figure of a floor, a player or a guard, and keeps its effects, health bar and title in
 * step with the model. setData() fills in everything at once; afterwards the check and update
 * methods refresh single parts, reading the stored data and climbModel() anew. Both timed effects
 * go through one private method, which keeps a function per group to call before the next effect.
 */
import { FashionConfig } from '@/common/figure/FashionConfig';
import { Mitsurugi } from '@/common/figure/Mitsurugi';
import { skinned } from '@/engine/ui/Component';
import type { Group } from '@/engine/ui/Group';
import { MCUtils } from '@/framework/effects/MCUtils';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import { tr } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { ClimbConfig } from './ClimbConfig';
import type { ClimbNpcVo } from './ClimbModel';
import type { ClimbPlayVo } from './ClimbPlayVo';
import { climbModel } from './climbAccess';

const STRANGER = 10704;

const WIDTH = 120;
const HEIGHT = 157;
const DIRECTIONS = 8;
const EFFECT_PLACE = { x: -100, y: -109.5 };

interface RoleData {
  playVo?: ClimbPlayVo;
  npcVo?: ClimbNpcVo;
  isMySelf?: boolean;
  clickCB(): void;
}

/** A player or a guard on a floor. Only the player himself goes by his name. Its own point is its middle. */
export class ClimbRole extends skinned(BasePart, 'ClimbRoleSkin') {
  readonly mitsurugi = this.roleGrp.addChild(new Mitsurugi());
  #data: RoleData | undefined;
  /**
   * What after() returned for the effect shown last in each group.
   */
  readonly #endEffects = new Map<Group, () => void>();

  constructor() {
    super();
    this.mitsurugi.includeInLayout = false;
    this.tap(this.touchGp, () => this.#data?.clickCB());
  }

  get playVo(): ClimbPlayVo | undefined {
    return this.#data?.playVo;
  }

  get npcVo(): ClimbNpcVo | undefined {
    return this.#data?.npcVo;
  }

  setData(data: RoleData): void {
    this.#data = data;
    // A modelSize of 0 or NaN counts as 1. With 1.5 the two groups measure 180 by 235.5.
    const size = ClimbConfig.getInitNumber('modelSize') || 1;
    for (const group of [this.touchGp, this.mainGp]) group.setSize(WIDTH * size, HEIGHT * size);
    this.roleGrp.scale.set(size);
    this.touchGp.eventMode = data.isMySelf ? 'none' : 'static';
    this.nameLb.text = data.isMySelf ? (data.playVo?.fv.n ?? '') : tr(STRANGER);
    // The facing is drawn at random from 1 to 8. A guard has no player record, so no look is
    // passed for him.
    this.mitsurugi.open(data.playVo?.fv, 1 + Math.floor(Math.random() * DIRECTIONS), true);
    this.checkFightAnim();
    this.checkBoxAnim();
    this.updateHp();
    this.updateTitle();
  }

  /**
   * Renews the record and the fight effect only; name, look and title stay as they were. Before
   * setData() or after close() there is nothing to renew, and the effect is hidden.
   */
  setClimbPlayVo(playVo: ClimbPlayVo): void {
    if (this.#data) this.#data.playVo = playVo;
    this.checkFightAnim();
  }

  checkFightAnim(): void {
    // getFcd() counts in seconds, so 5 becomes 5000 here; the box's getCd() is passed on as it is.
    this.#showEffect(this.fightGp, 'qxzb_mc_qjxz', (this.playVo?.getFcd() ?? 0) * 1000);
  }

  checkBoxAnim(): void {
    const box = this.playVo && climbModel().getBoxVo(this.playVo.fv.aid);
    this.#showEffect(this.boxGp, 'qxzb_mc_kbx', box?.getCd() ?? 0);
  }

  updateHp(): void {
    const { thp, hp } = climbModel();
    Object.assign(this.hpBar, { visible: Boolean(this.#data?.isMySelf), maximum: thp, value: hp });
  }

  updateTitle(): void {
    // The test for undefined keeps a guard from passing for the king while k is not set.
    const isKing = this.playVo !== undefined && this.playVo.fv.aid === climbModel().k;
    const picture = isKing && FashionConfig.title.get(ClimbConfig.getInitValue('topTitle'))?.title;
    this.titleImg.source = picture || '';
    this.titleImg.visible = Boolean(picture);
  }

  close(): void {
    this.#data = undefined;
    this.beginScope();
    this.mitsurugi.close();
  }

  /** Shows an effect for so many milliseconds from now; 0 hides it. */
  #showEffect(group: Group, name: string, milliseconds: number): void {
    // Without this the earlier hide would still be due: a fight renewed from 3 to 10 seconds would
    // lose its effect after 3.
    this.#endEffects.get(group)?.();
    const hide = () => MCUtils.getInstance().removeEffect(group, name);
    if (milliseconds <= 0) {
      hide();
      return;
    }
    this.clip(group, name, EFFECT_PLACE);
    this.#endEffects.set(group, this.after(milliseconds, hide));
  }
}

ObjectPool.register('ClimbRole', () => new ClimbRole());
