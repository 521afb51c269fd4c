import { Palette } from '@/engine/Palette';
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { tjan_mc_bktx } from '@/framework/effects/descriptors';
import type { Numeric } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { DiscipleVo } from '../DiscipleVo';
import { showGlow } from '../showGlow';

export interface DiscipleIconData {
  /** Without one the place is empty. */
  discipleVo?: DiscipleVo | undefined;
  /** Stands in place of his name, and under an empty place. */
  nameStr?: Words | undefined;
  isHideName?: boolean;
  isShowScore?: boolean;
  /** An empty place has no plus sign. */
  hideAdd?: boolean;
  isSel?: boolean;
  isTag?: boolean;
  isShowCaptain?: boolean;
  isShowType?: boolean;
  /** The mark of health, while he is hurt. */
  isShowState?: boolean;
  isEffect?: boolean;
  /** A dark cover, and what it reads. */
  isMask?: boolean;
  maskStr?: Words | undefined;
  callBack?(data: DiscipleIconData): void;
}

const EMPTY_FRAME = 'mp_img_txd_png';
const SCORE = 12605;
const HEIGHT = { bare: 100, named: 125, scored: 155 };
const BEAT = 500;

/** The head of a disciple, or an empty place for one. */
export class DiscipleIcon extends skinned(BaseCell<DiscipleIconData>, 'DiscipleIconSkin', {
  /** Of the name: dark for paper. */
  nameColor: Palette.text as Numeric,
}) {
  constructor() {
    super();
    this.tap(this, () => this.data?.callBack?.(this.data));
  }

  protected override dataChanged(): void {
    const { data } = this;
    const { discipleVo: disciple, nameStr, isShowScore = false } = data;
    const hasName = !data.isHideName && Boolean(disciple || nameStr);
    this.height = isShowScore ? HEIGHT.scored : hasName ? HEIGHT.named : HEIGHT.bare;
    this.frameImg.source = disciple?.qualityRow?.headicon2 ?? EMPTY_FRAME;
    this.iconImg.source = disciple?.template?.icon ?? '';
    this.addGp.visible = !disciple && !data.hideAdd;
    this.nameLb.textFlow = hasName ? nameStr || disciple?.getName() : '';
    this.scoreLb.textFlow = isShowScore && disciple ? trRich(SCORE, disciple.score) : '';
    this.selImg.visible = Boolean(data.isSel);
    this.tagImg.visible = Boolean(data.isTag);
    this.captainImg.visible = Boolean(data.isShowCaptain);
    this.typeImg.source = (data.isShowType && disciple?.typeRow?.icon) || '';
    this.healthTag.show(data.isShowState && disciple?.getIsHurt() && disciple);
    this.maskGp.visible = Boolean(data.isMask);
    this.maskLb.textFlow = data.maskStr;
    this.#glow(Boolean(data.isEffect));
  }

  #glow(isOn: boolean): void {
    showGlow(this, this.headGp, tjan_mc_bktx, isOn);
    this.addGp.scale.set(1);
    this.addGp.alpha = 1;
    if (!isOn) return;
    this.tween(this.addGp, { loop: true })
      .to({ scale: 0.9, alpha: 0.7 }, BEAT)
      .to({ scale: 1, alpha: 1 }, BEAT);
  }
}
