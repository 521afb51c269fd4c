/*
 * Lets the player pick a rune and a number of merges, and sends the request for them. Opening,
 * tapping a tag and a finished merge all pick the rune through one method, which also sets the
 * count and remembers whether a merge was possible. The refresh draws the tags, the three places,
 * the count and the product from these fields and the model. News from the model either keeps the
 * choice and trims the count, or picks anew within the same class.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { openItemDetail } from '@/common/item/openItemDetail';
import { qualityName } from '@/common/item/qualityName';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { EquipmentConfig } from './EquipmentConfig';
import { RUNES_A_MERGE } from './EquipmentConst';
import type { EquipmentModel } from './EquipmentModel';
import type { RuneTagData } from './RuneTag';

const NO_MORE = 14378;
const NO_FEWER = 14379;
const TOO_FEW = 14381;
const SHORT = 14385;
const ENOUGH = 14386;

/** Merges three runes into one of the next grade, so many times. */
export class EquipmentHcView extends skinned(BaseView<EquipmentModel>, 'EquipmentHcSkin') {
  #type = 0;
  /**
   * Folding hides the runes of the selected class but keeps both the class and the rune chosen.
   */
  #isUnfolded = true;
  /**
   * The id of the chosen rune; 0 while there is none.
   */
  #rune = 0;
  /**
   * Stays at 1 or more, even when nothing can be merged, so the button's refusal can compare it
   * with what is possible.
   */
  #count = 1;
  /** Whether the chosen rune could be merged when it was chosen. */
  #couldMerge = false;

  override open(): void {
    super.open();
    this.commDlg.title = tr(1652);
    const classes = EquipmentConfig.runetype.rows;
    // Starts with the first class that has something to merge, or with the first class of all if
    // none has.
    const first = classes.find(({ type }) => this.model.getComplexRuneByClass(type)) ?? classes[0];
    this.#unfold(first?.type ?? 0);
  }

  /** What a merge has used up may be told after its reply. Other news of the ring leave the player's choice alone. */
  override updateByModel(_model: BaseModel, change?: number, merged?: number): void {
    // A rune that was short when it was chosen doesn't count as used up, so the player can go on
    // looking at it while other news arrives.
    const isUsedUp = this.#couldMerge && !this.#most;
    const isMerged = change === ProtoType.EQUIP_MERGERUNE_RES && merged === this.#rune;
    if (isMerged || isUsedUp) {
      // A finger that is on its way to merge the same again must not use up another rune, or all of them.
      strayTaps.guard(this.comBtn);
      // Unfolding the same class again moves the choice to a rune that can still be merged, or
      // else to the lowest grade.
      this.#unfold(this.#type);
    } else this.#count = Math.min(this.#count, this.#most || 1);
    // The notice that follows a merge and the news of the items used may come separately; each
    // passes through here and is followed by a redraw.
    this.refreshSoon();
  }

  override refresh(): void {
    const made = this.#made;
    const held = this.model.runeCount(this.#rune);
    this.tagList.items = this.#tags();
    this.eq1.data = {
      item: this.#rune,
      note: trRich(held < RUNES_A_MERGE ? SHORT : ENOUGH, held, RUNES_A_MERGE),
    };
    this.#partners.forEach((icon, index) => {
      icon.visible = made !== undefined;
      // The first rune has its own icon, so index 0 is the second and index 1 the third. With 2
      // held, 2 > 1 fills the second place and 2 > 2 fails, which locks the third.
      icon.update(held > index + 1 ? { id: this.#rune } : undefined);
    });
    this.curIconName.textFlow = runeName(this.#rune, 'colour1');
    this.numLb.text = this.#count;
    // The function reads the fields when it is called. A rune with no next grade is refused first;
    // otherwise a count of 1 with 0 possible merges is refused as too few.
    this.comBtn.setRefusal(() => {
      if (!this.#made) return NO_MORE;
      return this.#most < this.#count ? TOO_FEW : undefined;
    });
    App.MCUtils.setLight(this.comBtn, this.#most > 0);
    this.advGb.visible = made !== undefined;
    this.topLb.visible = !made;
    // A rune of the highest grade has no product, and everything below needs the product's id.
    if (!made) return;
    this.advEq.data = { item: made };
    this.advLb.textFlow = runeName(made, 'colour2');
    this.logLb.textFlow = trRich(14368, ...EquipmentConfig.runeAttribute(made));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.tagList, 'itemtap', ({ item: { type, rune } }: ItemTap<RuneTagData>) => {
      // A tag with a rune is a choice within the class. A tag without one is the class itself: a
      // tap folds it if it is open and opens it otherwise.
      if (rune) this.#choose(rune);
      else if (type === this.#type && this.#isUnfolded) this.#isUnfolded = false;
      else this.#unfold(type);
      this.refresh();
    });
    this.tap(this.minBtn, () => this.#setCount(1));
    this.tap(this.maxBtn, () => this.#setCount(this.#most || 1));
    this.tap(this.subBtn, () => (this.#count > 1 ? this.#setCount(this.#count - 1) : toast(NO_FEWER)));
    this.tap(this.addBtn, () =>
      this.#count < this.#most ? this.#setCount(this.#count + 1) : toast(NO_MORE),
    );
    this.comBtn.costs = true;
    this.tap(this.comBtn, () => this.applyFunc(ProtoType.EQUIP_MERGERUNE_REQ, this.#rune, this.#count));
    // The handlers are bound once and read the chosen rune at the time of the tap, so they needn't
    // be bound again when the choice changes.
    for (const icon of [this.eq1, ...this.#partners]) this.tap(icon, () => this.#tellOf(this.#rune));
    this.tap(this.advEq, () => this.#tellOf(this.#made ?? 0));
  }

  /** The places of the second and the third rune that a merge takes. */
  get #partners() {
    return [this.leftIcon, this.rightIcon];
  }

  get #made(): number | undefined {
    // A next of 0 and a missing one both become undefined, which callers take as the top grade.
    return EquipmentConfig.rune.get(this.#rune)?.next || undefined;
  }

  get #most(): number {
    return this.model.merges(this.#rune);
  }

  #tags(): RuneTagData[] {
    const { model } = this;
    return EquipmentConfig.runetype.rows.flatMap(({ type, name }) => {
      const isSelected = type === this.#type;
      // Only the selected class lists its runes, and only while it is unfolded; the others show
      // just their own tag.
      const runes = isSelected && this.#isUnfolded ? EquipmentConfig.runesOf(type) : [];
      return [
        { type, name, isSelected, isEff: model.getComplexRuneByClass(type) !== undefined },
        ...runes.map(({ id, name }) => ({
          type,
          rune: id,
          name,
          isSelected: id === this.#rune,
          isEff: model.merges(id) > 0,
        })),
      ];
    });
  }

  #unfold(type: number): void {
    this.#type = type;
    this.#isUnfolded = true;
    // Prefers a rune that can be merged, then the lowest grade of the class, and falls back to 0
    // for a class without runes.
    this.#choose(this.model.getComplexRuneByClass(type) ?? EquipmentConfig.runesOf(type)[0]?.id ?? 0);
  }

  #choose(rune: number): void {
    this.#rune = rune;
    // The possible merges are worked out from the chosen rune, so the rune has to be set before
    // this line and the next. The count starts at the most that can be merged.
    this.#couldMerge = this.#most > 0;
    this.#count = this.#most || 1;
  }

  #setCount(count: number): void {
    this.#count = count;
    // Only the number changes on the screen, so it is written at once without a full refresh.
    this.numLb.text = count;
  }

  #tellOf(rune: number): void {
    openItemDetail({ k: rune, v: this.model.runeCount(rune) });
  }
}

/** The name of a rune in the colour of its quality, for paper or for ink. */
function runeName(rune: number, colour: 'colour1' | 'colour2'): Rich {
  return qualityName(ItemConfig.getItemQua(rune), ItemConfig.getItemName(rune), colour);
}
