/*
 * Asks the server to create a role with fixed values when the button is tapped; the controller's
 * request then leads on to the home scene.
 */
import { skinned } from '../../../engine/ui/Component';
import { ProtoType } from '../../../framework/ids/ProtoType';
import { BaseView } from '../../../framework/view/BaseView';

/** A new player becomes a wanderer with a single tap. */
export class PlotView extends skinned(BaseView, 'PlotViewSkin') {
  override open(): void {
    super.open();
    this.tap(this.createBtn, () => void this.#create());
  }

  async #create(): Promise<void> {
    // Off until the answer is in, so that a second tap can't ask for another role.
    this.createBtn.enabled = false;
    await this.applyFunc(ProtoType.AVATAR_CREATEROLE_REQ, '云游散人', 2, 1, '');
    this.createBtn.enabled = true;
  }
}
