/*
 * Gives the sandbox the settings, pieces, texts and pictures of a game played with pieces that can
 * be turned. Each row of midsummer_games comes from piece, which derives four turned positions and
 * three picture names from one list of sides. The wildcard entry under pictures matches those
 * names, so the name format and that pattern must change together.
 */
import { initTable, numbered } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';

/** A piece by the sides that it opens to before it is turned. */
function piece(type: number, typeweight: number, sides: readonly number[]) {
  // A turn moves each side on by one, and 4 wraps round to 1: sides 1,2 give 1,2 then 2,3 then 3,4
  // then 4,1. The result isn't sorted.
  const turned = (turns: number) => sides.map((side) => ((side + turns - 1) % 4) + 1).join(',');
  // Sides 1,3 in light w give sxxs_img_yx13_w_png, from which the wildcard reads 13 as text and w
  // as light.
  const picture = (light: string) => `sxxs_img_yx${sides.join('')}_${light}_png`;
  return {
    type,
    typeweight,
    rotation1: turned(0),
    rotation2: turned(1),
    rotation3: turned(2),
    rotation4: turned(3),
    picturename: picture('w'),
    yellowname: picture('y'),
    redname: picture('r'),
  };
}

/** The line game of midsummer. */
export default defineSandbox({
  tables: {
    midsummer_init: initTable({ gameTime: 60, fireworksPoints: 20, leadIntegration: 2 }),
    midsummer_games: numbered([
      piece(1, 3200, [1, 3]),
      piece(2, 3800, [1, 2]),
      piece(3, 2400, [1, 2, 3]),
      piece(4, 600, [1, 2, 3, 4]),
    ]),
  },
  texts: {
    14408: '剩余次数：<font color="0xee9a82">{0}</font>',
    14409: '剩余次数：<font color="0x4fdd67">{0}</font>',
    14421: '游戏次数已用完',
    14468: '得分：{0}',
  },
  pictures: {
    sxxs_img_bg3_jpg: { kind: 'backdrop', place: 'town', tone: 'cyan', size: [720, 912] },
    sxxs_img_bg4_jpg: { kind: 'backdrop', place: 'night', size: [720, 912] },
    sxxs_img_game_png: { kind: 'hero', icon: 'firework-rocket', tone: 'red' },
    sxxs_img_huozhong_png: { icon: 'flame', tone: 'gold' },
    sxxs_img_hj_png: { icon: 'firework-rocket', tone: 'red' },
    'sxxs_img_yx*_*_png': (text, light) => ({
      kind: 'fuse',
      text,
      ...(light !== 'w' && { tone: light === 'y' ? 'gold' : 'red' }),
    }),
    sxxs_mc_yhfs: { motion: 'rising', size: [110, 300] },
    'sxxs_mc_yh*': { motion: 'burst', tone: ['red', 'gold', 'blue'], size: [380, 380] },
  },
});
