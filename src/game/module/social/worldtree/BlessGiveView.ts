/*
 * Shows the prayers at five places and lets the player bless one, ask for others, or go on to the
 * record book or the shop. A tap on a head passes its place to the selection view, unless the
 * blessings given have reached the configured limit. A timer redraws the cooldown every second,
 * while the heads wait for a refresh. The view closes itself once the model's phase turns to
 * praying.
 */
import { NewShopType } from '@/common/config/NewShopType';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { WorldTreeConfig } from './WorldTreeConfig';
import type { WorldTreeModel } from './WorldTreeModel';

const NO_MORE = 1315;
const HOURS = 1325;
const HELP = 1330;
const SECONDS = 3127;

/** Five prayers of others hang in the tree; a tap on one blesses it. */
export class BlessGiveView extends skinned(BaseView<WorldTreeModel>, 'BlessGiveViewSkin') {
  readonly #heads = [this.head1, this.head2, this.head3, this.head4, this.head5];

  override open(): void {
    super.open();
    this.timeLb.textFlow = trRich(HOURS, ...WorldTreeConfig.hours);
    this.every(1000, () => this.#showCooldown());
  }

  override refresh(): void {
    // Heads count from 0 and places from 1, so the first head shows the prayer at place 1. A place
    // without a prayer yields undefined, which hides its head.
    for (const [index, head] of this.#heads.entries()) head.setData(this.model.prayers[index + 1]);
    this.#showCooldown();
  }

  override updateByModel(): void {
    if (this.model.isPray) this.closeSelf();
    else this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_blessgive');
    for (const [index, head] of this.#heads.entries()) this.tap(head, () => this.#bless(index + 1));
    this.tap(this.refreshBtn, () => void this.applyFunc(ProtoType.WORLDTREE_REFRESH_REQ));
    this.tap(this.helpBtn, () => openHelp(HELP));
    this.tap(this.boardBtn, () => App.ViewManager.open(ViewConst.BlessBook, ViewConst.BlessBookGive));
    this.tap(this.shopBtn, () => {
      const shopId = NewShopType.WORLDTREE;
      // The shop would open behind the tree.
      this.closeSelf();
      App.ViewManager.open(ViewConst.DragonStore, { shopId });
    });
  }

  #showCooldown(): void {
    const seconds = this.model.cd.seconds();
    // With 5 seconds left the button is locked and the label counts down; at 0 the button is free
    // and the label hidden.
    this.refreshBtn.setUsable(!seconds);
    this.cdLb.visible = seconds > 0;
    this.cdLb.textFlow = trRich(SECONDS, seconds);
  }

  #bless(place: number): void {
    if (this.model.count >= WorldTreeConfig.getInitNumber('number2')) toast(NO_MORE);
    else App.ViewManager.open(ViewConst.BlessGiveSel, place);
  }
}
