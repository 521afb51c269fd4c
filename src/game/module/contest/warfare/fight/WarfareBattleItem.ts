/*
 * Shows one holding team with up to three members and lets the player attack it. A tap sends the
 * fight request with the team's place and id, then closes the list without waiting for the reply.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Team } from '../warfareRecords';

/** A team that holds a building; `sort` is 0 for the one that defends it. */
export class WarfareBattleItem extends skinned(
  BaseCell<{ vo: Team; sort: number }>,
  'WarfareBattleItemSkin',
) {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.battleBtn, () => {
      // Read at the tap, so the request names the team the cell shows now, not an earlier one.
      const { point, uid } = this.data.vo;
      applyFunc(ProtoType.WARFARE_FIGHT_REQ, point.x, point.y, uid);
      App.ViewManager.close(ViewConst.WarfareBattleView);
    });
  }

  protected override dataChanged(): void {
    const { vo, sort } = this.data;
    this.iconImg.source = sort ? 'sjfz_img_zj_png' : 'sjfz_img_shz_png';
    [this.item0, this.item1, this.item2].forEach((slot, index) => {
      const member = vo.vos[index];
      slot.visible = Boolean(member);
      // A team of two fills the first two slots and hides the third, whose data stays untouched.
      if (member) slot.data = member;
    });
  }
}
