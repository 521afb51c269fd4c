import type { CommIconData } from '@/common/item/CommIconRender';
import type { IconTextBtn } from '@/common/label/IconTextBtn';
import { oddsCells } from '@/common/popup/reward/oddsCells';
import type { OddsContent } from '@/common/popup/reward/showOdds';
import { helps, SHORT_OF_ITEM } from '@/common/shortage';
import type { Table } from '@/framework/config/Table';
import { getResourcesStr } from '@/framework/helpers/numberText';
import { type Numeric, toItemVo, toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { type DrawnBody, drawnIds } from '@/game/module/festival/shared/DrawnBody';
import { HolidayPrizeType, isBest } from './holidayDraw';
import type { Versioned } from './holidayRows';

const BEST = { jiaoBiaoSource: 'xfzp_img_jip_png', jiaoBiaoPos: { x: -5, y: -8 } };

/** What is short is named in its colour, and offered. */
export const OFFERING = helps(SHORT_OF_ITEM, true);

/** A prize of a lucky draw, whose reply names the prizes by the keys of these rows. */
export interface LuckyRow extends Versioned {
  item: string;
  weight: Numeric;
  type: Numeric;
}

/** A cell for each id that a reply names, the best prizes first. */
export function wonPrizes(table: Table<LuckyRow>, body: DrawnBody): CommIconData[] {
  return drawnIds(body)
    .sort((one, other) => one - other)
    .flatMap((id) => table.get(id) ?? [])
    .sort((one, other) => toNumber(one.type) - toNumber(other.type))
    .map((prize) => ({
      item: toItemVo(prize.item),
      showNum: true,
      showName: true,
      isShowJiaoBiao: isBest(prize),
      ...BEST,
    }));
}

/** What an `oddsPopup` shows of these prizes. */
export function luckyOdds(
  prizes: readonly LuckyRow[],
  texts: { title: number; chance: number; note: number },
): OddsContent {
  const all = prizes.map((prize) => ({ ...prize, weight: toNumber(prize.weight) }));
  const groups = Object.values(HolidayPrizeType).map((kind) =>
    all.filter(({ type }) => Number(type) === kind),
  );
  const total = all.reduce((sum, { weight }) => sum + weight, 0);
  return {
    titleText: texts.title,
    note: trRich(texts.note),
    groups: oddsCells(groups, { total, textIds: [texts.chance, texts.chance] }),
  };
}

/** Writes the costs of draw buttons anew, with what the player holds as a short number. */
export function showShortCosts(buttons: readonly IconTextBtn[], enough: number, short: number): void {
  for (const { icon, data } of buttons) {
    if (!data.itemId) continue;
    const need = toNumber(data.needNum);
    icon.initCount(data.itemId, (held) =>
      trRich(held >= need ? enough : short, getResourcesStr(held, 0.01), need),
    );
  }
}
