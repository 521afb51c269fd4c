/*
 * Fills the view from one event of the configuration and sends the player's answer for the cell.
 * The reply is handled elsewhere; here a tap only makes the request.
 */
import { setShown } from '@/common/display/setShown';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SwordValleyConfig, type ValleyEvent } from './SwordValleyConfig';

const DESCRIPTION = 12525;
const ANSWER = 12526;

/** Something happens, and the player picks one of up to three answers. */
export class SVEventView extends skinned(BaseView, 'SVEventSkin') {
  override open(event: ValleyEvent, cellId: number): void {
    super.open(event, cellId);
    this.eventImg.source = SwordValleyConfig.getInitValue('eventIcon');
    this.descLb.textFlow = trRich(DESCRIPTION, new Rich(event.des));
    const options = [
      ['A', event.answera, this.option1, this.answerLb1],
      ['B', event.answerb, this.option2, this.answerLb2],
      ['C', event.answerc, this.option3, this.answerLb3],
    ] as const;
    // An event with answers A and B alone hides the third option and empties its label.
    for (const [letter, answer, option, label] of options) {
      setShown(option, Boolean(answer));
      label.textFlow = trRich(ANSWER, new Rich(answer ?? ''));
      // The request carries the letter and not the text, so the order of the answers in `options`
      // must match that of the event's fields.
      this.tap(option, () => this.applyFunc(ProtoType.SWORDVALLEY_OPTIONS_REQ, cellId, letter));
    }
  }
}
