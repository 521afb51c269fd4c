import type { Sketch } from './Kind';
import { pick, seeded } from './random';

/** Signs of this world by the letter that its reading starts with; names of pictures are made of such letters. */
const signs: Record<string, string> = {
  a: '安岸',
  b: '宝碧冰',
  c: '春长苍',
  d: '丹道洞',
  e: '峨',
  f: '符风法',
  g: '古光功',
  h: '花鹤海',
  i: '一',
  j: '剑金镜',
  k: '空开坤',
  l: '灵莲龙',
  m: '梦明墨',
  n: '年念宁',
  o: '鸥',
  p: '瓶蓬',
  q: '琴青奇',
  r: '日瑞若',
  s: '山神石',
  t: '天塔太',
  u: '梧',
  v: '云',
  w: '武雾万',
  x: '仙心星',
  y: '玉云月',
  z: '真紫珠',
};

/** Stands for a text that no module has given: signs that the letters of the name may read. */
export function guessText(name: string): string {
  const last =
    name
      .replace(/_?\d+$/, '')
      .split('_')
      .at(-1) ?? '';
  const letters = [...last.toLowerCase().replace(/[^a-z]/g, '')].slice(0, 4);
  return letters.map((letter) => pick(seeded(name + letter), [...(signs[letter] ?? '仙')])).join('') || '仙';
}

/** The one sign that a badge or an icon shows. */
export function glyphOf({ name, text }: Pick<Sketch, 'name' | 'text'>): string {
  return [...(text || guessText(name))][0] ?? '仙';
}
