import { Palette } from '@/engine/Palette';
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import { type Cost, type Numeric, toNumber } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import { setShown } from '../display/setShown';

/** Held and needed, on ink. */
const ENOUGH = 7144;
const SHORT = 11718;

export interface IconTextBtnData {
  btnLb: string;
  /** What a tap costs. */
  itemId?: Numeric;
  needNum?: Numeric;
  /** Shows the amount alone, in red while the player holds less, not how many he does. */
  onlyCost?: boolean;
  i18id1?: number;
  i18id2?: number;
  btnRes?: string;
  /** Stands in place of the cost. */
  freeStr?: Words;
  btnScale?: number;
  /** Whether the button glows, and the glow's scale and size. */
  btnEff?: boolean;
  effScale?: number;
  conWidth?: number;
  conHeight?: number;
  backcall?: () => void;
}

/** A button with its cost. */
export class IconTextBtn extends skinned(BaseCell<IconTextBtnData>, 'IconTextBtnSkin', {
  btnBg: 'com_btn_yellow_png',
  btnColor: Palette.brown as Numeric,
  btnSize: '26' as Numeric,
  btnScale: '1' as Numeric,
  lbColor: Palette.white as Numeric,
  lbSize: '20' as Numeric,
}) {
  constructor() {
    super();
    this.tap(this.btn, () => this.data?.backcall?.());
  }

  /** Lets the button itself check that the player can pay. */
  setCostData(cost: Cost | undefined): void {
    this.btn.costData = cost;
  }

  setBtnEnable(enabled = true): void {
    this.btn.enabled = enabled;
  }

  setBtnGray(gray: boolean): void {
    this.btn.setGrey(gray);
  }

  setBtnEffect(on: boolean): void {
    const { effScale, conWidth, conHeight } = this.data ?? {};
    const size = { scale: effScale, width: conWidth, height: conHeight };
    MCUtils.getInstance().setLight(this.btn, on, size);
  }

  protected override dataChanged(): void {
    const { btnLb, btnRes, btnScale, btnEff, freeStr } = this.data;
    this.btn.label = btnLb;
    this.btn.bgStr = btnRes ?? this.btnBg;
    this.btn.scale.set(btnScale ?? Number(this.btnScale));
    this.textLb.textFlow = freeStr;
    setShown(this.icon, !freeStr);
    this.#showCost(this.data);
    this.setBtnEffect(Boolean(btnEff));
  }

  #showCost({ itemId, needNum = 0, onlyCost, i18id1, i18id2 }: IconTextBtnData): void {
    if (!itemId) this.icon.initData();
    else if (onlyCost) this.icon.setPrice({ k: toNumber(itemId), v: toNumber(needNum) });
    else this.icon.setCommCost(itemId, needNum, i18id1 ?? ENOUGH, i18id2 ?? SHORT);
  }
}
