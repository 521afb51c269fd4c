/*
 * Collects name, declaration and flag for a new guild and sends them in one request. The flag
 * comes from a second view, which hands its choice back through a callback to `#showFlag`. The
 * view doesn't wait for an answer to its own request: any news of the model runs `enterHall` and
 * then a refresh.
 */
import { shortOf } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { limitField, readName, readText } from '../checks';
import { GuildScreen } from '../GuildScreen';
import { LegionConfig } from '../LegionConfig';
import { enterHall } from './enterHall';

/** Founds a guild: its name, its declaration and its flag. */
export class LegionCreateView extends skinned(GuildScreen, 'LegionCreateViewSkin') {
  /**
   * Set only in `#showFlag`, together with the picture, so the flag sent is the one on show.
   */
  #flagId = 0;

  override open(): void {
    super.open();
    this.enounceInput.text = LegionConfig.getInitValue('defaultEnounce');
    this.#showFlag(LegionConfig.getInitNumber('defaultFlag'));
    // A guild may admit the player while he chooses a flag for his own.
    this.own(() => App.ViewManager.close(ViewConst.LegionFlag));
  }

  override updateByModel(): void {
    enterHall(this);
    this.refreshSoon();
  }

  override refresh(): void {
    // Only the refusal is renewed here. The defaults are filled in by `open`, as a refresh that
    // set them would wipe what the player has typed.
    this.createBtn.setRefusal(() => shortOf(LegionConfig.getLegionCreateCost()));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_lcreate', 'legionFlag');
    limitField(this.nameInput, LegionConfig.getLegionNameSize()[1]);
    limitField(this.enounceInput, LegionConfig.getEnounceMax());
    this.costText.setPrice(LegionConfig.getLegionCreateCost());
    this.tap(this.flagBtn, () =>
      App.ViewManager.open(ViewConst.LegionFlag, this.#flagId, (flagId: number) => this.#showFlag(flagId)),
    );
    this.tap(this.cancelBtn, () => this.closeSelf());
    this.tap(this.createBtn, () => this.#found());
  }

  #showFlag(flagId: number): void {
    this.#flagId = flagId;
    this.flagImg.source = LegionConfig.getFlagImgStr(flagId);
  }

  #found(): void {
    const name = readName(this.nameInput);
    // The declaration is read only once the name will do, so a tap brings one toast at most. If
    // either is missing, nothing is sent.
    const declaration = name && readText(this.enounceInput);
    if (declaration) void this.applyFunc(ProtoType.LEGION_CREATE_REQ, name, this.#flagId, declaration);
  }
}
