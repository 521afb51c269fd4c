/*
 * Holds the settings, catchable things, texts and pictures of a game in which a swinging basket is
 * let down to catch moons, a rabbit and stones. The rows of `zhongqiu_game` name their pictures
 * and effects by id, and the wildcard entries in `pictures` answer to those names. The scores in
 * `integral` are repeated in text 14494, so they must change together.
 */
import { initTable, numbered } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';

/**
 * Everything but the place follows from `id` and `size`: size 76 gives anchors of 38, the centre,
 * and a radius of 26.6, well inside the picture.
 */
const moon = (id: number, name: string, size: number, coordinate: string) => ({
  id,
  name,
  coordinate,
  anchorx: size / 2,
  anchory: size / 2,
  width: size,
  height: size,
  radius: size * 0.35,
  effectname: `ymzq_mc_yl${id}`,
  picturename: `ymzq_img_yl${id}_png`,
});

/**
 * In the order of the ids 1 to 4 above.
 */
const looks = {
  icon: ['moon', 'full-moon', 'rabbit', 'stone-sphere'],
  tone: ['cyan', 'gold', 'pink', 'gray'],
} as const;

/** The basket game of mid-autumn. */
export default defineSandbox({
  tables: {
    zhongqiu_init: initTable({
      gameTime: 45,
      swingSpeed: 60,
      swingRange: '30:150',
      descendingSpeed: 600,
      recoverySpeed1: 900,
      highestIntegral: 300,
      basketParam: '50,55,24',
    }),
    zhongqiu_game: numbered([
      {
        ...moon(1, '弯月', 76, '70,340;570,330;200,450;440,440;60,520;580,500;320,540'),
        generate: 5,
        recoveryspeed2: 600,
        integral: 10,
      },
      {
        ...moon(2, '满月', 116, '130,640;510,630;250,700;400,690'),
        generate: 3,
        recoveryspeed2: 320,
        integral: 40,
      },
      { ...moon(3, '玉兔', 64, '50,745;590,745;325,760'), generate: 2, recoveryspeed2: 800, integral: 70 },
      {
        ...moon(4, '顽石', 84, '160,350;480,350;320,420;180,545;465,535'),
        generate: 2,
        recoveryspeed2: 160,
        integral: 1,
      },
    ]),
  },
  texts: {
    14493: '灵猴捞月',
    14494:
      '竹篮来回摆动，看准时机放下，每次可捞起一件。弯月 10 分，满月 40 分，玉兔 70 分；顽石又重又不值钱。时间结束后按得分发放奖励。',
    14495: '剩余次数：<font color="0xee9a82">{0}</font>',
    14496: '剩余次数：<font color="0x4fdd67">{0}</font>',
    14497: '开始捞月',
    14504: '得分：{0}',
    14505: '剩余 {0} 秒',
    14506: '放下竹篮',
    14508: '捞月次数已用完',
    14510: '捞到{0}，得 {1} 分',
    14511: '竹篮打水一场空',
  },
  pictures: {
    ymzq_img_game_png: { kind: 'hero', icon: 'monkey', tone: 'amber' },
    ymzq_img_gamebg_jpg: { kind: 'backdrop', place: 'cave', tone: 'blue', size: [672, 810] },
    ymzq_img_lanzi_png: { icon: 'basket', tone: 'amber' },
    ymzq_mc_lz: { motion: 'halo', size: [130, 130] },
    lc_linghou: { icon: 'monkey', tone: 'amber' },
    'ymzq_img_yl*_png': { kind: 'item', ...looks },
    'ymzq_mc_yl*': (id) => {
      // Repeats the sizes passed to `moon`, by id; an unknown id gets 76.
      const size = [76, 116, 64, 84][Number(id) - 1] ?? 76;
      // The effect is 12 larger than its picture: id 2 gives 128 by 128.
      return { motion: 'bob', ...looks, size: [size + 12, size + 12] };
    },
  },
});
