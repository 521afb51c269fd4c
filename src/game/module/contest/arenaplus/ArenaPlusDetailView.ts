/*
 * Presents one opponent before a fight: his figure, name and realm, and a forecast that sets his
 * attack and defence against the player's. The entry handed to open is kept by the fight button's
 * handler, so the person shown is the person challenged. Either button closes the view.
 */
import { AttrId } from '@/common/config/AttrId';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseView } from '@/framework/view/BaseView';
import { ArenaPlusConfig } from './ArenaPlusConfig';
import type { LadderEntry } from './ArenaPlusConst';
import { attack, realmOf } from './ladderEntries';

/** Somebody above the player, and how a fight with him is likely to go. */
export class ArenaPlusDetailView extends skinned(BaseView, 'ArenaPlusDetailSkin') {
  override open(opponent: LadderEntry): void {
    super.open(opponent);
    const { avatarAttrs } = App.ControllerManager.getControllerModel(ControllerConst.Avatar);
    // An attribute that the player's model lacks counts as 0, so the forecast is still given two
    // numbers.
    const own = { atk: avatarAttrs[AttrId.GONGJI] ?? 0, def: avatarAttrs[AttrId.FANGYU] ?? 0 };
    this.avatarBody.updatePeople(opponent.fvo);
    this.nameLb.text = opponent.fvo.n ?? '';
    this.levelLb.text = realmOf(opponent);
    this.forecastLb.textFlow = formatTextFlow(ArenaPlusConfig.getText(opponent, own));
    this.tap(this.giveUpBtn, () => this.closeSelf());
    this.tap(this.fightBtn, () => {
      // True asks for a challenge, not a sweep. Nothing here waits for the reply; the ladder view
      // picks it up from the model's update.
      attack(opponent, true);
      this.closeSelf();
    });
  }
}
