import { addListArrows } from '@/common/list/addListArrows';
import type { CommScroller } from '@/common/list/CommScroller';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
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
  #arrows: CommScroller | undefined;

  override open(...args: unknown[]): void {
    super.open(...args);
    const arrows = addListArrows(this, this.scroller, this.list);
    this.#arrows = arrows;
  }

  override refresh(): void {
    this.#choices = this.choices();
    const selected = this.firstSelected(this.#choices);
    this.#select(selected);
    if (selected) this.#arrows?.toItem(this.list.items.at(this.#choices.indexOf(selected)), this.list.items);
  }

  /** Methods may rise by themselves meanwhile: that leaves what the player has selected alone. */
  override updateByModel(model: BaseModel, message?: unknown): void {
    if (model === this.model && message !== ProtoType.METHOD_UPGRADE_RES) this.refreshSoon();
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
      if (choice?.kind.isInUse(choice.id)) this.takeOut(choice);
      else if (choice) this.putIn(choice);
    });
  }

  #select(selected: Choice | undefined): void {
    this.#selected = selected;
    setList(
      this.list,
      this.#choices.map((choice) => ({ ...choice, isSelected: choice === selected })),
    );
    if (selected) this.selectBtn.textId = selected.kind.isInUse(selected.id) ? TAKE_OUT : PUT_IN;
    else this.selectBtn.textId = CHOOSE;
  }
}
