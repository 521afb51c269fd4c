import { playKeyframes } from '@/engine/motion/playKeyframes';
import { Palette } from '@/engine/Palette';
import type { Words } from '@/engine/text/Rich';
import type { Box } from '@/engine/ui/Box';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type Cost, gainsToPairs, type Numeric } from '@/framework/helpers/rewards';
import { services } from '@/framework/services';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { clearImages } from '../../display/pool';
import { setShown } from '../../display/setShown';
import { addStarImage } from '../../display/stars';
import { drawMotion, type ResultLook, resultLooks } from './looks';
import { breathe, unfold } from './unfold';

const CONFIRM = 220;
const LIT_STAR = 'lq_img_star05_png';
const DIM_STAR = 'lq_img_star06_png';
const STAR_SCALE = 1.6;

/** Where things stand unless the record says otherwise, counted from the panel's top; the band begins at its own. */
const BAND = 222;
const STARS = 258;
const TEXT = 285;
const ALONE = 400;
const REWARDS = 380;
const REWARDS_ALONE = 310;
const GAP = 14;
/** The most that the band leaves free above what it holds. */
const MARGIN = 88;

/** Milliseconds for which a result may stay after the tap. */
const LINGER = 1000;

/** How something ended and what it brought. Heights are counted from the top of the panel. */
export interface ResultRecord {
  /** A victory or a defeat; without it a draw if `isFlat` is set, else just rewards. */
  isSucceed?: boolean;
  isFlat?: boolean;
  titleImg?: string;
  text?: Words;
  textPoint?: number;
  textColor?: Numeric;
  /** The description, for either end or for any. */
  succeedText?: Words;
  failText?: Words;
  descText?: Words;
  descTextY?: number;
  descColor?: Numeric;
  descLine?: number;
  /** The same, where it matters more. */
  descLineSpacing?: number;
  /** Flies into the bag when the player closes the result. */
  rewardList?: Cost;
  showName?: boolean;
  nameColor?: Numeric | boolean;
  itemY?: number;
  /** How many stars there are after a victory, and how many were won. */
  starList?: readonly number[];
  /** One more button; what it does comes before the result closes. */
  isNeedBtn?: boolean;
  btnLb?: string;
  btnClicked?: () => void;
  /** A line with an icon, given by an item's id or a picture. */
  isNeedIconText?: boolean;
  iconID?: Numeric;
  iconStr?: Words;
  /** Stays for a second after the tap. */
  delayClose?: boolean;
  closeClicked?: () => void;
}

/** Tells how a fight or an action ended. A tap closes it. */
export class CommResultView extends skinned(BaseView, 'CommResultViewSkin') {
  #record: ResultRecord = {};
  #isClosing = false;

  override open(record: ResultRecord = {}): void {
    // The one before, which the player hasn't closed, still owes its gains and its callback.
    const before = this.isShow() ? this.#record : undefined;
    super.open(record);
    this.#record = record;
    this.#isClosing = false;
    this.#showLook(record);
    this.#showTexts(record);
    this.#showExtras(record);
    this.#place(record);
    breathe(this, this.closeImg);
    // Taps that were meant for the fight come too early.
    unfold(this).call(() => this.tap(this.coverRect, () => this.#finish()));
    if (before) handOver(before);
  }

  override close(): void {
    super.close();
    clearImages(this.starGp);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.btn, () => {
      if (this.#isClosing) return;
      this.#record.btnClicked?.();
      this.#finish();
    });
  }

  #showLook(record: ResultRecord): void {
    const end = endOf(record);
    const look: ResultLook = resultLooks[end];
    // Rewards that come without a fight always have the same title.
    this.titleGp.data = { ...look, word: (end !== 'plain' && record.titleImg) || look.word };
    this.bgImg.source = look.band;
    this.closeImg.source = look.hint;
    this.drawGp.visible = end === 'draw';
    if (end !== 'draw') return;
    const motion = playKeyframes(this.drawGp.children, drawMotion, { loop: true });
    this.own(() => motion.stop());
  }

  #showTexts(record: ResultRecord): void {
    const { text, textColor, descColor, descLine = 6, descLineSpacing = descLine } = record;
    this.textLb.color = textColor ?? Palette.cream;
    this.textLb.textFlow = text;
    this.descLb.color = descColor ?? Palette.cream;
    this.descLb.lineSpacing = descLineSpacing;
    this.descLb.textFlow = descriptionOf(record);
  }

  #showExtras(record: ResultRecord): void {
    const { rewardList, showName, nameColor = Palette.cream, isSucceed, starList = [], btnLb } = record;
    this.rewardRow.show(
      strToCommIconRenderData(gainsToPairs(rewardList), showName, true, false, { nameColor }),
    );
    const [total = 0, lit] = isSucceed ? starList : [];
    setShown(this.starGp, total > 0);
    addStarImage(this.starGp, total, lit, LIT_STAR, DIM_STAR, STAR_SCALE, STAR_SCALE);

    const { isNeedIconText = false, iconID = '', iconStr } = record;
    setShown(this.iconGp, isNeedIconText);
    if (Number(iconID)) this.iconText.initItem(iconID, iconStr);
    else this.iconText.initData(String(iconID), iconStr);
    setShown(this.btn, Boolean(record.isNeedBtn));
    this.btn.label = btnLb ?? tr(CONFIRM);
  }

  /**
   * Puts everything at its height, or further down where what stands above needs the room. The title and the band go with
   * what begins further down, as the words of a defeat, which would stand alone in a large band.
   */
  #place(record: ResultRecord): void {
    const { isSucceed, starList, succeedText, failText, descText } = record;
    const isDescribed = isSucceed || descText !== undefined;
    const { textPoint = TEXT, descTextY = TEXT } = record;
    const descY = isDescribed ? descTextY : ALONE;
    const isAlone = !(starList || succeedText || failText || descText);
    // Stars belong to victories; a record that gives some to another end has no say in the place of the rewards.
    const itemY = starList && !isSucceed ? undefined : record.itemY;
    const rewardY = itemY ?? (isAlone ? REWARDS_ALONE : Math.max(REWARDS, descY + 1));

    const heights: [Box, number][] = [
      [this.starGp, STARS],
      [this.textLb, textPoint],
      [this.descLb, descY],
      [this.rewardRow, rewardY],
    ];
    const shown = heights
      .filter(([part]) => part.visible && part.height > 0)
      .sort(([, one], [, other]) => one - other);
    let bottom = BAND;
    for (const [part, y] of shown) {
      part.y = Math.max(y, bottom + GAP);
      bottom = part.y + part.height;
    }
    const first = shown[0]?.[0].y ?? TEXT;
    const top = Math.max(BAND, first - MARGIN);
    const margin = first - top;
    this.titleGp.y = top - BAND;
    this.bgImg.y = top;
    this.bgImg.height = bottom + margin - top;
    this.bgImg.visible = shown.length > 0;
    this.drawGp.y = top + this.bgImg.height / 2;
    this.footGp.y = bottom + margin + GAP;
    this.panelGp.verticalCenter = (BAND - top) / 2;
  }

  /** Only the first wish to close counts. */
  #finish(): void {
    if (this.#isClosing) return;
    this.#isClosing = true;
    if (this.#record.delayClose) this.after(LINGER, () => this.#leave());
    else this.#leave();
  }

  #leave(): void {
    this.closeSelf();
    handOver(this.#record);
  }
}

/** What a result says besides its title and its text. */
export function descriptionOf({ isSucceed, succeedText, failText, descText }: ResultRecord): Words {
  if (descText !== undefined) return descText;
  return (isSucceed === undefined ? '' : isSucceed ? succeedText : failText) ?? '';
}

function handOver({ rewardList, closeClicked }: ResultRecord): void {
  if (rewardList) services.showItems(rewardList);
  closeClicked?.();
}

function endOf({ isSucceed, isFlat }: ResultRecord): keyof typeof resultLooks {
  if (isSucceed !== undefined) return isSucceed ? 'victory' : 'defeat';
  return isFlat ? 'draw' : 'plain';
}
