/*
 * Shows the boss on the map and turns taps on him into an attack. His figure, name, blood and camp
 * come from the model's `bs`: `createBoss` fills the item, and `updateBossHp` alone follows later
 * changes. A tap brings up the buttons, and the attack then goes out at once or as a walk with the
 * attack planned for its end.
 */
import { NpcConfig } from '@/common/config/NpcConfig';
import { FigureClip } from '@/common/figure/FigureClip';
import { skinned } from '@/engine/ui/Component';
import { Action } from '@/framework/effects/clipNames';
import { distanceBetween } from '@/framework/helpers/MathUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { BasePart } from '@/framework/view/BasePart';
import { XianmoConfig } from '../XianmoConfig';
import { xianmoModel } from '../xianmoAccess';
import { XianmoPathFind } from './XianmoPathFind';
import { GHOST_ALPHA } from './XianmoRoleEntity';
import { world } from './XianmoWorld';

const OWN_CAMP = 12967;
/** From less far away the player attacks at once; else he walks to the fifth cell from the end of the way. */
const REACH = 150;
const STOP_FROM_END = 5;

/** The boss, who stands by one camp. Its own point is where he stands. */
export class XianmoBossItem extends skinned(BasePart, 'XianmoBossItemSkin') {
  readonly #figure = this.bossGp.addChild(new FigureClip());

  constructor() {
    super();
    this.name = 'boss';
    this.includeInLayout = false;
    this.tap(this.touchGp, () => {
      this.setAtkGrpVis(true);
      this.updateBossHierarchy();
    });
    this.tap(this.atkGp.cancelBtn, () => this.setAtkGrpVis(false));
    this.tap(this.atkGp.attackBtn, () => this.attack());
  }

  createBoss(): void {
    const { data } = xianmoModel();
    const npc = data.bs && NpcConfig.getBoss(data.bs.id);
    if (npc?.model) this.#figure.show(npc.model, Action.Stand2);
    this.nameLb.text = npc?.name ?? '';
    this.updateBossHp();
  }

  updateBossHp(): void {
    const { data, me } = xianmoModel();
    // Without a boss record both values are 0, so he is drawn as a ghost.
    const { thp = 0, hp = 0, c } = data.bs ?? {};
    Object.assign(this.hpBar, { maximum: thp, value: hp });
    this.bossGp.alpha = hp > 0 ? 1 : GHOST_ALPHA;
    // `none` shuts out taps on the children too, so nobody can pick the boss of his own camp;
    // `passive` lets the children be tapped but not the item itself.
    this.eventMode = me?.country === c ? 'none' : 'passive';
  }

  setAtkGrpVis(isShown: boolean): void {
    if (isShown) this.atkGp.show();
    else this.atkGp.hide();
  }

  updateBossHierarchy(): void {
    const top = this.parent?.children.at(-1);
    // The part that was on top takes his old place in the order. If he is on top already, nothing
    // changes.
    if (top) this.parent?.swapChildren(this, top);
  }

  /** From far away the player flies there first. */
  attack(): void {
    const { bs } = xianmoModel().data;
    const { myRole } = world();
    if (!bs?.id || !myRole) return;
    if (myRole.country === bs.c) toast(OWN_CAMP);
    else if (distanceBetween(myRole, this) < REACH) applyFunc(ProtoType.FAIRYWAR_ATKBOSS_REQ);
    else {
      const cell = XianmoPathFind.stopBefore(myRole, XianmoConfig.bossSpot, STOP_FROM_END);
      // The `true` becomes `endMoveAtkBoss` when the reply is merged, and the walk then ends in
      // `attackingBoss`.
      applyFunc(ProtoType.FAIRYWAR_MOVE_REQ, cell, undefined, true);
    }
  }
}
