/*
 * Shows the home's waiting experience with a line for each record of how it came about, and sends
 * the request to collect it when the button is tapped. The texts are rebuilt from the model in
 * refresh.
 */
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { MarriageModel } from './MarriageModel';

const WAITING = 10959;
const NONE_WAITING = 10964;
const RECORD = 10960;
const NOTHING = 10988;
const KINDS: Readonly<Record<number, number>> = { 1: 10965, 2: 10966 };

/** The experience that the home has gathered. */
export class MarriageHomeExpView extends skinned(BaseView<MarriageModel>, 'MarriageHomeExpSkin') {
  override refresh(): void {
    const { exp, mrs } = this.model;
    this.expLb.textFlow = trRich(exp ? WAITING : NONE_WAITING, exp);
    // The function reads the model rather than the exp above, so a later call judges the amount of
    // that moment.
    this.getBtn.setRefusal(() => (this.model.exp > 0 ? undefined : NOTHING));
    this.emptyLb.visible = !mrs.length;
    // A kind without an entry in KINDS leaves the last value of its line empty.
    const lines = mrs.map(({ t, y, e }) => trRich(RECORD, y, e, KINDS[t] ? trRich(KINDS[t]) : ''));
    this.linesLb.textFlow = joinRich(lines);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.getBtn, () => void this.applyFunc(ProtoType.MARRIAGE_HOUSEEXPGET_REQ));
  }
}
