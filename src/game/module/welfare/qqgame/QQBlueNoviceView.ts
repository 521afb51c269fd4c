/*
 * Shows the novice gift with its price and rewards, and sends the claim when the button is tapped.
 * `open` fills in what comes from the settings, while `refresh` derives the button, the taken mark
 * and the light from the event.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { type BlueEvent, getNoviceRed } from './blueGifts';
import { isMember } from './membership';
import { QQGameConfig } from './QQGameConfig';

const MEMBERS_ONLY = 13380;

/** The gift that every member gets once. */
export class QQBlueNoviceView extends skinned(ActivityPage<BlueEvent>, 'QQBlueNoviceViewSkin') {
  override open(): void {
    super.open();
    this.priceLb.text = QQGameConfig.init.value('blueNewPrice') ?? '';
    this.rewardRow.show(strToCommIconRenderData(QQGameConfig.init.value('blueNew')));
    this.tap(this.getBtn, () => void this.applyFunc(ProtoType.BLUE_GETDAILYGIFT_REQ));
  }

  override refresh(): void {
    this.getBtn.visible = !this.event.state.novice;
    this.gotImg.visible = !this.getBtn.visible;
    // Who is no member still sees the button, but gets the text id as a refusal; the light below
    // needs membership as well.
    this.getBtn.setRefusal(() => (isMember(this.event.own) ? undefined : MEMBERS_ONLY));
    MCUtils.getInstance().setLight(this.getBtn, getNoviceRed(this.event));
  }
}
