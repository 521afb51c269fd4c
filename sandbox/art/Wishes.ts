import { shapeOf } from './icons';
import type { ToneName } from './palette';
import type { PictureWish } from './pictures';
import { seeded } from './random';

/** A wish for many pictures: of a list, each takes the entry that the number in its name counts to. */
export interface SeriesWish extends Omit<PictureWish, 'icon' | 'tone' | 'text' | 'place'> {
  icon?: string | readonly string[];
  tone?: ToneName | readonly ToneName[];
  text?: string | readonly string[];
  place?: PictureWish['place'] | readonly NonNullable<PictureWish['place']>[];
}

/** What a module says of a name, or of all names that fit a pattern; a function gets what each `*` stands for. */
export type PictureRule = SeriesWish | ((...parts: string[]) => SeriesWish | undefined);

/** What the modules say of their pictures, by name and by pattern. */
export class Wishes {
  /** The one that spells out most comes first. */
  readonly #patterns: [RegExp, PictureRule][];

  constructor(private readonly rules: Readonly<Record<string, PictureRule>>) {
    const spelt = (pattern: string) => pattern.replaceAll('*', '').length;
    this.#patterns = Object.entries(rules)
      .filter(([name]) => name.includes('*'))
      .sort(([one], [other]) => spelt(other) - spelt(one))
      .map(([name, rule]) => [new RegExp(`^${name.replaceAll('*', '(.*?)')}$`), rule]);
  }

  /** What is said of the name itself lies over what its pattern says. */
  of(name: string): PictureWish {
    const own = Object.hasOwn(this.rules, name) ? applied(this.rules[name], [], name) : undefined;
    for (const [pattern, rule] of this.#patterns) {
      const parts = pattern.exec(name)?.slice(1);
      const wish = parts && applied(rule, parts, parts.join('_'));
      if (wish) return { ...wish, ...own };
    }
    return own ?? {};
  }
}

/** Throws for the first icon that doesn't exist. What a function answers is checked when it is drawn. */
export function checkIcons(rules: Readonly<Record<string, PictureRule>> = {}, file = ''): void {
  for (const [name, rule] of Object.entries(rules)) {
    try {
      if (typeof rule !== 'function') [rule.icon ?? []].flat().forEach(shapeOf);
    } catch (error) {
      throw new Error(`${name} in ${file}: ${error instanceof Error ? error.message : error}`);
    }
  }
}

function applied(rule: PictureRule | undefined, parts: string[], counted: string): PictureWish | undefined {
  const series = typeof rule === 'function' ? rule(...parts) : rule;
  if (!series) return undefined;
  const number = Number(/\d+/.exec(counted)?.[0] ?? Math.ceil(seeded(counted)() * 1000));
  const entry = <Value extends string>(value: Value | readonly Value[]) =>
    typeof value === 'string' ? value : value.at((number - 1) % value.length);
  const { icon, tone, text, place, ...rest } = series;
  return {
    ...rest,
    ...(icon && { icon: entry(icon) }),
    ...(tone && { tone: entry(tone) }),
    ...(text && { text: entry(text) }),
    ...(place && { place: entry(place) }),
  };
}
