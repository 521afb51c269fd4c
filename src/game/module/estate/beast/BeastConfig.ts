import { type Rich, rich } from '@/engine/text/Rich';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { accAdd, accDiv, accMul } from '@/framework/helpers/decimals';
import {
  getXPairs,
  type ItemPair,
  type Numeric,
  sumListItem,
  toNumber,
  toPair,
  toPairList,
} from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { TALENT_STEPS } from './BeastConst';

interface AttributeRow {
  name: string;
  /** 1 for a whole number; others are fractions, shown in per cent. */
  show: Numeric;
}

interface TemplateRow {
  name: string;
  quality: Numeric;
  talent: Numeric;
  sort: Numeric;
  icon: string;
  iconbig: string;
  /** The item that makes the beast, and how many of it. */
  itemnum1?: string;
  itemnum2?: string;
  attr: string;
}

interface LevelRow {
  /** The experience that leads to this level, and what each portion of it costs. */
  exp: Numeric;
  reqnum: string;
  /** The share of the base attributes that the level adds. */
  addattr: Numeric;
}

interface TalentRow {
  talent: Numeric;
  lv: Numeric;
  /** The share that one step towards this level adds. */
  attr: Numeric;
  breakattr: string;
}

type TacticRow = { name: string } & { [position: `num${number}`]: Numeric | undefined };

interface TacticLevelRow {
  tacticid: Numeric;
  lv: Numeric;
  attr: string;
  /** How many unlevelled copies the level takes. */
  item: Numeric;
}

const TALENT_NAMES = [7051, 7052, 7053, 7054];

export const BOARD_POSITIONS: readonly number[] = [1, 2, 3, 4, 5, 6, 7, 8, 9];

/** The tables of the beast workshop. */
export class BeastConfig extends BaseConfig {
  static readonly init = new Settings('machine_init');
  static readonly attribute = new Table<AttributeRow>('machine_attribute');
  static readonly base = new Table<TemplateRow>('machine_base');
  static readonly level = new Table<LevelRow>('machine_level');
  static readonly talent = new Table<TalentRow>('machine_talent');
  static readonly tactic = new Table<TacticRow>('machine_tactic');
  static readonly tacticlv = new Table<TacticLevelRow>('machine_tacticlv');

  static get makeItems(): number[] {
    return [1, 2, 3, 4].map((number) => this.getInitNumber(`makeItem${number}`));
  }

  /** The template that each item makes, by rising item id. Of two with the same item the last one counts. */
  static get drawObj(): Record<number, number> {
    return Object.fromEntries(
      this.base.entries.flatMap(([tid, { itemnum1 }]) =>
        itemnum1 ? [[toPair(itemnum1).k, Number(tid)]] : [],
      ),
    );
  }

  static getTFImg(kind: number): string {
    return this.getInitValue(`tfIcon${kind}`) ?? '';
  }

  static getTFName(kind: number): Rich {
    const textId = TALENT_NAMES[kind - 1];
    return textId ? trRich(textId) : rich('');
  }

  static getTFConf(kind: number, level: number): TalentRow | undefined {
    return this.talent.find({ talent: kind, lv: level });
  }

  /** The share of the base attributes that a talent adds at a level and so many steps beyond it. */
  static getTFAdd(kind: number, level: number, times: number): number {
    return this.talent
      .where('talent', kind)
      .filter(({ lv }) => Number(lv) <= level + 1)
      .reduce(
        (sum, { lv, attr }) => accAdd(sum, accMul(toNumber(attr), Number(lv) > level ? times : TALENT_STEPS)),
        0,
      );
  }

  /** What a talent level gives of the one attribute that grows by no share. */
  static getBreakValue(kind: number, level: number): number {
    return toPair(this.getTFConf(kind, level)?.breakattr).v;
  }

  static getLevelAdd(level: number): number {
    return toNumber(this.level.get(level)?.addattr);
  }

  static getTacConf(boardId: number, level: number): TacticLevelRow | undefined {
    return this.tacticlv.find({ tacticid: boardId, lv: level });
  }

  /** The positions that a board has, each with the template that stands there. */
  static getBoardPlaces(boardId: number): { pos: number; tid: number }[] {
    const row = this.tactic.get(boardId);
    return BOARD_POSITIONS.map((pos) => ({ pos, tid: toNumber(row?.[`num${pos}`]) })).filter(
      ({ tid }) => tid > 0,
    );
  }

  /** What recycling returns of the materials that went into a beast, by rising item id. */
  static getRefund(level: number, exp: number): ItemPair[] {
    const portion = this.getInitNumber('lvExp') || 1;
    const spent = this.level.entries.flatMap(([key, row]) => {
      if (Number(key) > level + 1) return [];
      const gathered = Number(key) > level ? exp : toNumber(row.exp);
      return toPairList(row.reqnum).map(({ k, v }) => ({ k, v: accDiv(accMul(v, gathered), portion) }));
    });
    const share = level > 0 ? this.getInitNumber('recycle') : 0;
    return getXPairs(sumListItem(spent), share).sort((one, other) => one.k - other.k);
  }
}
