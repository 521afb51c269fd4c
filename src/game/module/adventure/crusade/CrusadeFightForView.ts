/*
 * Shows the targets and the player's own standing from what the model holds. It asks for nothing
 * itself: `CrusadeView` loads the targets before opening it.
 */
import { ownRole } from '@/common/gates';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { CrusadeModel } from './CrusadeModel';

const MY_PLACE = 10622;
const UNRANKED = 9181;
const MY_POWER = 11775;
const MY_POINTS = 10723;

/** The players whom one may rob of their points. */
export class CrusadeFightForView extends skinned(BaseView<CrusadeModel>, 'CrusadeFightForSkin') {
  override refresh(): void {
    const { robs, pr, pp } = this.model;
    this.itemList.items = robs;
    // A place of 0 is falsy, so the text for the unranked is set into the sentence instead.
    this.myRankLb.textFlow = trRich(MY_PLACE, pr || trRich(UNRANKED));
    this.myPowerLb.textFlow = trRich(MY_POWER, ownRole().s ?? 0);
    this.myScoreLb.textFlow = trRich(MY_POINTS, pp);
  }
}
