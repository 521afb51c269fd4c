import { Component, skinned } from '@/engine/ui/Component';
import type { MarriageCardVo } from './MarriageCardVo';

/** The two of a proposal or a wedding card, with heads and names. */
export class MarriageCouple extends skinned(Component, 'MarriageCoupleSkin') {
  show({ sd, rd }: Pick<MarriageCardVo, 'sd' | 'rd'>): void {
    this.leftIcon.update({ fvo: sd });
    this.rightIcon.update({ fvo: rd });
    this.leftLb.text = sd?.n;
    this.rightLb.text = rd?.n;
  }
}
