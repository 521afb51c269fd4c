/*
 * Shows a treasure at its star beside the next one, and sends the request that raises it.
 * `refresh` draws the page from `vo` and the picks in `slots`; a change in the slots runs it
 * again. The picks belong to one star of one treasure, so they are cleared when either changes.
 * `#raise` checks the own pieces first and the picked ones second, and opens the result view once
 * the request has succeeded.
 */
import { setShown } from '@/common/display/setShown';
import type { Price } from '@/common/growth/step';
import { openItemDetail } from '@/common/item/openItemDetail';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { LingBaoConfig } from './LingBaoConfig';
import { LingBaoResultType } from './LingBaoConst';
import { LingBaoPage } from './LingBaoPage';
import { type LingBaoVo, roleAttributes } from './LingBaoVo';
import {
  COST_TEXTS,
  gainLines,
  heldText,
  NOT_ACTIVATED,
  showReady,
  showStars,
  styledName,
  TOO_FEW,
} from './lingBaoLooks';

/**
 * The texts for now take the number of the skill first; those for the next star go without it.
 */
const NOW = { locked: 11449, open: 11450 };
const NEXT = { locked: 11451, open: 11452 };
/** From this quality on, the own piece has a frame of its own. */
const RAREST = 5;

/** Raises the star of a treasure, for its own pieces and those that the player picks. */
export class LingBaoStarUpView extends skinned(LingBaoPage, 'LingBaoStarUpSkin') {
  /** The star whose cost the player picks. */
  #star = 0;

  override refresh(): void {
    const { model, vo } = this;
    // Must run before the slots are shown again below. A refresh at the same star keeps the picks,
    // so news from the server doesn't undo them.
    if (vo.star !== this.#star) this.slots.clear();
    this.#star = vo.star;
    const isTop = model.isTopStar(vo);
    const next = { ...vo, star: vo.star + 1 };
    this.nameLab.textFlow = styledName(vo, 'paper');
    this.iconItem.playMc(vo);
    showStars(this.nowStarGrp, vo);
    showStars(this.nextStarGrp, next);
    this.columns.show({
      now: gainLines(roleAttributes(vo)),
      next: isTop ? undefined : gainLines(roleAttributes(next)),
    });
    this.#showSkills(vo, isTop);
    for (const part of [this.nextStarGrp, this.costGp, this.starUpBtn]) setShown(part, !isTop);
    setShown(this.maxStarLab, isTop);

    const { k, v, held } = this.#ownCost;
    this.itemShow.data = {
      item: { i: k, c: held },
      showNum: true,
      bgStr: vo.qua >= RAREST ? 'com_img_yhk_png' : undefined,
    };
    // The count stops at the price, 50/50 with 80 held and 50 needed, while the icon above gets
    // the full number held.
    this.ownLab.textFlow = heldText(COST_TEXTS, Math.min(held, v), v);
    this.slots.show(LingBaoConfig.getStarCost(vo.tid, vo.star).others, (quality) =>
      model.getPeices(vo.tid, quality),
    );
    showReady(this.starUpBtn, !isTop && held >= v && this.slots.isFilled);
  }

  protected override thingChanged(): void {
    this.slots.clear();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.slots, 'change', () => this.refresh());
    this.tap(this.starUpBtn, () => void this.#raise());
  }

  /**
   * `v` has to follow the spread: it replaces the price of activation with that of the star, while
   * the item and the held count stay.
   */
  get #ownCost(): Price {
    return {
      ...this.model.activeCost(this.chosen),
      v: LingBaoConfig.getStarCost(this.chosen, this.vo.star).own,
    };
  }

  #showSkills({ tid, star }: LingBaoVo, isTop: boolean): void {
    const skills = LingBaoConfig.getSkill(tid);
    const locked = trRich(NOT_ACTIVATED);
    const now = skills.map((skill, index) =>
      star < skill.star
        ? trRich(NOW.locked, index + 1, locked)
        : trRich(NOW.open, index + 1, LingBaoConfig.describe(skill.effect)),
    );
    const next = skills.map((skill) =>
      star + 1 < skill.star
        ? trRich(NEXT.locked, locked)
        : trRich(NEXT.open, LingBaoConfig.describe(skill.effect)),
    );
    this.skillColumns.show({ now, next: isTop ? undefined : next });
    setShown(this.skillScroller, skills.length > 0);
    setShown(this.noEffectLab, !skills.length);
  }

  async #raise(): Promise<void> {
    const { k, v, held } = this.#ownCost;
    if (held < v) {
      openItemDetail(k);
      return toast(TOO_FEW);
    }
    if (!this.slots.isFilled) return this.slots.tellShortage();
    // Copied before the request, so that the result view gets the star from before the raise even
    // if the answer changes the treasure in place.
    const vo = { ...this.vo };
    const cost = [`${k}:${v}`, ...this.slots.picked].join(';');
    if (await this.answerTo(this.applyFunc(ProtoType.SOULTREASURE_STAR_REQ, this.chosen, cost)))
      App.ViewManager.open(ViewConst.LingBaoGetAndStarView, { type: LingBaoResultType.star, vo });
  }
}
