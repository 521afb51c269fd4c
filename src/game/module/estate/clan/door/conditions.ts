/** The keys of `clan_task_condition`. The one-key choice takes conditions in this order. */
export const ClanTaskConType = { Lv: 1, Quality: 2, Type: 3, Attr: 4 } as const;

/** So many (`a`) disciples of a level, quality or type (`b`); or an attribute (`a`) that adds up to an amount (`b`). */
export interface Condition {
  type: number;
  a: number;
  b: number;
}

/** What conditions ask of a disciple. */
export interface Member {
  readonly tid: number;
  readonly lv: number;
  readonly quality: number;
  readonly type: number;
  getAttrById(attrId: number): number;
}

const { Lv, Quality, Type, Attr } = ClanTaskConType;

/** Reads "1:2,4;4:901,600". */
export function readConditions(text: string | undefined): Condition[] {
  const entries = (text ?? '').split(';').filter(Boolean);
  return entries.map((entry) => {
    const [type = 0, a = 0, b = 0] = entry.split(/[:,]/).map(Number);
    return { type, a, b };
  });
}

/** Whether a condition counts heads. */
export function isCount({ type }: Condition): boolean {
  return type === Lv || type === Quality || type === Type;
}

export function qualifies(member: Member, { type, b }: Condition): boolean {
  if (type === Type) return member.type === b;
  return (type === Lv ? member.lv : member.quality) >= b;
}

/** How far a group meets a condition. One of an unknown type asks for nothing. */
export function progressOf(condition: Condition, group: readonly Member[]): [have: number, need: number] {
  const { type, a, b } = condition;
  if (type === Attr) return [group.reduce((sum, member) => sum + member.getAttrById(a), 0), b];
  return isCount(condition) ? [group.filter((member) => qualifies(member, condition)).length, a] : [0, 0];
}

/** What a group lacks for a condition. */
export function lackOf(condition: Condition, group: readonly Member[]): number {
  const [have, need] = progressOf(condition, group);
  return Math.max(0, need - have);
}

export function meetsAll(conditions: readonly Condition[], group: readonly Member[]): boolean {
  return conditions.every((condition) => !lackOf(condition, group));
}

/** The order in which disciples are preferred. */
export function bestFirst(a: Member, b: Member): number {
  return b.quality - a.quality || b.tid - a.tid;
}
