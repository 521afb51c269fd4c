import { gainPop } from '@/common/growth/effects';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { playStateUp } from '@/game/module/growth/shared/experience';
import type { TalentRow } from './PetConfig';

export interface TalentGauge {
  row: TalentRow;
  value: number;
  max: number;
}

/** A talent as a vessel that fills up to its cap. */
export class PetAttributeIconItem extends skinned(BaseCell<TalentGauge>, 'PetAttributeIconItemSkin') {
  /** Points out that it has risen by so much. */
  playGain(amount: number): void {
    playStateUp(this, this.upEffectGp);
    this.clip(this.bkEffectGp, this.data.row.effect, { x: -120, y: -120, playNum: 1 });
    gainPop(this.scope, this.upLb, `+${amount}`);
  }

  /** Lets a light rise through it: all talents have reached a new level. */
  playLight(name: string): void {
    this.clip(this.lightGp, name, { offsetX: 50, offsetY: 300, playNum: 1 });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.grpEffectMask.mask = this.imgMask;
  }

  protected override dataChanged(): void {
    const { row, value, max } = this.data;
    const [icon = '', shape = ''] = row.icon.split('|');
    this.iconImg.source = icon;
    this.imgMask.source = shape;
    this.lightImg.source = shape;
    this.nameLb.text = row.name;
    this.valueLb.text = `${value}/${max}`;
    const { height } = this.grpEffectMask;
    this.waveGp.y = Math.ceil(height - (value / (max || 1)) * height);
    this.clip(this.waveGp, row.wave, { offsetX: 50, offsetY: 25 });
  }

  protected override isSameRecord(shown: TalentGauge, next: TalentGauge): boolean {
    return shown.row === next.row;
  }
}
