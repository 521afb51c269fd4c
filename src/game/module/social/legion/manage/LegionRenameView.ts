/*
 * Takes a new name, checks it and sends it. The screen closes without waiting for the reply, so it
 * can't show a refusal itself.
 */
import { shortOf } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { limitField, readName } from '../checks';
import { LegionConfig } from '../LegionConfig';

/** Another name for the guild. */
export class LegionRenameView extends skinned(BaseView, 'LegionRenameViewSkin') {
  override refresh(): void {
    // The cost is looked up again whenever the button asks for a reason to refuse.
    this.okBtn.setRefusal(() => shortOf(LegionConfig.getLegionRenameCost()));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    limitField(this.nameInput, LegionConfig.getLegionNameSize()[1]);
    this.costText.setPrice(LegionConfig.getLegionRenameCost());
    this.tap(this.cancelBtn, () => this.closeSelf());
    this.tap(this.okBtn, () => this.#rename());
  }

  #rename(): void {
    const name = readName(this.nameInput);
    // Without a usable name the screen stays open for another try.
    if (!name) return;
    void this.applyFunc(ProtoType.LEGION_RENAME_REQ, name);
    this.closeSelf();
  }
}
