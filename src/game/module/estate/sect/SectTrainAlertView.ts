import { setShown } from '@/common/display/setShown';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { formatByType } from '@/framework/helpers/durationText';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseView } from '@/framework/view/BaseView';
import { SectJobType, SectTrainType } from './SectConst';
import type { SectModel } from './SectModel';
import { SectsConfig } from './SectsConfig';

/** What another training under the leader costs on the same day. */
const price = () => toPair(SectsConfig.getInitValue('masterPrice'));

/** Starts the training under the leader; once that of the day is used, it sells another. */
export class SectTrainAlertView extends skinned(BaseView<SectModel>, 'SectTrainAlertViewSkin') {
  override refresh(): void {
    const { lid, pos, scv, bic } = this.model;
    // Who leads the sect himself is trained by its old leader.
    this.sectRole.setBoss(lid, pos === SectJobType.LEADER ? undefined : scv);
    this.timeLb.text = formatByType(SectsConfig.getInitNumber('masterTime') * 1000, 1);
    this.currentState = bic ? 'used' : '';
    this.costIconText.setPrice(price());
    setShown(this.costIconText, Boolean(bic && price().v));
  }

  /** Once the leader trains the player there is nothing to start. The training alone is another matter. */
  override updateByModel(): void {
    if (this.model.bv?.getCd()) this.closeSelf();
    else this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.doBtn, () => {
      if (!this.model.bic) applyFunc(ProtoType.SECTS_CUL_REQ, SectTrainType.leader);
      else if (canPay(price(), says())) applyFunc(ProtoType.SECTS_CULBUY_REQ);
    });
  }
}
