/** The style of a fight against the trial's boss; the others are between two line-ups. */
export const BOSS_STYLE = 17;

/** The side of the player. */
export const LEFT = 1;

export interface BeastUnit {
  /** Its position, template and talent kind. */
  p: number;
  id: number;
  t: number;
  /** Its blood at the start, and when it is unhurt. */
  hp: number;
  thp: number;
}

/** A side and a position on it. */
export interface FieldPlace {
  s: number;
  p: number;
}

export interface BeastHit extends FieldPlace {
  /** The damage; whether it was critical, and whether it was dodged. */
  d?: number;
  c?: boolean;
  m?: boolean;
}

export interface BeastAction extends FieldPlace {
  dl?: readonly BeastHit[];
}

export interface BeastSide {
  /** Its initiative. */
  hv: number;
  us: readonly BeastUnit[];
}

/** A fight of beasts as the server tells it. */
export interface BeastReport {
  /** A row of the battle styles. */
  s: number;
  l: BeastSide;
  r: BeastSide;
  /** The rounds, numbered from 1. */
  rl: readonly ({ r: number; al?: readonly BeastAction[] } | null)[];
  log?: string;
}

/** Tells the console how each hit of a report wears down its target. */
export function checkRstIsRight({ l, r, rl }: BeastReport): void {
  const bloodOf = ({ us }: BeastSide) => new Map(us.map(({ p, hp }) => [p, hp]));
  const [left, right] = [bloodOf(l), bloodOf(r)];
  console.debug('扣血检测=============');
  for (const round of rl) {
    console.debug('回合：', round?.r);
    for (const action of round?.al ?? []) {
      for (const { s, p, d = 0, m } of action.dl ?? []) {
        if (d <= 0) continue;
        const side = s === LEFT ? left : right;
        const blood = (side.get(p) ?? 0) - d;
        side.set(p, blood);
        console.debug(
          '行动:',
          action.s,
          action.p,
          '目标：',
          s,
          p,
          '伤害:',
          d,
          '剩余血：',
          blood,
          '是否有闪避:',
          m,
        );
        if (blood <= 0) console.debug('死了', s, p);
      }
    }
  }
}
