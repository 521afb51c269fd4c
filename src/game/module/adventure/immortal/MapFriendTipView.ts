import { MapQuestionView } from '@/common/map/MapQuestionView';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ImmortalConfig } from './ImmortalConfig';
import { keeperSays } from './speeches';

/** The keeper of the gate asks at an exit whether the player is sure. */
export class MapFriendTipView extends skinned(MapQuestionView, 'ImmortalBuyTicketViewSkin') {
  override refresh(): void {
    this.dialog.show(keeperSays(new Rich(ImmortalConfig.getInitValue('finalDesc'))), [
      { label: ImmortalConfig.getInitValue('option1'), choose: () => this.agree() },
      { label: ImmortalConfig.getInitValue('option2'), choose: () => this.closeSelf() },
    ]);
  }
}
