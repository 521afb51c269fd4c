import type { FederatedPointerEvent } from 'pixi.js';
import { clock } from '@/engine/clock';
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { TileLayout } from '@/engine/ui/layouts';
import type { ItemPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { stateLooks } from '../../button/ButtonType';
import { type DrawCellData, ShenbingIconBase } from '../../cell/ShenbingIconBase';
import { setShown } from '../../display/setShown';
import { say } from '../../growth/wording';
import { ItemUtils } from '../../ItemUtils';
import type { CommIconData } from '../../item/CommIconRender';
import type { IconTextBtn } from '../../label/IconTextBtn';
import { resultLooks } from './looks';
import { breathe, unfold } from './unfold';

const PRICE = 10575;
const TOO_DEAR = 103;

/** Milliseconds from one reward to the next. */
const PACE = 200;
/** Until the first one comes. */
const START = 50;

const CELL = 100;
const GAP = { horizontalGap: 26, verticalGap: 60 };
/** The heights of one row and of two; more rows scroll. */
const ROW = 160;
/** So many rewards need a second row. */
const TWO_ROWS = 6;

export interface DrawResultRecord {
  /** What was drawn; rare rewards may bring a light of their own. */
  rws: readonly CommIconData[];
  /** Comes once, however the result closes: by a tap, by drawing again, or with all other screens. */
  okHandler?: () => void;
  /** Up to three buttons to draw again; each handler gets its value. */
  btnData?: {
    num: number;
    label?: readonly string[];
    handler?: readonly (((value?: never) => void) | undefined)[];
    callObj?: readonly unknown[];
  };
  /** What each button costs: the item for it, and the currency in place of one that is missing. */
  costData?: readonly { itemData?: ItemPair; rsData?: ItemPair; isFree?: boolean }[];
  desLab?: Words;
}

/** Shows what a draw brought, one reward after another. A tap shows all of them, the next one closes. */
export class CommDrawResultView extends skinned(BaseView, 'CommDrawResultSkin') {
  #record: DrawResultRecord = { rws: [] };
  #isRevealed = false;
  readonly #fullWidth = this.rewardScr.width;
  readonly #buttons: readonly IconTextBtn[] = [this.againBtn0, this.againBtn1, this.againBtn2];

  override open(record: DrawResultRecord): void {
    super.open(record);
    this.#record = record;
    this.own(() => record.okHandler?.());
    this.#isRevealed = false;
    this.rewardList.items = [];
    say(this.descLb, record.desLab);
    this.#offerMore(record);
    this.rewardScr.height = record.rws.length < TWO_ROWS ? ROW : 2 * ROW;
    this.resetGpRewardWidth(this.#fullWidth);

    this.titleGp.data = { ...resultLooks.victory, word: resultLooks.plain.word };
    breathe(this, this.closeImg);
    unfold(this).call(() => this.#showRewards());
  }

  /** What the draw has cost may come off the player's things only now. */
  override refresh(): void {
    const { costData = [] } = this.#record;
    for (const [index, { icon }] of this.#buttons.entries()) {
      const { isFree, itemData, rsData } = costData[index] ?? {};
      const price = itemData && ItemUtils.isItemEnough(itemData) ? itemData : rsData;
      if (isFree || !price) icon.initData();
      else icon.initItem(price.k, trRich(ItemUtils.isItemEnough(price) ? PRICE : TOO_DEAR, price.v));
    }
  }

  /** Gives the rewards less room than there is. Every opening begins with all of it. */
  resetGpRewardWidth(width: number): void {
    this.rewardScr.width = Math.min(width, this.#fullWidth);
    const fitting = Math.floor((this.rewardScr.width + GAP.horizontalGap) / (CELL + GAP.horizontalGap));
    const columns = Math.max(1, Math.min(fitting, this.#record.rws.length));
    this.rewardList.layout = new TileLayout({ ...GAP, columns, align: 'center' });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.rewardList.setCell(ShenbingIconBase);
    this.tap(this.coverRect, () => this.#goOn());
    // Between the rewards too; a tap on one shows what it is.
    this.listen(this.rewardScr, 'pointertap', ({ target }: FederatedPointerEvent) => {
      if (target === this.rewardScr) this.#goOn();
    });
  }

  #showRewards(): void {
    const time = clock.timeOfDay() + START;
    this.rewardList.items = this.#record.rws.map((won, index): DrawCellData => {
      const data = { ...won, bgStr: won.bgStr || ItemUtils.getQualityFrame(won.item?.i ?? 0) };
      return { data, index, time, isShow: this.#isRevealed };
    });
    if (this.#isRevealed) return;
    this.after(PACE * this.#record.rws.length, () => {
      this.#isRevealed = true;
    });
  }

  #offerMore({ btnData }: DrawResultRecord): void {
    const { num = 0, label = [] } = btnData ?? {};
    setShown(this.againGp, num > 0);
    this.#buttons.forEach((button, index) => {
      setShown(button, index < num);
      // The last one draws most. It is the main button here as on the screens that draw.
      const { bgStr, colour } = stateLooks[index < num - 1 ? 'jade' : 'gold'];
      Object.assign(button, { btnBg: bgStr, btnColor: colour });
      button.data = { btnLb: label[index] ?? '', backcall: () => this.#drawAgain(index) };
    });
  }

  #drawAgain(index: number): void {
    const { handler, callObj } = this.#record.btnData ?? {};
    handler?.[index]?.(callObj?.[index] as never);
    this.closeSelf();
  }

  #goOn(): void {
    if (this.#isRevealed) {
      this.closeSelf();
      return;
    }
    this.#isRevealed = true;
    this.#showRewards();
  }
}
