/*
 * Lets one speaker hand over a gift: a line of speech, the items and a single button that closes
 * the popup.
 */
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ImmortalConfig } from './ImmortalConfig';
import { keeperSays, npcSays } from './speeches';

const THANKS = 618;
const TAKE_THIS = 621;

/** Somebody of a story hands the player a gift; the keeper of the gate where the story names nobody. */
export class ImmortalStoryRewardView extends skinned(BaseView, 'ImmortalStoryRewardViewSkin') {
  override open(items: ItemPair[], onClose?: (() => void) | null, npcId?: number): void {
    super.open(items);
    this.own(() => onClose?.());
    // With no npcId, or one that has no row, npc is undefined and the keeper speaks. A story
    // figure gets the gift line as second argument, so his own des isn't used.
    const npc = ImmortalConfig.base.get(npcId);
    const speech = npc ? npcSays(npc, trRich(TAKE_THIS)) : keeperSays(trRich(TAKE_THIS));
    this.dialog.show(
      speech,
      [{ label: tr(THANKS), choose: () => this.closeSelf() }],
      strToCommIconRenderData(items),
    );
  }
}
