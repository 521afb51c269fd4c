import { AvatarUtil } from '@/common/AvatarUtil';
import { type Step, step } from '@/common/growth/step';
import { type AttributeMap, type AttributeRow, addAttr } from '@/framework/helpers/attributes';
import { isAmong } from '@/framework/helpers/isAmong';
import { toNumber } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { set } from '@/framework/module/rules';
import { POINTS, QijingbamaiConfig } from './QijingbamaiConfig';

/** What `bom` says of a purchase that went into the bag; others come by mail. */
export const INTO_BAG = 1;

/** How far the meridians are opened. */
export class QijingbamaiModel extends BaseModel {
  static override readonly rules = {
    po: set.into('pos'),
    b: set.into('breakList'),
    buys: set.into('MeridianBuyIds'),
  };

  /** The stage, and how many of its points are lit. */
  id: number | undefined;
  pos = 0;
  /** The stages that are broken through. */
  breakList: readonly number[] = [];
  /** All that the meridians give. */
  att: readonly AttributeRow[] | undefined;
  MeridianBuyIds: readonly unknown[] = [];
  /** How the last purchase came. The server may leave out what hasn't changed. */
  bom = 0;

  override updateData(body: { attr?: { ats?: readonly AttributeRow[] } }): void {
    super.updateData(body);
    this.att = body.attr?.ats ?? this.att;
  }

  get nextAtt(): AttributeMap | undefined {
    return QijingbamaiConfig.getNextAtt(this.id, this.pos, this.isTupo(this.id));
  }

  /** All points are lit of a stage that ends with a break-through. */
  get isAtBreak(): boolean {
    return this.pos >= POINTS.length && Boolean(QijingbamaiConfig.points.get(this.id)?.break);
  }

  get isBreakDue(): boolean {
    return this.isAtBreak && !this.isTupo(this.id);
  }

  /** The first point of a stage is still paid at the price of the stage before. */
  get step(): Step {
    const row = QijingbamaiConfig.points.get(this.id);
    const [item, count] = this.isBreakDue ? ['itemBreak', row?.costbreak] : ['itemUp', row?.costup];
    return step({
      top: !this.nextAtt,
      cost: { k: QijingbamaiConfig.getInitNumber(item), v: toNumber(count) },
    });
  }

  isTupo(stage: number | undefined): boolean {
    return isAmong(this.breakList, stage);
  }

  isUpgrade(): boolean {
    return AvatarUtil.getIsLvEnough(QijingbamaiConfig.getInitNumber('openLv')) && this.step.ready;
  }

  /** The totals of the attributes that the page lists. */
  initAttribute(): AttributeMap | undefined {
    if (!this.att) return undefined;
    const totals = addAttr({}, this.att);
    const listed = QijingbamaiConfig.getInitList('attr', ';');
    return Object.fromEntries(listed.map((id) => [id, totals[Number(id)] ?? 0]));
  }
}
