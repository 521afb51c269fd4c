/*
 * Fills the help popup with the rules and the day's rewards, and exports the rules text for the
 * help button of the main view.
 */
import { TipsConfig } from '@/common/config/TipsConfig';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { BaseView } from '@/framework/view/BaseView';
import type { YinLingModel } from './YinLingModel';

const HELP = 2;

export const yinLingHelp = () => TipsConfig.getHelpContent(HELP);

/** The rules of spirit guiding, with the rewards of the day. */
export class YinLingHelpView extends skinned(BaseView<YinLingModel>, 'YinLingHelpSkin') {
  override refresh(): void {
    this.descLb0.textFlow = formatTextFlow(yinLingHelp());
    // If the day has no row in the table, today is undefined and no reward string is passed.
    setList(this.itemList, strToCommIconRenderData(this.model.today?.rewdes));
  }
}
