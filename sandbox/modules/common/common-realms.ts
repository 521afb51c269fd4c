import { initTable } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';

/** The realms of the mortal world, then those of the immortals; each has ten levels. */
const realms = [
  ...['炼气', '筑基', '结丹', '元婴', '化神', '炼虚', '合体', '大乘', '渡劫'],
  ...['真仙', '金仙', '太乙', '大罗', '道祖'],
];
const bodies = ['铜皮', '铁骨', '银髓', '金身', '玉魄', '琉璃', '不灭'];
const steps = [...'一二三四五六七八九十'];

/** The realm and the step in it, as texts name a level. */
export const realmAt = (level: number) =>
  `${realms[Math.floor((level - 1) / steps.length)]}${steps[(level - 1) % steps.length]}重`;

/** A row a level: the names are those of the realm and of the step in it. */
function ladder<Row>(
  names: readonly string[],
  unit: string,
  row: (level: number, name: string, step: string) => Row,
) {
  const rows = names.flatMap((name) => steps.map((step) => [name, `${step}${unit}`] as const));
  return Object.fromEntries(rows.map(([name, step], index) => [index + 1, row(index + 1, name, step)]));
}

/** From this level on cultivation runs by itself. Before, each cycle is begun by hand and lasts twice as long. */
export const AUTO_LEVEL = 3;
/** The seconds of a cycle that runs by itself. */
export const IDLE_CYCLE = 5;

/** The experience that a level takes, ever more of it. */
const experience = (level: number) =>
  level < AUTO_LEVEL ? 40 + 40 * level : Math.round(40 * 1.12 ** level) * 10;

/** How many times as much the last level of a realm takes, which leads to the next. */
const LAST_STEP = 2;

/**
 * How many cycles of cultivation a level takes: more than a minute at first, so that who comes home finds one level or
 * two, and from level 63 on a third of a night, since that is what a night away brings. They grow more slowly than the
 * experience, so that each level's cycles bring more than those of the one before.
 */
const cycles = (level: number) => (level < AUTO_LEVEL ? 2 : Math.min(1920, 15 * 1.085 ** (level - 3)));

/** The names and costs of all realm levels. */
export default defineSandbox({
  tables: {
    cultivation_init: initTable({
      baseTime: 60,
      autoExp: AUTO_LEVEL,
      boundaryOpen: 10,
      bodyOpen: 10,
      lost: 0.5,
    }),
    cultivation_boundary: ladder(realms, '重', (level, boundaryrank, boundarylv) => ({
      level,
      boundaryrank,
      boundarylv,
      reqexp: experience(level) * (level % steps.length ? 1 : LAST_STEP),
      reqitem: 1009,
      minexp: Math.round((experience(level) / cycles(level)) * (2 / 3)),
      maxexp: Math.round((experience(level) / cycles(level)) * (4 / 3)),
    })),
    cultivation_body: ladder(bodies, '层', (id, bodyrank, bodylv) => ({
      id,
      bodyrank,
      bodylv,
      reqexp: Math.round(80 * 1.12 ** id) * 10,
    })),
  },
});
