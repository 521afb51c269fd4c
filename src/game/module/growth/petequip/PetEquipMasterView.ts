/*
 * Shows which step of a threshold table a suit has reached and what the step after it needs. One
 * class serves two screens: the view id it is open under picks the table, the texts and the number
 * compared, and refresh rebuilds everything from the model and the suit kept by open.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { attrToZero } from '@/framework/helpers/attributes';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { PetEquipConfig } from './PetEquipConfig';
import type { PetEquipModel } from './PetEquipModel';
import { attrCells } from './pieceLooks';

const LEVEL = { title: 10846, need: 10850 };
const STAR = { title: 10847, need: 10852 };
const NOW = 10848;
const NEXT = 10849;
const REACHED = 10851;
const ALL_REACHED = 10853;
const NO_NEXT = 12735;

/** A suit's master level or its master star, by the view id: the bonus now, and what the next one needs. */
export class PetEquipMasterView extends skinned(BaseView<PetEquipModel>, 'PetEquipMasterUpSkin') {
  #suit = 1;

  override open(suit = 1): void {
    super.open(suit);
    this.#suit = suit;
  }

  override refresh(): void {
    const isStar = App.ViewManager.viewIdOf(this) === ViewConst.PetEquipMasterStarView;
    const { title, need } = isStar ? STAR : LEVEL;
    const table = isStar ? PetEquipConfig.starup : PetEquipConfig.levelup;
    const held = isStar ? this.model.starTotal(this.#suit) : this.model.suit(this.#suit).lv;
    // Counts the thresholds met and takes the row keyed one higher, so keys must run 1, 2, 3 by
    // rising lv. With thresholds 10, 20, 30 and 25 held, two are reached and row 3 is next.
    const reached = table.rows.filter(({ lv }) => lv <= held).length;
    const next = table.get(reached + 1);
    this.commDlg.textId = title;
    this.lbCurrLv.textFlow = trRich(REACHED, reached);
    this.lbTip.textFlow = next ? trRich(need, held, next.lv) : trRich(ALL_REACHED);
    // Without a row for the reached step, the next step's attributes stand in as zeros.
    this.columns.show({
      titles: isStar ? [trRich(NOW, reached), trRich(NEXT, next ? reached + 1 : reached)] : [NOW, NEXT],
      now: attrCells(table.get(reached)?.attr ?? attrToZero(next?.attr)),
      next: next ? attrCells(next.attr) : trRich(NO_NEXT),
    });
  }
}
