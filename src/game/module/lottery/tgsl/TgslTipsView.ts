import { CommTipsView } from '@/common/popup/help/CommTipsView';
import { tr, trRich } from '@/framework/tr';

/** The odds of the furnace as fixed texts. */
export class TgslTipsView extends CommTipsView {
  override open(): void {
    super.open({
      title: tr(3554),
      itemLb: trRich(3555),
      perLb: trRich(3556),
      itemNameLb: trRich(11197),
      itemPerLb: trRich(11198),
      descLb: trRich(11199),
    });
  }
}
