/*
 * Shows the name, grade picture and description of the player's own sect, found by the model's
 * lid. A missing grade or description leaves its place empty.
 */
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { SectModel } from './SectModel';
import { SectsConfig } from './SectsConfig';

const LED_BY = 195;

/** What a sect is about, and the player who leads it. */
export class SectDetailView extends skinned(BaseView<SectModel>, 'SectDetailViewSkin') {
  override refresh(): void {
    const { lid, scv } = this.model;
    this.commDlg.title = SectsConfig.getSectName(lid);
    this.gradeImg.source = SectsConfig.getSectLevel(lid)?.icon ?? '';
    this.infoLb.textFlow = formatTextFlow(SectsConfig.getBaseData(lid)?.desc);
    // The leader's name bn is used only if boss is set; otherwise the label is given undefined.
    say(this.proxyLb, scv?.boss ? trRich(LED_BY, scv.bn) : undefined);
  }
}
