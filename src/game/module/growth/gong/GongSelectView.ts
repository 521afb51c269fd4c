import { CommArrow } from '@/common/list/CommArrow';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { Choice } from './GongChoiceItem';
import type { GongModel } from './GongModel';

const CHOOSE = 12783;
const PUT_IN = 12836;
const TAKE_OUT = 12837;

/** Base of the popups that put a unique skill or a secret art to use, or take one out. */
export abstract class GongSelectView extends skinned(BaseView<GongModel>, 'GongSelectSkin') {
  #choices: readonly Choice[] = [];
  #selected: Choice | undefined;
  /** Whether the button takes the selected one out. */
  #takesOut = false;
  readonly #arrows = new CommArrow(this.scroller, this.list);

  override open(...args: unknown[]): void {
    super.open(...args);
    this.#selected = undefined;
  }

  /** What the player has selected stays, until it is put to use or taken out. */
  override refresh(): void {
    this.#choices = this.choices();
    const kept = this.#choices.find(
      ({ kind, id }) => id === this.#selected?.id && kind.isInUse(id) === this.#takesOut,
    );
    const selected = kept ?? this.firstSelected(this.#choices);
    this.#select(selected);
    if (selected && !kept) this.#arrows.toIndex(this.#choices.indexOf(selected));
  }

  /** What there is to choose from, in its order, and which of it is selected before any tap. */
  protected abstract choices(): Choice[];
  protected abstract firstSelected(choices: readonly Choice[]): Choice | undefined;

  protected abstract putIn(choice: Choice): void;
  protected abstract takeOut(choice: Choice): void;

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.list, 'itemtap', ({ index }: ItemTap) => this.#select(this.#choices[index]));
    this.tap(this.selectBtn, () => {
      const choice = this.#selected;
      if (!choice) return;
      if (this.#takesOut) this.takeOut(choice);
      else this.putIn(choice);
    });
  }

  #select(selected: Choice | undefined): void {
    this.#selected = selected;
    this.#takesOut = selected?.kind.isInUse(selected.id) ?? false;
    setList(
      this.list,
      this.#choices.map((choice) => ({ ...choice, isSelected: choice === selected })),
    );
    this.selectBtn.setUsable(selected !== undefined);
    let action = CHOOSE;
    if (selected) action = this.#takesOut ? TAKE_OUT : PUT_IN;
    this.selectBtn.label = tr(action);
  }
}
