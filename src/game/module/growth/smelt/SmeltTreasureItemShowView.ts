import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';

const NAMES = 3557;
const CHANCES = 3558;
const ROW = 'SmeltTreasureItemRendererSkin';

/** The odds of the furnace. Two texts hold them line by line; where they don't match, none are shown. */
export class SmeltTreasureItemShowView extends skinned(BaseView, 'SmeltTreasureItemShowSkin') {
  override open(): void {
    super.open();
    const [names = [], chances = []] = [NAMES, CHANCES].map((id) =>
      tr(id)
        .split('\n')
        .map((line) => formatTextFlow(line)),
    );
    this.list.items =
      names.length === chances.length
        ? names.map((name, index) => ({ name, value: chances[index], skinName: ROW }))
        : [];
  }
}
