/*
 * Lets the player leaf through a type's looks, stage by stage, and switch types by tabs. Type and
 * position are the whole state, and refresh draws everything from them. Choosing a type starts
 * again at its first row and leaves the drawing to the caller, whereas turning redraws at once.
 */
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { CircleConfig, type LookRow } from './CircleConfig';
import { CircleType, typeNameOf } from './CircleConst';
import type { CircleModel } from './CircleModel';

/** How each type looks at each of its stages. */
export class CircleStageLookView extends skinned(BaseView<CircleModel>, 'CircleStageLookViewSkin') {
  #type = 0;
  /**
   * An index into the type's rows, not a stage: the stage is read from the row's `lv`.
   */
  #position = 0;

  override open(type?: number): void {
    super.open(type);
    // Without a type the smallest id is taken, since number-like keys are enumerated in ascending
    // order. A type of 0 counts as given.
    this.#choose(type ?? Number(Object.keys(CircleConfig.baseMap)[0]));
  }

  override refresh(): void {
    const [type, rows] = [this.#type, this.#rows];
    const row = rows[this.#position];
    const stage = toNumber(row?.lv);
    this.tabList.items = Object.keys(CircleConfig.baseMap)
      .map(Number)
      .map((id) => ({ id, caption: typeNameOf(id), isSelected: id === type, isLocked: false }));
    this.look.show(row);
    say(this.tipLb, this.model.clv < stage ? trRich(13282, NumberToChinese(stage)) : undefined);
    for (const button of [this.leftBtn, this.rightBtn])
      button.visible = type !== CircleType.none && rows.length > 1;
    // The descriptions' text ids follow the type ids, so type 2 reads 13316. A new type needs its
    // text at the matching id.
    this.descLb.textFlow = trRich(13314 + type);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.tabList, 'itemtap', ({ item }: ItemTap<{ id: number }>) => {
      // Tapping the tab already chosen keeps the position and the scroll.
      if (item.id !== this.#type) this.#choose(item.id);
      this.refresh();
    });
    this.tap(this.leftBtn, () => this.#turn(-1));
    this.tap(this.rightBtn, () => this.#turn(1));
  }

  get #rows(): LookRow[] {
    // A type without config gives an empty list, so refresh finds no row.
    return Object.values(CircleConfig.baseMap[this.#type] ?? {});
  }

  #choose(type: number): void {
    this.#type = type;
    this.#position = 0;
    this.descScr.scrollY = 0;
  }

  #turn(by: number): void {
    const { length } = this.#rows;
    // The length is added because `%` keeps the sign in JavaScript: with 5 rows, one step back
    // from 0 gives (0 - 1 + 5) % 5 = 4, the last row.
    this.#position = (this.#position + by + length) % length;
    this.refresh();
  }
}
