import { AvatarUtil } from '@/common/AvatarUtil';
import { type Step, step } from '@/common/growth/step';
import { App } from '@/framework/App';
import { type AttributeMap, attributeRows } from '@/framework/helpers/attributes';
import { type ItemPair, type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { type LevelRow, type RollRow, TurnjobConfig } from './TurnjobConfig';
import { TurnjobPosNum, TurnjobSkill } from './TurnjobConst';

/** The level of the role's path and its nine zdao positions. The path itself is in the role's record. */
export class TurnjobModel extends BaseModel {
  level = 0;
  /** The levels that are broken through. */
  breaks: readonly number[] = [];
  score = 0;
  zdaos: Readonly<Record<number, number>> = {};
  /** The position that the last reply raised, with its new level. */
  p: ItemPair | undefined;

  override updateData(body: { job?: number | null; p?: ItemPair | null }): void {
    super.updateData(body);
    this.p = body.p ?? undefined;
    if (this.p) this.zdaos = { ...this.zdaos, [this.p.k]: this.p.v };
    if (body.job === undefined || body.job === null) return;
    role().avatarInfo.job = body.job;
    role().updateAttrs();
  }

  get isOpen(): boolean {
    return AvatarUtil.getIsLvEnough(TurnjobConfig.getInitNumber('openLv'));
  }

  getJob(): number {
    return role().getJob();
  }

  isTupo(level: number): boolean {
    return this.breaks.some((broken) => Number(broken) === level);
  }

  get isBreakDue(): boolean {
    return Boolean(TurnjobConfig.base.get(this.level)?.attr2) && !this.isTupo(this.level);
  }

  get levelStep(): Step {
    const [now, next] = [this.level, this.level + 1].map((level) => TurnjobConfig.base.get(level));
    const cost = this.isBreakDue ? priceIn('breakItem', now?.cost2) : priceIn('lvItem', next?.cost1);
    return step({ top: !next && !this.isBreakDue, cost });
  }

  /** What the row of the current level gives. */
  getTurnjobAttr(row: LevelRow | undefined): string | undefined {
    return (this.isTupo(this.level) && row?.attr2) || row?.attr1;
  }

  levelOf(position: number): number {
    return this.zdaos[position] ?? 0;
  }

  /** The sum of the levels of all positions. */
  get zdaoLv(): number {
    return TurnjobSkill.flat().reduce<number>((sum, position) => sum + this.levelOf(position), 0);
  }

  /** What all positions give. */
  get attrObj(): AttributeMap {
    const sum: AttributeMap = {};
    for (const position of TurnjobSkill.flat()) {
      const rows = attributeRows(TurnjobConfig.positionAttr(position, this.levelOf(position)));
      for (const { k, v } of rows) sum[k] = (sum[k] ?? 0) + Math.trunc(v);
    }
    return sum;
  }

  /** The lowest level in a group, counted from 0. */
  getMinLv(group: number): number {
    return Math.min(...(TurnjobSkill[group] ?? [0]).map((position) => this.levelOf(position)));
  }

  /** The row with the price of the next roll. */
  getZdaoConst(): RollRow | undefined {
    const { zdaoLv } = this;
    return TurnjobConfig.zdaocost.rows.find(({ lv }) => holds(lv, zdaoLv));
  }

  /** The row that caps the zdao total at this path level, or the stage that follows. */
  getLimitLv(isNext = false): RollRow | undefined {
    const { rows } = TurnjobConfig.zdaocost;
    const applying = rows.filter(({ turnjob }) => holds(turnjob, this.level));
    if (isNext) return applying[0] && rows[rows.indexOf(applying[0]) + 1];
    return applying.sort((a, b) => toNumber(a.id) - toNumber(b.id)).at(-1);
  }

  get zdaoCap(): number {
    return toPair(this.getLimitLv()?.lv, ',').v;
  }

  get rollStep(): Step {
    const price = this.getZdaoConst();
    return step({
      top: this.zdaoLv >= (TurnjobConfig.zdao.size - 1) * TurnjobPosNum,
      cost: price && priceIn('zdaoItem', price.cost),
      blocked: (!price || this.zdaoLv >= this.zdaoCap) && '证道已达上限，请先提升道心等级',
    });
  }

  isUpgrade(): boolean {
    const rows = [this.level, this.level + 1].map((level) => TurnjobConfig.base.get(level));
    return this.isOpen && rows.every(Boolean) && this.levelStep.ready;
  }

  checkTJSkillEff(): boolean {
    return this.isOpen && this.rollStep.ready;
  }

  isTurnjobEff(): boolean {
    return this.isOpen && (!this.getJob() || this.isUpgrade() || this.checkTJSkillEff());
  }
}

function role() {
  return App.ControllerManager.getControllerModel(ControllerConst.Avatar);
}

function priceIn(setting: string, count: Numeric | undefined): ItemPair {
  return { k: TurnjobConfig.getInitNumber(setting), v: toNumber(count) };
}

function holds(range: string, value: number): boolean {
  const { k: lowest, v: highest } = toPair(range, ',');
  return value >= lowest && value <= highest;
}
