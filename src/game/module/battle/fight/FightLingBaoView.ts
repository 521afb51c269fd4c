import { Skeleton } from '@/engine/motion/Skeleton';
import { skinned } from '@/engine/ui/Component';
import { growFromMiddle } from '@/framework/DisplayUtils';
import { BasePart } from '@/framework/view/BasePart';
import { playOnce } from './component/playOnce';

/** The two looks of the power, and the two ways in which the treasure flares up. */
export const LingBaoKind = { plain: 1, bright: 2 } as const;

const FLARE = 'yhzdbx_db_yh1_0001';
/** Milliseconds from the flare to the treasure and its power. */
const REVEAL = 700;

/** A side's soul treasure, which shows its power before a battle. */
export class FightLingBaoView extends skinned(BasePart, 'FightLingBaoSkin') {
  init(kind: number, power: number, icon: string): void {
    const isPlain = kind === LingBaoKind.plain;
    this.xianLiImg.source = isPlain ? 'xlz_fonts_xl2_png' : 'xlz_fonts_xl_png';
    this.shuZhiBit.font = isPlain ? 'xlz_fonts_lv_fnt' : 'xlz_fonts_h_fnt';
    this.shuZhiBit.text = power;
    this.icon.source = icon;
    this.icon.visible = this.xianLiGrp.visible = false;
  }

  playEffect(kind: number, onEnd?: () => void): void {
    this.after(REVEAL, () => this.#playMc());
    const flare = this.effectGrp.addChild(new Skeleton());
    this.own(() => flare.destroy({ children: true }));
    playOnce(this.scope, flare, FLARE, { part: kind === LingBaoKind.plain ? 'bf_1' : 'bf_2', onEnd });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    growFromMiddle(this.xianLiGrp);
  }

  #playMc(): void {
    const { y } = this.icon;
    this.tween(this.xianLiGrp)
      .set({ alpha: 0, scale: 0, visible: true })
      .to({ alpha: 1, scale: 0.7 }, 300)
      .to({ alpha: 0 }, 700);
    this.tween(this.icon)
      .set({ alpha: 0, visible: true })
      .to({ alpha: 1 }, 300)
      .to({ y: y - 3 }, 200)
      .to({ y: y + 3 }, 200)
      .to({ alpha: 0 }, 300);
  }
}
