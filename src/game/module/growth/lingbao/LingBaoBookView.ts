/*
 * Lists all treasures as book cards and shows how the book's points stand against the next goal.
 * The model supplies the total and the summed attributes, and the config turns the total into a
 * goal. `refresh` derives the bar, its label and the bonus text from these, so they agree with
 * each other.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { joinRich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { attributeRows } from '@/framework/helpers/attributes';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { LingBaoConfig } from './LingBaoConfig';
import { LingBaoCardType } from './LingBaoConst';
import type { LingBaoModel } from './LingBaoModel';
import type { LingBaoCard } from './LingBaoVoItem';
import { bonusText } from './lingBaoLooks';

const TARGET = { open: 11429, reached: 11500 };
const BONUS_TITLE = 11430;
const BONUS = 11440;

/** The book of all soul treasures, with the points that its entries are worth and the goal that they lead towards. */
export class LingBaoBookView extends skinned(BaseView<LingBaoModel>, 'LingBaoBookSkin') {
  override refresh(): void {
    const { model } = this;
    const total = model.getBookAllValue();
    const goal = LingBaoConfig.getCurBookGoal(total);
    // The config gives the goal ahead, and the last one once none is left. With goals of 100 and
    // 300, a total of 150 gives 300, still open; a total of 320 also gives 300, which is now
    // reached.
    const isReached = goal <= total;
    this.itemList.items = model.allLingBaoVo.map((vo): LingBaoCard => ({ type: LingBaoCardType.book, vo }));
    this.tujianValueLab.text = total;
    // A reached goal fills the bar as 1 of 1, so that a total beyond the last goal doesn't exceed
    // the maximum.
    Object.assign(this.expBar, isReached ? { maximum: 1, value: 1 } : { maximum: goal, value: total });
    this.expBar.labelDisplay.textFlow = trRich(isReached ? TARGET.reached : TARGET.open, total, `/${goal}`);
    this.attrShowLab.textFlow = joinRich(
      attributeRows(model.getBookAllAttr()).map(({ k, v }) =>
        trRich(BONUS, AvatarConfig.getAttrNameById(k), `+${bonusText(v)}`),
      ),
    );
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // The heading doesn't depend on the model, so it is set once and not in `refresh`.
    this.desAttrLab.textFlow = joinRich([trRich(BONUS_TITLE), rich(':')], '');
  }
}
