/*
 * Shows the deeds of one event on the map and sends the player's choice to the server. Opening
 * fixes the event, its square and the kind of request; a refresh then rebuilds the list from the
 * stars that the run has earned there. The view doesn't count stars itself, so progress shows only
 * once the model holds it.
 */
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { DragonadvConfig } from './DragonadvConfig';
import { DragonadvEventType, MAX_STAR } from './DragonadvConst';
import type { DragonadvModel } from './DragonadvModel';
import { type Deed, TaskState } from './DragonadvTaskItem';

/** A building on the map: its three deeds are done in turn, and each earns a star. */
export class DragonadvTaskView extends skinned(BaseView<DragonadvModel>, 'DragonadvTaskViewSkin') {
  #eventId = 0;

  override open(eventId: number, column: number, row: number): void {
    super.open(eventId, column, row);
    this.#eventId = eventId;
    const { name = '', desc = '', building = '', type } = DragonadvConfig.getEventData(eventId) ?? {};
    this.commDlg.title = name;
    this.descLb.textFlow = new Rich(desc);
    this.buildImg.source = building;
    const isFight = Number(type) === DragonadvEventType.fight;
    const request = isFight ? ProtoType.DADV_FIGHT_REQ : ProtoType.DADV_EVENT_REQ;
    this.listen(this.list, 'itemtap', async ({ item }: ItemTap<Deed>) => {
      // The star of a deed is also its number, counted from 1, and tells the server which deed was
      // tapped.
      const isDone = await this.answerTo(this.applyFunc(request, column, row, item.star));
      // A fight closes the view after any accepted answer. Other events keep it open for the next
      // deed, until the last one is done.
      if (isDone && (isFight || item.star === MAX_STAR)) this.closeSelf();
    });
  }

  override refresh(): void {
    // The model drops its run once that is won or left, and without a run there are no stars to
    // read.
    if (!this.model.dvo) {
      this.closeSelf();
      return;
    }
    const event = DragonadvConfig.getEventData(this.#eventId);
    const earned = this.model.dvo.getStar(this.#eventId);
    // With one star earned, the first deed is done, the second is open and can start, and the
    // third is locked. With all earned none is open, since no place equals the count.
    this.list.items = Array.from({ length: MAX_STAR }, (_, before): Deed => {
      const undone = before === earned ? TaskState.open : TaskState.locked;
      return {
        text: event?.[`option${before + 1}`],
        star: before + 1,
        won: before < earned ? before + 1 : 0,
        canStart: before === earned,
        state: before < earned ? TaskState.done : undone,
      };
    });
  }
}
