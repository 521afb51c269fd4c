/*
 * Joins a table of lessons with the child's levels and works out rows, costs, mastery and
 * attributes from them. It stores no results: each getter computes anew, starting from levelOf()
 * and rowOf().
 */
import { type Step, step } from '@/common/growth/step';
import type { Table } from '@/framework/config/Table';
import { type AttributeMap, addAttr, attrStrToMap } from '@/framework/helpers/attributes';
import { toNumber } from '@/framework/helpers/rewards';
import { type LessonRow, type MasteryRow, typesIn } from './ChildConfig';

/** The child's subjects of study, or its games: each has a level, and the lowest of these decides the mastery. */
export class ChildLessons {
  constructor(
    private readonly table: Table<LessonRow>,
    readonly masteries: Table<MasteryRow>,
    private readonly levels: Readonly<Record<number, { lv: number }>>,
  ) {}

  get ids(): number[] {
    return typesIn(this.table);
  }

  /**
   * Without the test of the length, Math.min() of nothing would give Infinity and so the highest
   * mastery.
   */
  get minLv(): number {
    return this.ids.length && Math.min(...this.ids.map((id) => this.levelOf(id)));
  }

  get masteryLv(): number {
    const { minLv } = this;
    // Needs the masteries sorted by rising studylv: with rows at 5 and 10 and a lowest level of 7,
    // the last that fits is the one at 5.
    return toNumber(this.masteries.entries.findLast(([, { studylv }]) => toNumber(studylv) <= minLv)?.[0]);
  }

  get isRed(): boolean {
    return this.ids.some((id) => this.stepOf(id).ready);
  }

  /** All that lessons and mastery give. */
  get attr(): AttributeMap {
    const mastery = attrStrToMap(this.masteries.get(this.masteryLv)?.attr);
    return this.ids.reduce((sum, id) => addAttr(sum, this.rowOf(id)?.attr), mastery);
  }

  levelOf(id: number): number {
    // A lesson that has no record yet counts as level 0.
    return this.levels[id]?.lv ?? 0;
  }

  rowOf(id: number, ahead = 0): LessonRow | undefined {
    return this.table.find({ type: id, lv: this.levelOf(id) + ahead });
  }

  stepOf(id: number): Step {
    // The row of the present level holds the price of the next one; a missing next row means the
    // top.
    return step({ top: !this.rowOf(id, 1), cost: String(this.rowOf(id)?.cost ?? '') });
  }
}
