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
  /** What is stitched along the hem and over the skirt; clouds along the hem unless told. */
  motif?: Motif;
  /** What lies on the shoulders: a cloud collar, wings of brocade, plumes, or plumes of light. */
  mantle?: 1 | 2 | 3 | 4;
  /** A shorter skirt over the long one, in this colour. */
  apron?: string;
  /** The style of the hair that is worn with it, black; else it follows the number as all else does. */
  crown?: number;
}

export type Motif = 'cloud' | 'petal' | 'wave' | 'bamboo' | 'star' | 'flame';

/** What women wear at first. In fights where all wear their first robe it tells them from men. */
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
    motif: 'wave',
    apron: '#5f9c92',
  },
  {
    robe: '#e8c4bb',
    under: palette.white,
    trim: palette.red,
    sash: palette.redDark,
    thread: palette.red,
    over: '#f6e3d8',
    motif: 'petal',
  },
  {
    robe: palette.inkSoft,
    under: palette.paperDark,
    trim: palette.gold,
    sash: palette.red,
    thread: palette.gold,
    over: '#22353a',
    motif: 'star',
    mantle: 2,
  },
  {
    robe: '#b9cbe2',
    under: palette.white,
    trim: '#3d628f',
    sash: '#28507e',
    thread: '#3d628f',
    over: '#e3ecf5',
    motif: 'star',
    mantle: 3,
  },
  {
    robe: '#cdbce0',
    under: palette.white,
    trim: '#6f4a9a',
    sash: '#56317c',
    thread: '#8b63b8',
    over: '#efe7f6',
    motif: 'cloud',
    mantle: 1,
    apron: '#9d80c4',
  },
  {
    robe: palette.red,
    under: palette.cream,
    trim: palette.gold,
    sash: palette.goldDark,
    thread: palette.gold,
    motif: 'flame',
    mantle: 1,
    apron: '#8f2a2c',
  },
  {
    robe: palette.white,
    under: palette.goldLight,
    trim: palette.gold,
    sash: palette.red,
    thread: palette.gold,
    over: '#fbe9b0',
    motif: 'flame',
    mantle: 4,
    crown: 8,
  },
  // What a sect gives to those who reach another realm: each is richer than the one before.
  {
    crown: 0,
    robe: '#dfeee6',
    under: palette.white,
    trim: '#2f7f74',
    sash: '#1f5a4f',
    thread: palette.goldLight,
    motif: 'bamboo',
    apron: '#7fb8a6',
  },
  {
    crown: 6,
    robe: '#f3ead2',
    under: '#b9d3e6',
    trim: '#2f5f8f',
    sash: palette.gold,
    thread: palette.goldLight,
    motif: 'wave',
    mantle: 1,
    apron: '#6f9cc4',
  },
  {
    crown: 6,
    robe: '#5a4a86',
    under: '#efe6fa',
    trim: palette.gold,
    sash: '#34265c',
    thread: palette.goldLight,
    motif: 'star',
    mantle: 2,
    apron: '#7d69b0',
  },
  {
    crown: 8,
    robe: '#1f4a5c',
    under: '#dff2f2',
    trim: '#9fe0e0',
    sash: '#123040',
    thread: palette.white,
    over: '#2f6f80',
    motif: 'wave',
    mantle: 3,
    apron: '#3a8494',
  },
  {
    crown: 8,
    robe: '#fbf4e4',
    under: '#a83a36',
    trim: '#c0392f',
    sash: palette.gold,
    thread: palette.goldLight,
    over: '#f0c468',
    motif: 'flame',
    mantle: 3,
    apron: '#c65a4a',
  },
  {
    crown: 8,
    robe: '#fffdf4',
    under: '#f7dc8c',
    trim: palette.gold,
    sash: '#c98a2a',
    thread: palette.white,
    over: '#cfe6f6',
    motif: 'star',
    mantle: 4,
    apron: '#f0cf78',
  },
];
