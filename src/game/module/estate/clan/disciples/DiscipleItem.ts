/*
 * Draws the card of a disciple from `DiscipleItemData`. `dataChanged` fills in everything and
 * leaves the state of his healing to `#showCure`. What a tap does is up to the list that made the
 * data, as the card only runs its `callBack`.
 */
import { skinned } from '@/engine/ui/Component';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { formatByType } from '@/framework/helpers/durationText';
import { toHtmlStr } from '@/framework/helpers/format';
import { toNumber } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import { ClanConfig } from '../ClanConfig';
import { ClanDiscipleHealthImgType } from '../ClanConst';
import type { DiscipleVo } from '../DiscipleVo';
import { showBar } from '../showBar';
import { showGlow } from '../showGlow';

export interface DiscipleItemData {
  discipleVo: DiscipleVo;
  isSel: boolean;
  /** Shows the mark of health; shows how his cure stands, too. */
  isTag?: boolean;
  /**
   * Shows the healing part and makes the card 275 high in place of 240.
   */
  isLs?: boolean;
  isEffect?: boolean;
  callBack(): void;
}

const HEIGHT = { plain: 240, healing: 275 };
const MINUTE = 60_000;

/** The card of a disciple. */
export class DiscipleItem extends skinned(BaseCell<DiscipleItemData>, 'DiscipleItemSkin') {
  constructor() {
    super();
    this.tap(this, () => this.data?.callBack());
  }

  protected override dataChanged(): void {
    const { discipleVo: disciple, isSel, isTag, isLs = false, isEffect = false } = this.data;
    const { qualityRow } = disciple;
    this.height = isLs ? HEIGHT.healing : HEIGHT.plain;
    this.bgImg.source = qualityRow?.headicon ?? '';
    this.icon.data = { discipleVo: disciple, isHideName: true };
    this.typeImg.source = disciple.typeRow?.icon ?? '';
    this.nameLb.text = disciple.getName();
    this.lvLb.textFlow = toHtmlStr(disciple.lvName, qualityRow ? { color: `0x${qualityRow.textcolor}` } : {});
    this.scoreLb.text = disciple.score;
    this.selImg.visible = isSel;
    this.healthTag.show((isTag || isLs) && disciple);
    this.healGp.visible = isLs;
    if (isLs) this.#showCure(disciple);
    showGlow(this, this, fatxan_mc_txtx, isEffect);
  }

  #showCure(disciple: DiscipleVo): void {
    const state = disciple.getHealthState();
    // True while a cure is running: then the bar shows, and the picture of his state is cleared.
    const isCured = disciple.ccd.value !== 0;
    this.cureBar.visible = isCured;
    this.stateImg.source = isCured ? '' : (ClanDiscipleHealthImgType[state] ?? '');
    if (!isCured) return;
    // The table gives minutes: a `cost` of 30 makes 1,800,000 ms, and with 600,000 left the bar
    // stands at 1,200,000.
    const whole = toNumber(ClanConfig.healthy.get(state)?.cost) * MINUTE;
    const show = () => {
      const left = disciple.getHealingTime();
      showBar(this.cureBar, whole - left, whole, formatByType(left, 1));
      if (!left) stop();
    };
    // The timer must exist before the first `show`, which calls `stop` at once if no time is left.
    const stop = this.every(1000, show);
    show();
  }
}
