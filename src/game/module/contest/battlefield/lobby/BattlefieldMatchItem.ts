import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { BattlefieldPlayer } from '../battlefieldRecords';

const POINTS = 14123;

/** A player who has been drawn into a game, or a place that stayed free. */
export class BattlefieldMatchItem extends skinned(
  BaseCell<Partial<BattlefieldPlayer>>,
  'BattlefieldMatchItemSkin',
) {
  protected override dataChanged(): void {
    const { fv, tt = 0 } = this.data;
    this.playerGp.visible = Boolean(fv);
    this.emptyGp.visible = !fv;
    if (!fv) return;
    this.avatarIcon.update({ fvo: fv });
    this.serverLb.text = fv.alias ?? '';
    this.nameLb.text = fv.n ?? '';
    this.scoreLb.textFlow = trRich(POINTS, tt);
  }
}
