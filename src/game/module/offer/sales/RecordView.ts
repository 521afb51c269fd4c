import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { joinLines } from '@/game/module/offer/shared/OfferPanel';

/** Lines of what has happened, under a title. */
export class RecordView extends skinned(BaseView, 'RecordSkin') {
  override open(record: { title: string; content: readonly (string | Rich)[] }): void {
    super.open(record);
    this.dlg.title = record.title;
    this.linesLb.textFlow = joinLines(record.content);
    this.emptyLb.visible = record.content.length === 0;
  }
}
