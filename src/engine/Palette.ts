const colors = {
  // Text on paper
  text: 0x38332e,
  /** Headings, amounts that stand out, and the words on a gold button. */
  brown: 0x833f03,
  /** Side notes. */
  note: 0x6b5a44,
  /** What is out of reach or not yet there. */
  faint: 0x8a7a63,
  /** Enough, gained, done. */
  enough: 0x4c773a,
  /** Too few, lost, locked. */
  short: 0xbf4949,
  link: 0x2f7766,

  // Text on ink
  cream: 0xfef4cd,
  title: 0xfbe9b0,
  noteOnInk: 0xa9c3bd,
  enoughOnInk: 0x4fdd67,
  shortOnInk: 0xee9a82,
  /** A time that runs, over a picture. */
  lime: 0xb9f967,

  // Grounds, lines and outlines
  white: 0xffffff,
  black: 0x000000,
  ink: 0x1d2b2f,
  inkLight: 0x33474a,
  inkSoft: 0x22363a,
  inkDark: 0x17262a,
  night: 0x0f191c,
  mist: 0xdfe7da,
  /** Behind a face: white hair stands out from it too. */
  portrait: 0xb4cbc2,
  paper: 0xf5ecd6,
  paperLight: 0xfffaf0,
  paperDark: 0xe3d2ac,
  /** The border of what lies on paper. */
  bronze: 0x8a6a3a,
  bronzeLight: 0xc9b386,
  bronzeDark: 0x795c2b,
  gold: 0xe2b04a,
  goldDeep: 0xcf9233,
  goldDark: 0xa9711f,
  jade: 0x3f8f7b,
  jadeBright: 0x55a98f,
  jadeLight: 0x8fd0b6,
  jadeDark: 0x1f5a4f,
  red: 0xa53d2b,
  redDeep: 0x842e25,
  redDark: 0x52140c,
  grey: 0x8f8a7d,
  greyDark: 0x6b665b,
};

/**
 * The colours of the game by name: `Palette.text` in code, `color="text"` in a skin. A colour that only one feature
 * has, such as that of a festival, stays a number where it is used.
 */
export const Palette: Readonly<typeof colors> = colors;
