/*
 * Draws the roots, the pool and the countdown ring from the model, and turns taps into requests or
 * jumps to other screens. A refresh redraws everything, while a short interval redraws the ring
 * alone between refreshes. Replies to a collection or a pool upgrade also play an effect, chosen
 * by the change that comes with the update. Collecting itself isn't started here; the view only
 * shows its outcome.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { ShopBigType } from '@/common/config/ShopBigType';
import { ShopType } from '@/common/config/ShopType';
import { GameUtils } from '@/common/GameUtils';
import { enter } from '@/common/gates';
import { say } from '@/common/growth/wording';
import { ItemUtils } from '@/common/ItemUtils';
import { LogType } from '@/common/log/LogType';
import { playerSources } from '@/common/playerSources';
import { removeTweens } from '@/engine/motion/tween';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toHtmlStr } from '@/framework/helpers/format';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SectConst } from '@/game/module/estate/sect/SectConst';
import { mayToggleAuto } from '@/game/module/growth/shared/mayToggleAuto';
import { FunctionID } from '@/platform/FunctionID';
import { SpiritRootConfig } from './SpiritRootConfig';
import type { SpiritRootItem } from './SpiritRootItem';
import { ROOTS, type SpiritRootModel } from './SpiritRootModel';

const TEXTS = {
  level: 6024,
  product: 6025,
  stock: 6026,
  cost1: 6027,
  cost2: 6028,
  raise: 6029,
  short: 6041,
  atTop: 6128,
  top: 6130,
};
const AUTO_TEXTS = { needsCard: 3346, competes: 10631 };
const ENOUGH = 0x507f3c;
/**
 * Any one of these features being on hides the button that leads to the shop.
 */
const REVIEWS = [FunctionID.WEIXIN_EXAMINE_VERIFY_SERVER, FunctionID.XUNLU_EXAMINE_VERIFY_SERVER];
const RING_RADIUS = 108;
/**
 * Milliseconds between two drawings of the ring, about thirty a second.
 */
const RING_STEP = 33;
const { Log, Gong, Sect } = ControllerConst;

/** The five roots around their pool, whose ring counts down to the next collection. */
export class SpiritRootView extends skinned(BaseView<SpiritRootModel>, 'SpiritRootSkin') {
  override open(): void {
    super.open();
    this.logScroller.logType = LogType.LINGGEN;
    // Hidden until a collection makes it rise.
    this.lbLq.visible = false;
    this.clip(this.effectGp, 'lg_act');
    this.every(RING_STEP, () => this.#drawRing());
  }

  override updateByModel(model: BaseModel, change?: unknown): void {
    super.updateByModel(model);
    if (change === ProtoType.ROOT_MANA_RES) this.#showCollection();
    if (change === ProtoType.ROOT_POOL_UPGRADE_RES)
      this.skeleton(this.upEffectGp, 'lg_db_jlzsj_001', { playNum: 1 });
  }

  override refresh(): void {
    const { model } = this;
    for (const root of ROOTS) this.#cellOf(root)?.updateView(root, model.levelOf(root));
    this.gpAuto.data = {
      text: '自动升级',
      isShow: Boolean(model.isAuto),
    };
    this.gpAuto.visible = !GameUtils.getIsHideInWexin();
    // Shown only if both hold: none of the features is on, and the player is still below the
    // configured level.
    this.addBtn.visible =
      !REVIEWS.some((review) => services.hasFeature(review)) &&
      AvatarUtil.getLv() < AvatarConfig.getInitNumber('auraSpeedLv');
    this.logScroller.updateLogs(App.ControllerManager.getControllerModel(Log));
    this.#showPool();
    this.#drawRing();
  }

  async clickAuto(): Promise<void> {
    const { isAuto, areAllAtTop } = this.model;
    const { au } = App.ControllerManager.getControllerModel(Gong);
    // Only switching on is refused when all roots are at the top; switching off stays possible.
    // The flag isn't changed here, only the request is sent.
    if (!isAuto && areAllAtTop) toast(TEXTS.atTop);
    else if (await mayToggleAuto(isAuto, au, AUTO_TEXTS)) void this.applyFunc(ProtoType.ROOT_AUTO_REQ);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_spiritRoot');
    this.fullDlg.addHomeHeadIds([ItemIds.Spirit, ItemIds.wood, ItemIds.iron]);
    // The mask cuts the water off at the outline of the pool.
    this.waterGp.mask = this.poolMask;
    for (const root of ROOTS) {
      const cell = this.#cellOf(root);
      if (cell) this.tap(cell.iconImg, () => this.#raise(root));
    }
    this.tap(this.gpAuto, () => void this.clickAuto());
    this.tap(this.addBtn, () => {
      const world = playerSources.hasAscended() ? ShopBigType.XS : ShopBigType.FS;
      App.ViewManager.open(ViewConst.Shop, ShopType.XYF, undefined, world);
    });
    this.tap(this.gongBtn, () => {
      App.ViewManager.close(ViewConst.GongMainView);
      App.ViewManager.open(ViewConst.GongMainView);
    });
    this.tap(this.dfBtn, () => enter(ViewConst.Cave));
    this.tap(this.mpBtn, () => this.applyControllerFunc(Sect, SectConst.OPEN_SECT));
  }

  #cellOf(root: number): SpiritRootItem | undefined {
    // The skin names its cells by root, so root 3 is found as sp3. Callers allow for a cell that
    // isn't there.
    return this.part(`sp${root}`);
  }

  #raise(root: number): void {
    // The top is checked first, so a root that can't rise any more isn't reported as one that
    // lacks payment.
    const { top, affordable } = this.model.rootStep(root);
    if (top) toast(TEXTS.atTop);
    else if (!affordable) toast(TEXTS.short);
    else {
      // The flash answers the tap at once and doesn't wait for the server.
      this.#cellOf(root)?.playClickAnimation();
      void this.applyFunc(ProtoType.ROOT_UPGRADE_REQ, root);
    }
  }

  #showPool(): void {
    const { spLevel, stock, capacity, poolStep } = this.model;
    const [first, second] = SpiritRootConfig.getSpiritCost(spLevel).map(({ k, v }) =>
      toHtmlStr(`${ItemConfig.getItemName(k)} ${v}`, {
        color: ItemUtils.isItemEnough(k, v) ? ENOUGH : Palette.red,
      }),
    );
    say(this.lbSpirit, trRich(TEXTS.level, spLevel));
    // A cost that the row doesn't have is handed on as undefined, without being put into a text.
    say(this.lbCost1, first && trRich(TEXTS.cost1, first));
    say(this.lbCost2, second && trRich(TEXTS.cost2, second));
    // A range of 10 and 14 reads 10~14, and a cycle of 8000 ms is given as 8.
    say(
      this.lbProduct,
      trRich(TEXTS.product, this.model.getExpAddArea().join('~'), SpiritRootConfig.cycle / 1000),
    );
    say(this.lbSave, trRich(TEXTS.stock, stock, capacity));
    this.upBtn.label = tr(poolStep.top ? TEXTS.top : TEXTS.raise);
    this.upBtn.setUsable(!poolStep.top);
    // The group sinks by the share that is empty: with a height of 200 and a stock of 30 out of
    // 120 it lies at 150. The first branch also catches a capacity of 0, which would otherwise be
    // divided by.
    this.effectGp.y = stock >= capacity ? 0 : this.effectGp.height * (1 - stock / capacity);
  }

  #drawRing(): void {
    const { cd, barState } = this.model;
    // With 15 of 60 seconds left, 0.75 has passed. More time left than a cycle counts as 0, and a
    // cycle of 0 is replaced by 1 to avoid dividing by it.
    const passed = 1 - Math.min(1, cd.left() / (SpiritRootConfig.cycle || 1));
    // Filling ends with the whole ring and emptying starts with it, so the flip of barState at a
    // collection shows no jump.
    const [from, to] = barState ? [0, passed] : [passed, 1];
    // A quarter is taken off so that share 0 lies at the top of the circle and not at its right.
    const angleOf = (share: number) => (share - 0.25) * 2 * Math.PI;
    const ring = this.ringShape.clear();
    if (to > from)
      ring.arc(0, 0, RING_RADIUS, angleOf(from), angleOf(to)).stroke({ width: 10, color: Palette.gold });
  }

  /** Where the server names no gain, one out of the pool's range rises all the same. */
  #showCollection(): void {
    const { model, lbLq } = this;
    const gain = model.num || App.MathUtils.randomNum(...model.getExpAddArea());
    lbLq.text = `${ItemConfig.getItemName(SpiritRootConfig.produce)}+${gain}`;
    // The motion takes 2400 ms in all. A collection within that time has to end the old one, whose
    // last step would hide the new text too early.
    removeTweens(lbLq);
    this.tween(lbLq)
      .set({ visible: true, alpha: 1, y: 0 })
      .to({ y: -lbLq.height - 8 }, 500)
      .wait(1500)
      .to({ alpha: 0 }, 400)
      .set({ visible: false, y: 0 });
    // This only plays the flash on the root that is next in line; the upgrade request is sent by
    // the controller.
    const root = model.isAuto && model.getFirstId();
    if (root) this.#cellOf(root)?.playClickAnimation();
  }
}
