/*
 * Gives the sandbox the settings, distance bands, texts and pictures of a running game with
 * hurdles. The bands end at 500 like maxDistance, and from the first to the last refresh grows
 * from 8 to 14 and num3 from 0 to 3. The holiday around it is in prairieStyle.ts, whose last
 * mileage reward also stands at 500, so these ends belong together.
 */
import { initTable, numbered } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';

/**
 * Three pictures share this look, so that the runner stays alike in the hero, the figure and the
 * spinning motion.
 */
const figure = { icon: 'running-ninja', tone: 'orange' } as const;

/** The runner game of the prairie. */
export default defineSandbox({
  tables: {
    solstice_init: initTable({
      defaultHp: 100,
      reduceHp: 25,
      mileageRatio: '40:1',
      maxDistance: 500,
      jumpDistance: 8,
      jumpHeight: 4.6,
      refreshDistance: 22,
      type: '1:1;2:2;3:3',
      hurdleDistance: 1,
      refreshRange: '11,18',
    }),
    solstice_map: numbered([
      { mileage: '0-100', refresh: 8, num1: 4, num2: 1, num3: 0 },
      { mileage: '101-220', refresh: 10, num1: 4, num2: 3, num3: 0 },
      { mileage: '221-360', refresh: 12, num1: 3, num2: 3, num3: 2 },
      { mileage: '361-500', refresh: 14, num1: 2, num2: 3, num3: 3 },
    ]),
  },
  texts: {
    14406: '草原跨栏',
    14407:
      '点击“跳跃”按钮，越过迎面而来的围栏。撞上围栏会损失血量，越往后跑得越快。血量耗尽或抵达终点时，按跑过的里程发放奖励。',
    14410: '开始奔跑',
    14422: '{0}米',
  },
  pictures: {
    cyfq_img_game_png: { kind: 'hero', ...figure },
    cyfq_img_gamebg_jpg: { kind: 'scene', place: 'day', size: [672, 560] },
    cyfq_img_caodi_png: { kind: 'ground', place: 'day', size: [672, 180] },
    cyfq_img_wl_png: { icon: 'wooden-fence', tone: 'bronze', size: [76, 76] },
    cyfq_img_qizi_png: { icon: 'flying-flag', tone: 'red' },
    lt_maoernv: figure,
    cyfq_mc_ltty: { motion: 'spin', ...figure, size: [148, 148] },
    cyfq_mc_zltx: { motion: 'burst', size: [140, 140] },
  },
});
