import { Palette } from '@/engine/Palette';
import type { Rich, Words } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import { services } from '@/framework/services';
import { FunctionID } from '@/platform/FunctionID';
import { setShown } from '../display/setShown';
import { type Membership, sources } from './sources';

const PLAIN = {
  size: 26,
  textColor: 0,
  stroke: 0,
  strokeColor: Palette.white,
  bold: false,
  verticalAlign: 'top' as 'top' | 'middle' | 'bottom',
};

/** A player's name with the badge of a member, on channels that have one. */
export class CommName extends skinned(Component, 'CommNameSkin', {
  ...PLAIN,
  /** Shows or hides the badge whatever the channel says. */
  isShowBlue: undefined as boolean | undefined,
}) {
  get text(): string {
    return this.nameLb.text;
  }
  set text(value: string) {
    this.nameLb.text = value;
  }

  get textFlow(): Rich {
    return this.nameLb.textFlow;
  }
  set textFlow(value: Words | undefined) {
    this.nameLb.textFlow = value;
  }

  /** Whether the badge shows. */
  get isDisplayBlue(): boolean {
    return this.isShowBlue ?? services.hasFeature(FunctionID.BLUE_ICON_SHOW);
  }

  /** Shows the player's own badge, on request with the own name. */
  setMy(isSelf = false): void {
    if (isSelf) this.nameLb.text = sources.playerName();
    this.#showBadge(sources.membership());
  }

  /** Shows another player. One without a name has none: the row may have shown somebody else before. */
  setMsg(
    text: Words | undefined,
    isBlue?: boolean,
    isLuxury?: boolean,
    isYear?: boolean,
    level?: number,
  ): void {
    this.nameLb.textFlow = text;
    this.#showBadge({ isBlue, isLuxury, isYear, level });
  }

  setBlue(isBlue?: boolean, isLuxury?: boolean, isYear?: boolean, level = 0): void {
    const kind = isLuxury ? 'lztq_img_hhlz' : isBlue ? 'lztq_img_lz' : 'lztq_img_lzh';
    this.blueImg.source = `${kind}${level}_png`;
    this.yearImg.source = isYear ? 'lztq_img_nian_png' : 'lztq_img_nian2_png';
  }

  clear(): void {
    Object.assign(this, PLAIN, { isShowBlue: undefined });
    this.setBlue();
  }

  #showBadge({ isBlue, isLuxury, isYear, level }: Membership): void {
    const shown = this.isDisplayBlue;
    for (const image of [this.blueImg, this.yearImg]) setShown(image, shown);
    if (shown) this.setBlue(isBlue, isLuxury, isYear, level);
  }
}
