import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { clock } from '@/engine/clock';
import { Ease } from '@/engine/motion/Ease';
import { stage } from '@/engine/Stage';
import type { Box } from '@/engine/ui/Box';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import { DisplayUtils } from '@/framework/DisplayUtils';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { FeatureRow } from './OpenguideConfig';

const OPENS_AT = 1817;

/** Milliseconds in which a tap still belongs to what came before. */
const OPENING_TAP = 300;
const FLIGHT = 600;
/** How far above the middle the icon stands. */
const RAISED = -5;

/** The menu button by the column `button`. */
const BUTTONS: Readonly<Record<number, number>> = {
  1: BottomBtnIds.PACK,
  2: BottomBtnIds.DONGFU,
  3: BottomBtnIds.LILIAN,
  4: BottomBtnIds.LEGION,
  5: BottomBtnIds.CULTIVATE,
};

/** Shows new features one by one. A tap sends each to the menu button behind which it is found. */
export class OpenGuideView extends skinned(BaseView, 'OpenGuideViewSkin') {
  #features: readonly FeatureRow[] = [];
  #shownAt = 0;

  override open(features: readonly FeatureRow[]): void {
    super.open(features);
    this.#features = features;
    this.#show();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_openguide');
    this.tap(this.bgRect, () => {
      if (strayTaps.tapTime - this.#shownAt >= OPENING_TAP) this.#fly();
    });
  }

  #show(): void {
    const feature = this.#features[0];
    if (!feature) {
      this.closeSelf();
      return;
    }
    const { icon, scale, name, lv } = feature;
    this.#shownAt = clock.now();
    this.bgRect.visible = this.mainGp.visible = true;
    Object.assign(this.iconImg, { source: icon, visible: true, horizontalCenter: 0, verticalCenter: RAISED });
    this.iconImg.scale.set(scale || 1);
    this.nameLb.text = name;
    this.openLb.textFlow = trRich(OPENS_AT, CultivationConfig.getBoundaryName(lv));
  }

  #fly(): void {
    const [feature, ...others] = this.#features;
    this.#features = others;
    const target = menuButton(BUTTONS[feature?.button ?? 0]);
    if (!target) {
      this.closeSelf();
      return;
    }
    this.bgRect.visible = this.mainGp.visible = false;
    // The player may go on while it flies; only a quick second tap still meant the page.
    strayTaps.guard();
    const { x, y } = this.toLocal(DisplayUtils.getCentrePos(target), stage);
    const place = { horizontalCenter: x - this.width / 2, verticalCenter: y - this.height / 2 };
    this.tween(this.iconImg)
      .to(place, FLIGHT, Ease.quadInOut)
      .set({ visible: false })
      .wait(FLIGHT)
      .call(() => this.#show());
  }
}

/** The button while the menu is there and has it. */
function menuButton(id: number | undefined): Box | undefined {
  const menu = App.ViewManager.getOpenView(ViewConst.HomeBottom) as
    | { getBtnById?(id: number | undefined): Box | undefined }
    | undefined;
  return menu?.getBtnById?.(id);
}
