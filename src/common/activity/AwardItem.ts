import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { setShown } from '../display/setShown';
import { AwardState, type AwardStateValue } from './AwardState';
import { tapTier } from './TierItem';

export interface AwardData {
  title: Rich;
  /** A line above the button, and a picture before the title. */
  note?: Rich | undefined;
  badge?: string;
  rw: readonly ItemPair[];
  awdState: AwardStateValue;
  /** The texts of the button when it claims, and before; without the second there is no button before. */
  claimText: number;
  waitText?: number;
  claim(): void;
}

/** A reward that is claimed once it is earned, also after the event's end. */
export class AwardItem extends skinned(BaseCell<AwardData>, 'ActivityAwardItemSkin') {
  constructor() {
    super();
    strayTaps.letClaim(this.getBtn, () => this.data.awdState === AwardState.CAN_GET);
    this.tap(this.getBtn, () => tapTier(this.data));
  }

  protected override dataChanged(): void {
    const { title, note, badge = '', rw, awdState, claimText, waitText } = this.data;
    const isClaimable = awdState === AwardState.CAN_GET;
    this.titleLb.textFlow = title;
    this.noteLb.textFlow = note;
    this.badgeImg.source = badge;
    setShown(this.badgeImg, badge !== '');
    this.rewardTray.show(strToCommIconRenderData(rw));
    this.gotImg.visible = awdState === AwardState.HAVE_GOT;
    this.getBtn.visible = isClaimable || (awdState === AwardState.CANNOT_GET && waitText !== undefined);
    this.getBtn.label = tr(isClaimable ? claimText : (waitText ?? claimText));
    this.getBtn.setUsable(isClaimable);
  }
}
