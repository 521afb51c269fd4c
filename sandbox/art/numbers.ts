import { palette, type ToneName, toneOf } from './palette';
import { type Sheet, sheetOf } from './sheet';
import { text } from './svg';

const digits = [...'0123456789+-.,:/%×x()万亿级层阶分秒天'];
const height = 52;
/** Those of battles, where many stand together, are smaller, save those of the heaviest blows. */
const scaleOf = (name: string) => (name.startsWith('zd_') && !name.includes('yellow') ? 0.8 : 1);
const narrow = /[.,:()]/;

const faces: Partial<Record<ToneName, [string, string]>> = {
  red: ['#ff8a6b', '#4a1212'],
  jade: ['#9df0b6', '#123c2e'],
  blue: ['url(#blue)', palette.ink],
  gray: ['url(#gray)', palette.ink],
  paper: [palette.white, palette.ink],
};

/** Fonts whose names would be taken for other colours. */
const named: [RegExp, ToneName][] = [
  [/baojs|Red/, 'red'],
  [/huix/, 'jade'],
  [/White/, 'paper'],
];

/** Big digits for damage, powers and scores; the name speaks of their colour ("zd_fonts_yellow_fnt"). A wished text brings its own characters. */
export function numberFont(name: string, wished?: string): Sheet {
  const tone = named.find(([part]) => part.test(name))?.[1] ?? toneOf(name) ?? 'gold';
  const [fill, outline] = faces[tone] ?? ['url(#gold)', palette.brown];
  const scale = scaleOf(name);
  const size = 40 * scale;
  const characters = wished ? [...new Set(wished)] : digits;
  const cells = characters.map((character) => {
    const wide = character.charCodeAt(0) > 0x2e80;
    const width = Math.round(scale * (wide ? 46 : narrow.test(character) ? 18 : character === '%' ? 42 : 29));
    return {
      name: character,
      width,
      height: Math.round(height * scale),
      draw: () =>
        text(width / 2, 41 * scale, character, {
          size: wide ? size * 0.94 : size,
          fill,
          outline,
          outlineWidth: 6,
          bold: true,
        }),
    };
  });
  return sheetOf(cells);
}
