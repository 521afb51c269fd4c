import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { oddsCells } from './oddsCells';
import { type OddsContent, showOdds } from './showOdds';

/** All prizes of a draw with their odds: the best ones, then the others. */
export class CommRewardDetailView extends skinned(BaseView, 'WomanActRewardSkin') {
  /** Opens with an odds text, "11:5,30;12:1,10|13:1,60", or with cells and texts of the caller's own. */
  override open(odds: string | OddsContent, titleText?: number): void {
    super.open(odds, titleText);
    showOdds(this, typeof odds === 'string' ? { groups: oddsCells(odds), titleText } : odds);
  }
}
