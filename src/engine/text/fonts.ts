/** The font of everything that is read, with what phones have in its place. */
export const TEXT_FONT = '"Noto Sans CJK SC", "PingFang SC", "Microsoft YaHei", sans-serif';

/** The marks of that font under a name of their own: the brush script has its commas at half height. */
const MARKS = 'Title marks';
if (typeof FontFace !== 'undefined') {
  const marks = new FontFace(MARKS, 'local("Noto Sans CJK SC"), local("NotoSansCJKsc-Regular")', {
    unicodeRange: 'U+3001-3002, U+FF01, U+FF0C, U+FF1A-FF1B, U+FF1F',
  });
  // Where it is missing, there is another brush script, whose marks stand where they should.
  marks.load().then(
    () => document.fonts.add(marks),
    () => undefined,
  );
}

/** The brush script of titles. */
export const TITLE_FONT = `"${MARKS}", "AR PL UKai CN", "Kaiti SC", "KaiTi", serif`;

/** Short names for skins. */
export const fonts: Record<string, string> = { text: TEXT_FONT, title: TITLE_FONT };
