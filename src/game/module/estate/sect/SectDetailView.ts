import { BaseView } from '@/framework/view/BaseView';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { say } from '@/common/growth/wording';
import { formatTextFlow } from '@/framework/helpers/format';
import { SectsConfig } from './SectsConfig';
import { SectModel } from './SectModel';

const LED_BY = 195;

/** What a sect is about, and the player who leads it. */
export class SectDetailView extends skinned(BaseView<SectModel>, 'SectDetailViewSkin') {
  override refresh(): void {
    const { lid, scv } = this.model;
    this.commDlg.title = SectsConfig.getSectName(lid);
    this.gradeImg.source = SectsConfig.getSectLevel(lid)?.icon ?? '';
    this.infoLb.textFlow = formatTextFlow(SectsConfig.getBaseData(lid)?.desc);
    say(this.proxyLb, scv?.boss ? trRich(LED_BY, scv.bn) : undefined);
  }
}
