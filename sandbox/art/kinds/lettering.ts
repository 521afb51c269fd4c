import type { Kind, Sketch } from '../Kind';
import { palette, toneOf } from '../palette';
import { guessText } from '../reading';
import { brush, text } from '../svg';
import { band } from './surfaces';

/** Words that come as pictures. */

const spaced = 4;

/** A title of two or three signs stands wide. */
const titleSpacing = (label: string) => ([...label].length > 4 ? spaced : 26 - [...label].length * 4);

const textSize =
  (size: number, margin: number, spacing = (_label: string) => spaced) =>
  (label: string, name: string) => {
    const signs = [...(label || guessText(name))];
    return [signs.length * (size + spacing(signs.join(''))) + margin, Math.round(size * 1.4)] as const;
  };

/** The brush title of a screen. */
function title({ name, width, height, text: given }: Sketch): string {
  const label = given || guessText(name);
  const spacing = titleSpacing(label);
  const size = Math.min(height / 1.4, (width - 12) / [...label].length - spacing);
  return brush(width / 2, height * 0.74, label, {
    size,
    fill: palette.goldLight,
    outline: palette.ink,
    outlineWidth: size / 9,
    spacing,
  });
}

const inks: Record<string, readonly [string, string]> = {
  gold: ['url(#gold)', palette.brown],
  red: ['url(#red)', palette.cream],
  gray: ['url(#gray)', palette.ink],
  jade: ['url(#jade)', palette.ink],
  blue: ['url(#blue)', palette.ink],
};

/** A word that bursts on the screen: a win, a critical hit, a level gained. */
function word({ name, width, height, text: given, tone }: Sketch): string {
  const label = given || guessText(name);
  const size = Math.min(height / 1.4, (width - 20) / [...label].length - spaced);
  const [fill, outline] = inks[tone ?? toneOf(name) ?? 'gold'] ?? inks.gold!;
  const at = [width / 2, height * 0.75] as const;
  return `<g filter="url(#drop)">${brush(...at, label, { size, fill: outline, outline, outlineWidth: size / 5, spacing: spaced })}</g>${brush(...at, label, { size, fill, outline: palette.cream, outlineWidth: size / 26, spacing: spaced })}`;
}

/** A few plain words on a tab or a tag. */
function caption({ name, width, height, tone, text: given }: Sketch): string {
  const label = given || guessText(name);
  const size = Math.min(height / 1.4, (width - 8) / [...label].length - spaced);
  const lit = /1$|xz$/.test(name);
  // In ink it is written on paper.
  if (tone === 'ink')
    return text(width / 2, height * 0.72, label, { size, fill: palette.brown, bold: true, spacing: spaced });
  return text(width / 2, height * 0.72, label, {
    size,
    fill: lit ? palette.goldLight : palette.cream,
    outline: palette.ink,
    outlineWidth: size / 7,
    bold: lit,
    spacing: spaced,
  });
}

/** One big number: a countdown, a digit of a code. */
function numeral(sketch: Sketch): string {
  const { name, width, height } = sketch;
  const label = sketch.text || (/(\d)$/.exec(name)?.[1] ?? '0');
  const size = height * 0.8;
  return text(width / 2, height * 0.8, label, {
    size,
    fill: 'url(#gold)',
    outline: palette.brown,
    outlineWidth: size / 8,
    bold: true,
  });
}

/** The name of what has been achieved, between the words that say so and that its reward waits. */
function feat(sketch: Sketch): string {
  const { width, height } = sketch;
  const note = (y: number, words: string) =>
    text(width / 2, y, words, { size: 24, fill: palette.cream, spacing: spaced });
  const name = title({ ...sketch, height: 76 });
  return `${band({ ...sketch, tone: 'ink' })}${note(44, '成就达成')}<g transform="translate(0 50)">${name}</g>${note(height - 28, '奖励在仙岛成就阁')}`;
}

export const lettering = {
  title: {
    size: textSize(44, 12, titleSpacing),
    needs: 'text',
    draw: title,
    samples: ['jjc_fonts_title_png', 'com_fonts_czlb_png'],
  },
  word: {
    size: textSize(66, 24),
    needs: 'text',
    draw: word,
    samples: ['com_fonts_sl_png', 'com_fonts_sb_png', 'com_fonts_sjcg_png', 'zd_fonts_baoj_png'],
  },
  caption: {
    size: textSize(26, 10),
    needs: 'text',
    draw: caption,
    samples: ['zm_fonts_dz_png', 'zm_fonts_dz1_png'],
  },
  numeral: {
    size: [70, 90],
    draw: numeral,
    samples: ['wnyd_fonts_sz3_png', 'wnyd_fonts_sz2_png', 'wnyd_fonts_sz1_png'],
  },
  feat: { size: [560, 176], needs: 'text', draw: feat, samples: ['x_feat_png'] },
} satisfies Record<string, Kind>;
