/** The font of everything that is read, with what phones have in its place. */
export const TEXT_FONT = '"Noto Sans CJK SC", "PingFang SC", "Microsoft YaHei", sans-serif';

/** The brush script of titles. */
export const TITLE_FONT = '"AR PL UKai CN", "Kaiti SC", "KaiTi", serif';

/** Short names for skins. */
export const fonts: Record<string, string> = { text: TEXT_FONT, title: TITLE_FONT };
