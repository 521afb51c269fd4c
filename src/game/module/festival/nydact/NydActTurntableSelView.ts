/*
 * Lets the player pick one row of the pool and sends its id. A tap on the list stores the id and
 * refreshes, which redraws the mark and makes the button usable; the button then sends what is
 * stored. Both the list and the tap handler read #prizes, so an index means the same row in each.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import type { CommIconData } from '@/common/item/CommIconRender';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { strArraytoItemVo } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { NydActConfig } from './NydActConfig';
import type { NydEvent } from './NydEvent';

const TITLE = 13657;
const CENTRE_PRIZE = 2;

/** The choice of the prize for the centre of the turntable. It closes when the server has taken it. */
export class NydActTurntableSelView extends skinned(ActivityPage<NydEvent>, 'NydActTurntableSelViewSkin') {
  #chosen: number | undefined;

  override open(): void {
    super.open();
    this.dlg.title = tr(TITLE);
    this.tap(this.okBtn, () => void this.applyFunc(ProtoType.YUANDAN_CHOOSEPOOL_REQ, this.#chosen));
    this.listen(this.itemList, 'itemtap', ({ index }: ItemTap) => {
      // An index without a row gives undefined, and the refresh then makes the button unusable
      // again.
      this.#chosen = this.#prizes[index]?.id;
      this.refresh();
    });
  }

  override refresh(): void {
    this.itemList.items = this.#prizes.map(
      ({ id, item }): CommIconData => ({
        item: strArraytoItemVo(item)[0],
        enable: true,
        isSel: id === this.#chosen,
      }),
    );
    this.okBtn.setUsable(this.#chosen !== undefined);
  }

  get #prizes() {
    return ofRun(NydActConfig.lottery)(this.event).filter(({ type }) => Number(type) === CENTRE_PRIZE);
  }
}
