import { joinRich, Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';

/** Lines of what has happened, each with its markup, under a title. */
export class RecordView extends skinned(BaseView, 'RecordSkin') {
  override open(record: { title: string; content: readonly string[] }): void {
    super.open(record);
    this.dlg.title = record.title;
    this.linesLb.textFlow = joinRich(record.content.map((line) => new Rich(line)));
    this.emptyLb.visible = record.content.length === 0;
  }
}
