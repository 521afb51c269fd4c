import type { GameTables } from '@/framework/config/Table';
import { Modules } from '@/framework/module/Modules';

/** How much longer than the samples real texts are. */
const GROWTH = 0.6;
/** Words; a single character is mostly a unit, or stands for a digit. */
const WORDS = /\p{Script=Han}{2,}/gu;
/** Characters that code picks one by one. */
const PICKED = /[零一二三四五六七八九]{4}/;

/** Gives the game longer texts than the tables have. To be called before the client starts. */
export function lengthenTexts(): void {
  const modules = Modules.getInstance();
  const { initConfig } = modules;
  modules.initConfig = (tables) => initConfig.call(modules, longer(tables) as GameTables);
}

/** Each word goes on with its own beginning, so what is parsed keeps its form, and what is equal stays so. */
export function longer(value: unknown): unknown {
  if (typeof value === 'string') {
    if (PICKED.test(value)) return value;
    return value.replace(WORDS, (word) => word + word.repeat(2).slice(0, Math.round(word.length * GROWTH)));
  }
  if (Array.isArray(value)) return value.map(longer);
  if (typeof value !== 'object' || !value) return value;
  return Object.fromEntries(Object.entries(value).map(([key, inner]) => [key, longer(inner)]));
}
