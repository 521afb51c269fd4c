import { type Step, step } from '@/common/growth/step';
import { toNumber } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { type AcupointRow, SpiritualBodyConfig } from './SpiritualBodyConfig';

/** How far the chain is opened, and how far the page has followed. Meridians count from 0 within their layer. */
export class SpiritualBodyModel extends BaseModel {
  /** The last acupoint that is open. */
  id = 0;
  /** The last one that the page shows as open. */
  dqIdNum = 0;
  /** The meridian that the player looks at. */
  jtIndex = 0;

  override updateData(body: object): void {
    super.updateData(body, { only: ['id'] });
  }

  /** Shows the chain as open up to this acupoint, and turns to its meridian. */
  upDqIdNum(id: number): void {
    this.dqIdNum = id;
    this.jtIndex = this.getYtpSid();
  }

  /**
   * Shows all that is open at once. The page stays where the player has turned it, except in another layer, whose meridians
   * he hasn't looked at.
   */
  catchUp(): void {
    const [layer, meridian] = [this.#displayed?.hid, this.jtIndex];
    this.upDqIdNum(this.id);
    if (this.#displayed?.hid === layer) this.jtIndex = meridian;
  }

  /** The meridian of the displayed acupoint. */
  getYtpSid(): number {
    return toNumber(this.#displayed?.sid) - 1;
  }

  /** The place of the displayed acupoint in its meridian, from 1; 0 while none is open. */
  getDqId2(): number {
    const { maxLv } = SpiritualBodyConfig;
    return this.dqIdNum && (this.dqIdNum % maxLv || maxLv);
  }

  /** How many acupoints of a meridian show as open. */
  getDqId3(meridian = this.jtIndex): number {
    const displayed = this.getYtpSid();
    if (meridian === displayed) return this.getDqId2();
    return meridian < displayed ? SpiritualBodyConfig.maxLv : 0;
  }

  /** The acupoints of a meridian of the displayed layer. */
  rowsOf(meridian = this.jtIndex): AcupointRow[] {
    return SpiritualBodyConfig.meridianOf(this.#displayed?.hid, meridian);
  }

  /** The chain goes on after the last open acupoint of the meridian that the player looks at. */
  get hasMore(): boolean {
    const row = this.rowsOf()[Math.max(0, this.getDqId3() - 1)];
    return row !== undefined && toNumber(row.next) !== -1;
  }

  get isAtMeridianEnd(): boolean {
    return this.getDqId2() === SpiritualBodyConfig.maxLv;
  }

  get lags(): boolean {
    return this.dqIdNum < this.id;
  }

  /** The acupoint after the displayed one. */
  get step(): Step {
    const next = this.dqIdNum ? SpiritualBodyConfig.getSpiritsData(this.#displayed?.next) : undefined;
    return step({ top: !this.hasMore, cost: (next ?? this.#displayed)?.consume });
  }

  isAddBtnEff(): boolean {
    return this.step.ready;
  }

  get #displayed(): AcupointRow | undefined {
    return SpiritualBodyConfig.getSpiritsData(this.dqIdNum || 1);
  }
}
