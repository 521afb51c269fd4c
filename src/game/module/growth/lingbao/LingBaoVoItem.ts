/*
 * Draws one card in three kinds, chosen by `type`, and opens the matching view on a tap.
 * `dataChanged` first sets what the kinds share and switches their groups on or off, then fills
 * the part of its own kind. `#isRed` asks the model whether there is something to do, which
 * decides glow, mark, cover and button colour.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { LingBaoCardType } from './LingBaoConst';
import type { LingBaoVo } from './LingBaoVo';
import {
  getNameBg,
  getVoQuaBg,
  heldText,
  lingBaoModel,
  PIECE_TEXTS,
  showStars,
  styledName,
} from './lingBaoLooks';

export interface LingBaoCard {
  /** One of `LingBaoCardType`. */
  type: number;
  vo: LingBaoVo;
  /** It is only shown: no taps, no glow. */
  enable?: boolean;
}

const POWER = 11398;
const POINTS = 11428;
const MARK = { activate: 11434, raise: 11502 };
const BUTTON = { activate: 705, raise: 14 };

/** The card of a soul treasure: owned, still in pieces, or in the book. */
export class LingBaoVoItem extends skinned(BaseCell<LingBaoCard>, 'LingBaoVoItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    // Bound once for the life of the cell: `#open` reads `data` at the time of the tap, so it
    // follows a cell that is given another card.
    this.tap(this, () => this.#open());
  }

  protected override dataChanged(): void {
    const { type, vo, enable = false } = this.data;
    const { owned, notOwned, book } = LingBaoCardType;
    const isRed = !enable && this.#isRed();
    const isEntered = vo.bookLv >= 0;
    // `none` keeps pointer events from the card and its children, so the tap listener isn't
    // reached.
    this.eventMode = enable ? 'none' : 'static';
    this.bg.source = getVoQuaBg(vo.qua);
    this.nameLab.textFlow = styledName(vo, 'ink');
    this.iconItem.playMc(vo);
    this.lvBg.source = getNameBg(vo.qua);
    this.lvLab.text = type === book ? vo.bookLv : vo.lv;
    this.lvGp.visible = type === owned || (type === book && isEntered);
    this.fushenImg.visible = Boolean(vo.isFushen);
    this.activeGrp.visible = type === owned;
    this.notActiveGrp.visible = type === notOwned;
    this.tuJianGrp.visible = type === book;
    // An owned treasure with something to do just glows; the other two kinds carry a mark as well.
    this.markGp.visible = isRed && type !== owned;
    this.activeLab.textFlow = trRich(type === book && isEntered ? MARK.raise : MARK.activate);
    this.mengcengImg.visible = !isEntered && !isRed;
    App.MCUtils.setLight(this.glowGp, isRed);

    if (type === owned) {
      this.xianLiLab.textFlow = trRich(POWER, vo.sc);
      showStars(this.starGrp, vo, 0.55);
    } else if (type === notOwned) {
      const { v, held } = lingBaoModel().activeCost(vo.tid);
      Object.assign(this.expBar, { maximum: v, value: held });
      this.expBar.labelDisplay.textFlow = heldText(PIECE_TEXTS, held, v);
    } else {
      this.tuJianValueLab.textFlow = trRich(POINTS, vo.bookValue);
      this.tuJianUpBtn.textId = isEntered ? BUTTON.raise : BUTTON.activate;
      // Grey is left for a card that is neither in the book nor red. An entered one stays gold
      // even with nothing to raise.
      this.tuJianUpBtn.look = isEntered || isRed ? 'gold' : 'grey';
    }
  }

  #isRed(): boolean {
    const [model, { type, vo }] = [lingBaoModel(), this.data];
    if (type === LingBaoCardType.owned) return model.getLingBaoRedPoint(vo.tid);
    return type === LingBaoCardType.book ? model.getBookRedPoint(vo.tid) : model.isActive(vo.tid);
  }

  #open(): void {
    const { type, vo } = this.data;
    if (type === LingBaoCardType.owned) App.ViewManager.open(ViewConst.LingBaoActiveView, vo.tid);
    else if (type === LingBaoCardType.book) App.ViewManager.open(ViewConst.LingBaoBookLvUpView, vo.tid);
    else App.ViewManager.open(ViewConst.LingBaoNotActiveView, vo.tid);
  }
}
