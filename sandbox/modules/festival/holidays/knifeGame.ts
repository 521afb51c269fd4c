/*
 * Holds the settings, target times, texts and pictures of a knife-throwing game. `qingming_shoot`
 * derives when each target goes from when it appears: one from 20 goes at 22, one from 22 at 23.
 * None outlasts the start of the next, and the last goes at 29, within the `matchTime` of 30. The
 * points in `posReward` are repeated in text 14067, so they must change together.
 */
import { initTable, numbered } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';

/**
 * Shared by the still knife and its spinning effect, so both look alike.
 */
const knife = { icon: 'plain-dagger', tone: 'gray' } as const;

/** The knife game of Qingming. */
export default defineSandbox({
  tables: {
    qingming_init: initTable({
      matchTime: 30,
      chargeTime: 1,
      stepTime: 0.5,
      gameParams: '0;90;0.4;400',
      maxGet: 60,
      posReward: '108:0;66:1;27:3;0:5',
    }),
    // The target stays for two seconds at first, and later for one.
    qingming_shoot: numbered(
      [0, 3, 6, 9, 12, 15, 18, 20, 22, 24, 26, 28].map((appertime) => ({
        appertime,
        disappeartime: appertime + (appertime < 22 ? 2 : 1),
      })),
    ),
  },
  texts: {
    14066: '眼疾手快',
    14067:
      '靶子时隐时现。按住屏幕瞄准，准星在手指上方，松手掷出飞刀；按得太久会自动出手。外环 1 分，中环 3 分，红心 5 分。',
    14068: '剩余次数：<font color="0xee9a82">{0}</font>',
    14069: '剩余次数：<font color="0x4fdd67">{0}</font>',
    14070: '开始射柳',
    14080: '射柳次数已用完',
    14082: '本局获得',
    14085: '脱靶了',
    14086: '命中外环 +{0}',
    14087: '命中中环 +{0}',
    14088: '正中红心 +{0}',
    14089: '活动即将结束，不够再玩一局',
  },
  pictures: {
    qmzy_img_game_png: { kind: 'hero', icon: 'archery-target', tone: 'jade' },
    qmzy_img_gamebg_jpg: { kind: 'scene', place: 'spring', size: [672, 900] },
    qmzy_img_bazi_png: { kind: 'butt' },
    qmzy_img_feidao_png: knife,
    qmzy_img_miaozhun_png: { kind: 'sight' },
    qmzy_img_suoding_png: { kind: 'sight', tone: 'green', size: [90, 90] },
    qmzy_mc_fdxz: { motion: 'spin', ...knife, size: [96, 96] },
    qmzy_mc_ydfdyw: { motion: 'burst', tone: 'red', size: [180, 180] },
  },
});
