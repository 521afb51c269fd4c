import { CommTaskItem } from '@/common/label/CommTaskItem';
import { buttonEff } from '@/framework/effects/descriptors';

/** A mission. One that is claimed shows no progress. */
export class MissionItem extends CommTaskItem {
  protected override dataChanged(): void {
    super.dataChanged();
    if (this.data.isReceive) this.proLb.visible = false;
    if (this.data.isClaimable) this.clip(this.getBtn, buttonEff.mc, { x: -28, y: -20 });
  }
}
