/*
 * Lists the child's skins and shows the selected one with its power, main skill, stars and the
 * panel that activates or raises it. The view keeps only the index of the selection: a tap changes
 * it and calls refresh(), which reads everything else from the model again. The level of a skin
 * steers the lower part: -1 means not activated, 0 or more is its number of stars. Requests to
 * activate or raise wait for their answer before anything is celebrated.
 */
import { ColorUtils } from '@/common/color/ColorUtils';
import { showStarEffect } from '@/common/display/motions';
import { heldCount, namedPrice } from '@/common/growth/costText';
import { step } from '@/common/growth/step';
import { removeTweens } from '@/engine/motion/tween';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import { buttonEff } from '@/framework/effects/descriptors';
import { toHtmlStr } from '@/framework/helpers/format';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { JubenId, type SkinVo } from './ChildConst';
import type { ChildModel } from './ChildModel';
import { TOO_FEW } from './ChildRaisePage';
import { usedAndHeld } from './childTexts';

/** The picture of a star, for each ten of them. */
const TIERS = ['lt_img_star1_png', 'lt_img_star2_png', 'lt_img_star3_png'];
const ROW = 10;
const STAR = 38;

/** A row of ten stars: those of the newest ten first, then those of the ten before, or gray ones. */
export function starRow(stars: number): { source: string; isGray: boolean }[] {
  // Taking one off keeps a full ten on its own picture: 10 stars give ten = 0 and ten lit stars,
  // while 11 give ten = 1, so one star of the second picture and nine of the first. Without the
  // lower bound, 0 stars would give -1.
  const ten = Math.max(0, Math.ceil(stars / ROW) - 1);
  // Past 30 stars there is no further picture, so the last one stays: 35 stars light five of the
  // third picture, and the other five show the second.
  const tier = Math.min(ten, TIERS.length - 1);
  return Array.from({ length: ROW }, (_, slot) => {
    // Counts only the stars above the finished tens. With 0 or -1 stars no slot is lit and the
    // tier is 0, which makes the whole row gray.
    const isLit = slot < stars - ROW * ten;
    return { source: TIERS[isLit ? tier : Math.max(0, tier - 1)] ?? '', isGray: !isLit && !tier };
  });
}

/** The child's skins: activated, raised by stars, and worn. */
export class ChildHuanHuaView extends skinned(BaseView<ChildModel>, 'ChildHuanHuaSkin') {
  #index = 0;
  readonly #stars = starRow(0).map((_, slot) => this.#addStar(slot));
  /**
   * Added after the row, so it is drawn over the ten stars that it falls on. It starts hidden.
   */
  readonly #falling = Object.assign(this.#addStar(0), { visible: false });

  override open(): void {
    super.open();
    this.#index = 0;
    this.figure.chat(JubenId.juben5);
    this.own(() => removeTweens(this.#falling));
  }

  override refresh(): void {
    const { model } = this;
    // The order is that of the configuration table, whatever the server has sent, so #index goes
    // on pointing at the same skin after an update.
    const skins = model.getSkinInfo();
    const slots = skins.map(({ tid, lv }, index) => {
      const { icon, quality, name = '' } = model.getBaseLineByType(tid) ?? {};
      return {
        icon,
        quality: toNumber(quality),
        name: toHtmlStr(name, { color: ColorUtils.getColorByQuailyShallow(quality) }),
        stars: Math.max(0, lv),
        mark: tid === model.ch.skId ? 'lt_img_worn_png' : undefined,
        isGray: lv < 0,
        isSelected: index === this.#index,
        glows: model.skinStep(tid).ready,
      };
    });
    this.skinList.show(slots, (_slot, index) => {
      this.#index = index;
      this.refresh();
    });
    const skin = skins[this.#index];
    if (skin) this.#showSkin(skin);
  }

  async #activate(skinId: number): Promise<void> {
    // The screen with the new skin opens only if the answer to the request counts as a success.
    if (await this.answerTo(this.applyFunc(ProtoType.CHILD_SKIN_ACTIVE_REQ, skinId)))
      App.ViewManager.open(ViewConst.CommGet, { childActiveVo: { skinId }, isBgEff: true });
  }

  async #raise(skinId: number): Promise<void> {
    const isDone = await this.answerTo(this.applyFunc(ProtoType.CHILD_SKIN_STAR_REQ, skinId));
    // Another skin may have been selected while the answer was on its way, and the star would then
    // fall into the wrong row.
    const isShown = this.model.getSkinInfo()[this.#index]?.tid === skinId;
    // The slot of the newest star: 11 stars give 20 % 10 = 0, the first slot, and 10 stars give 19
    // % 10 = 9, the last. Adding ROW - 1 instead of subtracting 1 keeps the index from going below
    // 0.
    const star = this.#stars[(this.model.getStar(skinId) + ROW - 1) % ROW];
    if (!isDone || !isShown || !star) return;
    this.#falling.source = star.source;
    showStarEffect(this.starGp, this.#falling, star.x, star.y, STAR, STAR);
  }

  #addStar(slot: number): Image {
    return this.starGp.addChild(Object.assign(new Image(), { x: slot * STAR, width: STAR, height: STAR }));
  }

  #showSkin({ tid, lv }: SkinVo): void {
    const { model } = this;
    this.figure.show(tid);
    this.powerLb.text = String(model.getCurSkinXianLi(tid));
    this.zhuSkill.data = model.getZhuSkillItemData(tid);
    // Only an activated skin can be put on, and the one that is worn needs no button.
    this.changeBtn.visible = lv >= 0 && tid !== model.ch.skId;
    this.changeBtn.show(step({}), {
      label: 11247,
      run: () => this.applyFunc(ProtoType.CHILD_SKIN_CHANGE_REQ, tid),
    });
    this.starGp.visible = lv >= 0;
    for (const [slot, { source, isGray }] of starRow(lv).entries()) {
      const star = this.#stars[slot];
      if (star) setGray(Object.assign(star, { source }), isGray);
    }
    const next = model.skinStep(tid);
    const shared = { glows: next.ready && buttonEff, short: TOO_FEW };
    // A skin that isn't activated has its own price and no attributes to compare. The return keeps
    // the panel for raising stars from replacing this one.
    if (lv < 0) {
      this.panel.show({
        step: next,
        heading: 11272,
        costText: (price) => trRich(7070, namedPrice(price, new Rich(`${heldCount(price)}/${price.v}`))),
        button: { ...shared, label: 705, run: () => void this.#activate(tid) },
      });
      return;
    }
    this.panel.show({
      step: next,
      heading: 11256,
      now: model.getSkinAttr(tid),
      next: model.getSkinAttr(tid, lv + 1),
      costText: usedAndHeld,
      button: { ...shared, label: 754, run: () => void this.#raise(tid) },
      top: { text: 13896 },
    });
  }
}
