import { Container } from 'pixi.js';
import { Ease } from '@/engine/motion/Ease';
import { removeTweens, tween } from '@/engine/motion/tween';
import { stage } from '@/engine/Stage';
import type { Words } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { services } from '@/framework/services';
import { type TipStyle, ToastTipView } from './label/ToastTipView';

/** Colours for texts of tips. */
export const TextColors = {
  white: 0xffffff,
  milkWhite: 0xfbf1af,
  grayWhite: 0xceb6a2,
  yellow: 0xffff00,
  lightYellow: 0xffd375,
  orangeYellow: 0xff9900,
  red: 0xf11300,
  green: 0x30ff00,
  blue: 0x1a94d7,
  grayBlue: 0x2f5177,
  purple: 0xe938f2,
  pink: 0xff3030,
  black: 0x2e2d2d,
  golden: 0xffd700,
} as const;

const LabelFontSize = { littleSize: 12, middleSize: 18, normalSize: 24, bigSize: 36 } as const;

/** How far a new tip of one line pushes up those before it, and how fast they go, in points and points a second. */
const STEP = 40;
const SPEED = 250;
/** How far above its start a tip stands. */
const LIFT = 8;

/** Carries one tip. */
class Holder extends Container {
  /** Where later tips have pushed it to. */
  targetH: number | undefined;

  constructor(readonly tip: ToastTipView) {
    super();
    this.eventMode = 'none';
    this.addChild(tip);
  }
}

/** Short messages that rise in the middle of the screen, above everything else. */
export class Toast {
  static readonly TextColors = TextColors;
  static readonly LabelFontSize = LabelFontSize;
  /** The tips that are showing, the oldest first. */
  static contentList: Holder[] = [];
  static readonly tipsPool: ToastTipView[] = [];

  /** Shows a tip; markup counts in a `Rich` text alone. Before the game is ready it is dropped. */
  static showTipsDownToUp(text: Words = '', _flag?: unknown, style?: TipStyle): void {
    if (!App.readyNotify) return;
    const tip = this.getToastTip();
    tip.setTipFontStyle(style);
    tip.setTipStr(text);
    tip.position.set(-tip.width / 2, 0);
    const holder = new Holder(tip);
    holder.position.set(stage.width / 2, stage.height / 2);
    stage.addChild(holder);
    for (const earlier of this.contentList) pushUp(earlier, Math.max(STEP, tip.height));
    this.contentList.push(holder);
    tween(tip)
      .set({ alpha: 1 })
      .to({ y: -tip.height - LIFT }, 500, Ease.cubicOut)
      .wait(1500)
      .to({ alpha: 0 }, 400)
      .call(() => this.pushToastIdle(holder));
  }

  static getToastTip(): ToastTipView {
    const tip = this.tipsPool.pop() ?? new ToastTipView();
    tip.position.set(0, 0);
    return tip;
  }

  /** Takes one tip off the screen and keeps its box for later. */
  static pushToastIdle(holder: Holder): void {
    const index = this.contentList.indexOf(holder);
    if (index < 0) return;
    this.contentList.splice(index, 1);
    const { tip } = holder;
    removeTweens(tip, holder);
    holder.removeChild(tip);
    holder.destroy();
    this.tipsPool.push(tip);
  }

  static closeAllTips(): void {
    for (const holder of [...this.contentList].reverse()) this.pushToastIdle(holder);
  }
}

function pushUp(holder: Holder, way: number): void {
  const target = (holder.targetH ?? holder.y) - way;
  holder.targetH = target;
  removeTweens(holder);
  tween(holder).to({ y: target }, Math.trunc(((holder.y - target) / SPEED) * 1000));
}

services.toast = (text) => Toast.showTipsDownToUp(text);
