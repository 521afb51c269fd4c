/*
 * Shows five places of the team above the attribute buffs gained so far. Both parts are derived
 * from the model on each refresh, so the view keeps no state of its own.
 */
import { FightBodyType } from '@/common/fight/FightReport';
import { GameUtils } from '@/common/GameUtils';
import { goWithScreen } from '@/common/popup/goWithScreen';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { EmpyreanConfig } from './EmpyreanConfig';
import { ATTRIBUTE_BUFF } from './EmpyreanConst';
import type { EmpyreanModel } from './EmpyreanModel';

/**
 * EmpyreanStateItem fills three labels, so a longer row would lose its further ids there.
 */
const BUFFS_A_ROW = 3;

/** The health of the team, and the attributes that it has gained. */
export class EmpyreanStateView extends skinned(BaseView<EmpyreanModel>, 'EmpyreanStateViewSkin') {
  override open(): void {
    super.open();
    void goWithScreen(this);
  }

  override refresh(): void {
    const places = [FightBodyType.avatar, FightBodyType.child, FightBodyType.pet].flatMap((ty) =>
      this.model.getLineupData(ty),
    );
    // The order of the types above decides who gets which head. A head without an entry gets an
    // empty object, which clears its portrait and hides its health.
    for (const [place, head] of [this.head0, this.head1, this.head2, this.head3, this.head4].entries())
      head.setData(places[place] ?? {});
    // The role's figure is the portrait that lies over its place.
    this.head0.lb.visible = false;
    this.ava.update();
    const buffs = this.model.bs.filter((id) => Number(EmpyreanConfig.buff.get(id)?.type) === ATTRIBUTE_BUFF);
    this.buffList.items = GameUtils.separateTable(buffs, BUFFS_A_ROW);
  }
}
