import { ItemConfig } from '@/common/config/ItemConfig';
import { playOnce } from '@/common/display/playOnce';
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import type { Scope } from '@/framework/view/Scope';

/** When the willow begins to grow, and when what it yields shows. */
const GROWS_AT = 500;
const YIELDS_AT = 1500;

/** A plot, bare or with its willow and what that has yielded. */
export class QMRecallDrawPanel extends skinned(BasePart, 'QMRecallDrawPanelSkin') {
  update(isSelected: boolean, itemId?: number): void {
    this.selectImg.visible = isSelected;
    this.treeImg.visible = this.itemGp.visible = itemId !== undefined;
    this.itemGp.scale.set(1);
    this.iconImg.source = itemId === undefined ? '' : ItemConfig.getItemIcon(itemId);
  }

  /** It is watered, the willow grows, and the item springs up. */
  playEffect(scope: Scope, itemId: number | undefined): Promise<unknown> {
    this.update(this.selectImg.visible, itemId);
    this.treeImg.visible = false;
    this.itemGp.scale.set(0);
    void playOnce(scope, this.effectGp1, 'qmzy_mc_js');
    scope.every(GROWS_AT, () => void this.#grow(scope), 1);
    return scope
      .tween(this.itemGp)
      .wait(YIELDS_AT)
      .to({ scale: 0.99 }, 200)
      .to({ scale: 1.05 }, 100)
      .to({ scale: 1 }, 100).finished;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.itemGp.pivot.set(this.itemGp.width / 2, this.itemGp.height / 2);
  }

  async #grow(scope: Scope): Promise<void> {
    await playOnce(scope, this.effectGp0, 'qmzy_mc_smcz');
    this.treeImg.visible = true;
  }
}
