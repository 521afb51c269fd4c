import { palette } from '../palette';

/** The colours of a robe and what is worn with it. */
export interface Outfit {
  robe: string;
  /** The skirt or long shirt under the open robe. */
  under: string;
  /** Collar, cuffs and hem. */
  trim: string;
  sash: string;
  /** Embroidery along the hem. */
  thread: string;
  /** A light shawl over the arms of women, a sleeveless coat over the robe of men. */
  over?: string;
}

/** What women wear at first. In fights and on maps, where all wear their first robe, it tells them from men. */
export const firstDress: Outfit = {
  robe: '#ecc9be',
  under: palette.white,
  trim: palette.jade,
  sash: palette.jadeDark,
  thread: palette.jade,
};

export const outfits: readonly Outfit[] = [
  {
    robe: palette.cloth,
    under: palette.jade,
    trim: palette.jade,
    sash: palette.gold,
    thread: palette.jadeLight,
  },
  {
    robe: '#8fb9ae',
    under: palette.cloth,
    trim: palette.jadeDark,
    sash: palette.cloth,
    thread: palette.cream,
  },
  {
    robe: '#e8c4bb',
    under: palette.white,
    trim: palette.red,
    sash: palette.redDark,
    thread: palette.red,
    over: '#f6e3d8',
  },
  {
    robe: palette.inkSoft,
    under: palette.paperDark,
    trim: palette.gold,
    sash: palette.red,
    thread: palette.gold,
    over: '#22353a',
  },
  {
    robe: '#b9cbe2',
    under: palette.white,
    trim: '#3d628f',
    sash: '#28507e',
    thread: '#3d628f',
    over: '#e3ecf5',
  },
  {
    robe: '#cdbce0',
    under: palette.white,
    trim: '#6f4a9a',
    sash: '#56317c',
    thread: '#8b63b8',
    over: '#efe7f6',
  },
  {
    robe: palette.red,
    under: palette.cream,
    trim: palette.gold,
    sash: palette.goldDark,
    thread: palette.gold,
  },
  {
    robe: palette.white,
    under: palette.goldLight,
    trim: palette.gold,
    sash: palette.red,
    thread: palette.gold,
    over: '#fbe9b0',
  },
];
