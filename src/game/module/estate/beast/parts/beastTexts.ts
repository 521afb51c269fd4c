import { type Rich, rich } from '@/engine/text/Rich';
import { attributeRows } from '@/framework/helpers/attributes';
import { accMul } from '@/framework/helpers/decimals';
import { cutOffNum } from '@/framework/helpers/numberText';
import { trRich } from '@/framework/tr';
import { BeastConfig } from '../BeastConfig';
import type { TalentRecord } from '../BeastModel';
import type { BeastVo } from '../BeastVo';

const BASE_LINE = 7059;
const LEVEL_LINE = 7060;

/** The attribute that grows by the talent's level alone. */
export const BREAK_ATTRIBUTE = 1107;
const ROWS = 7;

export function levelText(level: number): string {
  return `LV. ${level}`;
}

/** A share in per cent, cut to two decimals. */
export function percentOf(share: number): number {
  return cutOffNum(accMul(share, 100), 0.01);
}

/** A beast's base attributes, each with what a share of growth adds to it. */
export function attributesOf(beast: BeastVo) {
  return attributeRows(beast.attr)
    .slice(0, ROWS)
    .map(({ k, v }) => {
      const row = BeastConfig.attribute.get(k);
      const isWhole = k === BREAK_ATTRIBUTE || Number(row?.show) === 1;
      return {
        id: k,
        name: row?.name ?? '',
        base: isWhole ? String(v) : `${percentOf(v)}%`,
        added: (share: number) => (isWhole ? String(Math.ceil(accMul(v, share))) : `${percentOf(share)}%`),
      };
    });
}

/** The rows of the detail card: each attribute with what the talent adds, and what the level adds. */
export function detailRows(
  beast: BeastVo,
  { type, level, times }: TalentRecord,
): [base: Rich, level: Rich][] {
  const byTalent = BeastConfig.getTFAdd(type, level, times);
  const byLevel = BeastConfig.getLevelAdd(beast.level);
  return attributesOf(beast).map(({ id, name, base, added }) =>
    id === BREAK_ATTRIBUTE
      ? [trRich(BASE_LINE, name, base, BeastConfig.getBreakValue(type, level)), rich(' ')]
      : [trRich(BASE_LINE, name, base, added(byTalent)), trRich(LEVEL_LINE, name, added(byLevel))],
  );
}
