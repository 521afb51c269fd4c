/*
 * Mirrors the gathering bar or the death countdown of the role it is given. It keeps no time
 * itself but copies what the point and the role show, so they must be updated first.
 */
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import { RoleState } from '../XianmoConst';
import type { XianmoRoleEntity } from './XianmoRoleEntity';
import { world } from './XianmoWorld';

/** What lies over the map while the player gathers or is dead. */
export class XianmoOverlay extends skinned(BasePart, 'XianmoOverlaySkin') {
  show(role: XianmoRoleEntity | undefined): void {
    // Without a role, or with a point that is gone or not started, the bar stays hidden.
    const point = role?.roleState === RoleState.gathering ? world().getCollEntity(role.collId) : null;
    this.grpBar.visible = Boolean(point?.isStart);
    this.grpDie.visible = role?.roleState === RoleState.dead;
    this.visible = this.grpBar.visible || this.grpDie.visible;
    if (point?.isStart) {
      this.bar.maximum = point.bar.maximum;
      this.bar.value = point.bar.value;
      this.labBar.text = point.secondsLb.text;
    }
    if (role && this.grpDie.visible) this.labDieTime.text = role.dieLb.text;
  }
}
