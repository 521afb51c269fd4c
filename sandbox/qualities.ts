import type { ToneName } from './art/palette';

/** How a quality looks: its tone in art, its frame, and its colour as text on paper and on ink. */
interface QualityLook {
  readonly tone: ToneName;
  readonly frame: string;
  readonly onPaper: string;
  readonly onInk: string;
}

const gray: QualityLook = { tone: 'gray', frame: 'com_img_wpkbai_png', onPaper: '626b67', onInk: 'd3dad6' };
const green: QualityLook = { tone: 'jade', frame: 'com_img_wpklv_png', onPaper: '35783f', onInk: '93dca0' };
const blue: QualityLook = { tone: 'blue', frame: 'com_img_wpklan_png', onPaper: '2a66a8', onInk: '93c5f8' };
const purple: QualityLook = {
  tone: 'purple',
  frame: 'com_img_wpkzi_png',
  onPaper: '7a3cb0',
  onInk: 'd0a5f3',
};
const orange: QualityLook = {
  tone: 'orange',
  frame: 'com_img_wpkchneg_png',
  onPaper: 'b8620d',
  onInk: 'f8b96e',
};
const red: QualityLook = {
  tone: 'red',
  frame: 'com_img_wpkhongse_png',
  onPaper: 'bd342d',
  onInk: 'f89186',
};
const gold: QualityLook = { tone: 'gold', frame: 'com_img_wpkjin_png', onPaper: '946800', onInk: 'fbe08a' };

/** The looks of the qualities from 1 to 18. */
const looks = [
  gray,
  green,
  green,
  ...[blue, purple, orange, red, gold].flatMap((look) => [look, look, look]),
];

export function lookOfQuality(quality: number): QualityLook {
  return looks[quality - 1] ?? gray;
}
