import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import type { ItemPair, ItemVo } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { BasePart } from '@/framework/view/BasePart';
import { countOf } from './LingBaoModel';
import type { PieceSlot } from './LingBaoStarItem';
import { qualityWord } from './lingBaoLooks';

const TOO_FEW_OF = 11504;

const closePicker = () => App.ViewManager.close(ViewConst.LingBaoSelectSuiPianView);

/** The part of a cost that the player picks: so many pieces of each quality. Emits `change`. */
export class LingBaoPieceSlots extends skinned(BasePart, 'LingBaoPieceSlotsSkin') {
  readonly #picks = new Map<number, ItemVo[]>();
  #needs: readonly ItemPair[] = [];
  #offered: (quality: number) => readonly ItemVo[] = () => [];
  #curIndex = 0;

  get isFilled(): boolean {
    return !this.#short;
  }

  /** What is picked, each as "item:count", by rising quality. */
  get picked(): string[] {
    return this.#needs.flatMap(({ k }) => this.#picksOf(k).map(({ i, c }) => `${i}:${c}`));
  }

  /** `needs` are counts by quality. */
  show(needs: readonly ItemPair[], offered: (quality: number) => readonly ItemVo[]): void {
    this.#needs = needs;
    this.#offered = offered;
    this.list.items = needs.map(({ k, v }, index): PieceSlot => {
      const curNum = countOf(this.#picksOf(k));
      return {
        qua: k,
        needNum: v,
        curNum,
        isSel: index === this.#curIndex,
        isEffect: curNum < v && countOf(offered(k)) >= v,
      };
    });
  }

  /** For another cost. What the player is picking for this one goes too. */
  clear(): void {
    this.#picks.clear();
    closePicker();
  }

  /** Names the first quality of which too few are picked. */
  tellShortage(): void {
    if (this.#short) toast(TOO_FEW_OF, qualityWord(this.#short.k));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.list, 'itemtap', ({ item: { qua, needNum }, index }: ItemTap<PieceSlot>) => {
      this.#curIndex = index;
      this.emit('change');
      App.ViewManager.open(
        ViewConst.LingBaoSelectSuiPianView,
        this.#offered(qua),
        needNum,
        this.#picksOf(qua),
        (picks: ItemVo[]) => {
          this.#picks.set(qua, picks);
          this.emit('change');
        },
      );
    });
  }

  protected override leaveStage(): void {
    super.leaveStage();
    closePicker();
  }

  get #short(): ItemPair | undefined {
    return this.#needs.find(({ k, v }) => countOf(this.#picksOf(k)) < v);
  }

  /** What is picked, as far as the player still has it. */
  #picksOf(quality: number): ItemVo[] {
    const offered = this.#offered(quality);
    const heldOf = (item: number) => countOf(offered.filter(({ i }) => i === item));
    return (this.#picks.get(quality) ?? [])
      .map(({ i, c }) => ({ i, c: Math.min(c, heldOf(i)) }))
      .filter(({ c }) => c > 0);
  }
}
