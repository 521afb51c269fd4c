/*
 * Draws a skill's picture and level from its kind and row, gray while there is no row, and can
 * make the level label swell on request.
 */
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { growFromMiddle } from '@/framework/DisplayUtils';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { SkillRow } from './TurnjobConfig';

export interface SkillData {
  /** The kind, from 1, and its row; none while it sleeps. */
  type: number;
  conf: SkillRow | undefined;
}

const LEVEL = 1674;

/** The icon of a path skill. */
export class TurnjobSkillActItem extends skinned(BaseCell<SkillData>, 'TurnjobSkillActItemSkin') {
  /** Lets the level swell. */
  showTw(): void {
    this.own(() => this.lvLb.scale.set(1));
    this.tween(this.lvLb).to({ scale: 1.2 }, 300).to({ scale: 1 }, 300);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    growFromMiddle(this.lvLb);
  }

  protected override isSameRecord(before: SkillData, now: SkillData): boolean {
    // The rows are compared by identity, so a new data object around the same row still counts as
    // the same record.
    return before.conf === now.conf;
  }

  protected override dataChanged(): void {
    const { type, conf } = this.data;
    // Kind 2 gives dx_zd_skill02_png; the 0 is fixed, so the names fit kinds of one digit.
    this.bgImg.source = `dx_zd_skill0${type}_png`;
    setGray(this.bgImg, !conf);
    this.actImg.visible = !conf;
    say(this.lvLb, conf && trRich(LEVEL, conf.lv));
  }
}
