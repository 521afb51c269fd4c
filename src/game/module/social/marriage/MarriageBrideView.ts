/*
 * Offers the two grades, shows the cost of the chosen one and sends the proposal to the partner
 * that the model holds. Until a tap the plain grade counts as chosen; each tap redraws the whole
 * list, since the selection is part of the entries.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { discounted, hasDiscount } from './discount';
import type { GradeEntry } from './MarriageBrideItem';
import { PLAIN_GRADE } from './MarriageConst';
import type { MarriageModel } from './MarriageModel';

export const PROPOSED = 10980;
const GRADES = [1, 2];

/** Chooses the grade of the wedding, and proposes. */
export class MarriageBrideView extends skinned(BaseView<MarriageModel>, 'MarriageBrideSkin') {
  /** Once the player has tapped a grade, its price is rounded down. */
  #tapped: number | undefined;

  override refresh(): void {
    const type = hasDiscount() ? 'price' : 'normal';
    setList(
      this.list,
      GRADES.map((id): GradeEntry => ({ id, isSeclect: id === this.#grade, type })),
    );
    // The rounding depends on the tap, not on the grade: a discounted 94.5 shows as 95 at first
    // and as 94 once a grade is tapped, even the plain one.
    this.cost.setNamedCost(discounted(this.#grade, this.#tapped ? Math.floor : Math.round));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.list, 'itemtap', ({ item }: ItemTap<GradeEntry>) => {
      this.#tapped = item.id;
      this.refresh();
    });
    this.tap(this.marryBtn, () => this.#propose());
  }

  get #grade(): number {
    return this.#tapped ?? PLAIN_GRADE;
  }

  #propose(): void {
    // A pending proposal is checked first and gives only the toast; without a partner the button
    // does nothing.
    const { isProposalPending, curMarriageObj: partner } = this.model;
    if (isProposalPending) toast(PROPOSED);
    else if (partner) void this.applyFunc(ProtoType.MARRIAGE_MARRY_REQ, partner.aid, this.#grade);
  }
}
