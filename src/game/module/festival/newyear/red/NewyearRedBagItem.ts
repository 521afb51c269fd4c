/*
 * A cell for two lists: bags that the player can send, and bags that were sent. The key present in
 * its data decides both the look and the tap. A grade leads to the choice of audience if its item
 * is held, and a sent bag goes to showBag, which picks between opening it and its record.
 */
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import type { ItemVo } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { NewyearEvent, RedBag } from '../NewyearEvent';
import { AMOUNT, type Grade, moneyOf, ownShare, showBag } from './redBags';

const HELD = 11900;
const SENDER = 11901;
const NONE_HELD = 11887;

/**
 * The two shapes share no key but event, so testing for 'grade' or 'luckyMoney' tells them apart.
 */
export type RedBagData = { event: NewyearEvent } & ({ grade: Grade } | { luckyMoney: RedBag });

/** A red bag to send, to open, or one from which the player has his share. */
export class NewyearRedBagItem extends skinned(BaseCell<RedBagData>, 'NewyearRedBagItemSkin') {
  constructor() {
    super();
    this.tap(this, () => {
      const { data } = this;
      if ('luckyMoney' in data) showBag(data.event, data.luckyMoney);
      else if (ItemUtils.getItemCount(data.grade.tid) <= 0) toast(NONE_HELD);
      else App.ViewManager.open(ViewConst.NewyearRedSendView, data.grade);
    });
  }

  protected override dataChanged(): void {
    const { data } = this;
    if ('grade' in data) {
      this.descLb.textFlow = trRich(HELD, ItemUtils.getItemCount(data.grade.tid));
      this.#show('ghxc_btn_fa_png', data.grade.money);
      return;
    }
    const bag = data.luckyMoney;
    this.descLb.textFlow = trRich(SENDER, bag.sender.n);
    // With a share of his own the player gets neither button nor money, just the taken mark.
    if (ownShare(bag)) this.#show();
    else this.#show('ghxc_btn_xkai_png', moneyOf(bag));
  }

  /**
   * An empty button name stands for taken, so the mark shows exactly when there is no button.
   * Money is hidden when absent, which also covers a bag whose grade is no longer in the settings.
   */
  #show(button = '', money?: ItemVo): void {
    this.btnImg.source = button;
    this.takenGp.visible = !button;
    this.moneyIT.visible = money !== undefined;
    if (money) this.moneyIT.setItemById(money.i, AMOUNT, money.c);
  }
}
