import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { BaseCell } from '@/framework/view/BaseCell';

/** A line of news, or an empty one. */
export class LegionDuelMsgItem extends skinned(BaseCell<{ text: string }>, 'LegionDuelMsgItemSkin') {
  protected override dataChanged(): void {
    this.textLb.textFlow = formatTextFlow(this.data.text);
  }
}
