/*
 * Offers the configured multipliers for a disciple's practice and sends the chosen one with the
 * room's id. The chosen index is the only state of the list: a tap changes it and refreshes, and
 * each refresh reads the disciple anew and rebuilds the offers. As soon as canMultiply no longer
 * holds for him, the view closes itself.
 */
import { setList } from '@/common/list/setList';
import { canPay, helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { toItemVo } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { ClanConfig } from '../ClanConfig';
import type { ClanModel } from '../ClanModel';
import { askAndClose, HELD_AND_NEEDED, SHORT_OF } from '../clanScreens';
import type { AnyDisciple } from '../DiscipleVo';
import type { MultiplierOption } from './ClanProtectAddItem';
import { canMultiply } from './roomRows';

/** Buys a multiplier for a disciple's practice. It closes when that is over or multiplied. */
export class ClanProtectAddView extends skinned(BaseView<ClanModel>, 'ClanProtectAddViewSkin') {
  #roomId = 0;
  #disciple!: AnyDisciple;
  #chosen = 0;

  override open(roomId: number, disciple: AnyDisciple): void {
    super.open();
    this.#roomId = roomId;
    this.#disciple = disciple;
    this.#chosen = 0;
  }

  override refresh(): void {
    const disciple = this.model.discipleOf(this.#disciple);
    if (!canMultiply(disciple)) {
      this.closeSelf();
      return;
    }
    // Offers are separated by semicolons, and in each a comma parts the multiplier from its cost;
    // anything after a second comma would be dropped.
    const offers = ClanConfig.getInitList('practiceItem', ';').map((entry): MultiplierOption => {
      const [multiple, cost] = entry.split(',');
      return { multiple: Number(multiple), cost: toItemVo(cost), isSelect: false };
    });
    setList(
      this.list,
      offers.map((offer, index) => ({ ...offer, isSelect: index === this.#chosen })),
    );
    const offer = offers[this.#chosen];
    // With no offer at the chosen index the button is hidden, and the rest, which needs a cost, is
    // skipped.
    this.buyBtn.visible = !!offer;
    if (!offer) return;
    const { i: k, c: v } = offer.cost;
    const buy = () => askAndClose(this, ProtoType.CLAN_EXERCISEEAT_REQ, this.#roomId, offer.multiple);
    this.buyBtn.data = {
      btnLb: '使用',
      itemId: k,
      needNum: v,
      ...HELD_AND_NEEDED,
      backcall: () => canPay({ k, v }, helps(SHORT_OF)) && buy(),
    };
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.list, 'itemtap', ({ item }: ItemTap<MultiplierOption>) => {
      // The position in the list equals the index into the offers, because the rows are mapped
      // from them in order.
      this.#chosen = this.list.items.indexOf(item);
      this.refresh();
    });
  }
}
