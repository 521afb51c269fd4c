/*
 * Holds the data of a tower contest: the exported settings, floor names and point rewards, and the
 * tables, texts and pictures built from them. The tables are derived from the same constants that
 * other modules can import, so a change to a constant reaches both. The daily and the weekly rank
 * rewards come from one function, which is called with a different factor for each.
 */
import { entries } from '@sandbox/art/look';
import { initTable, numbered } from '@sandbox/growth';
import type { SandboxModule } from '@sandbox/module';

/**
 * The same object fills climb_init, so code that imports a value and code that reads the table see
 * the same number.
 */
export const settings = {
  lvLimit: 20,
  serverDate: 2,
  advTime: 5,
  openTime: '00:00;24:00',
  openDayCN: '每日',
  rewardTime: '7|22:00:00',
  rankNumber: 10,
  weekRankNumber: 20,
  modelSize: 1,
  topTitle: 69103,
  awaitTime: 30,
  dropReward: '1009:1;1205:2;1303:20',
  dropTime: 5,
};

/**
 * The order counts: the index gives the number in the map's name, and the last entry gets the text
 * of the tower's top. The tones of the map pictures are a list of five too, so a new floor wants a
 * new tone beside it.
 */
export const floors = ['青霄', '碧霄', '丹霄', '紫霄', '神霄'];

/** The points that each reward takes, and what it is. */
export const goals = [
  [20, '1003:3;1301:10'],
  [60, '1007:1;1203:3;1302:10'],
  [120, '1008:2;1204:3'],
  [240, '1009:1;1205:2;1303:10;1007:2;1003:5'],
] as const;

/**
 * The factor multiplies amounts, not ranks. The first place gets 1009:1;1204:5;1301:60 for a
 * factor of 1 and 1009:3;1204:15;1301:180 for 3. From the fourth place on, 1008 takes the place of
 * 1009, and the last band still gets 1204:1;1301:20.
 */
const places = (times: number) =>
  numbered(
    ['1,1', '2,2', '3,3', '4,10', '11,50'].map((rank, index) => ({
      rank,
      reward: `${index < 3 ? 1009 : 1008}:${times};1204:${(5 - index) * times};1301:${(6 - index) * 10 * times}`,
    })),
  );

/** The tables, texts and pictures of the tower. */
export const climbContent: Pick<SandboxModule, 'tables' | 'texts' | 'titles' | 'pictures'> = {
  tables: {
    climb_init: initTable(settings),
    climb_tower: numbered(
      floors.map((name, index) => ({
        name: `${name}天`,
        map: `qxzb_map_${index + 1}_jpg`,
        desc:
          index < floors.length - 1
            ? '击败一名对手，即可登上一层；气血徐徐恢复'
            : '已至塔顶，开启宝箱，守住魁首之位',
      })),
    ),
    climb_reward: numbered(goals.map(([point, reward]) => ({ point, reward }))),
    climb_rankreward: places(1),
    climb_weekrankaward: places(3),
  },
  texts: {
    10417: '虚位以待',
    10700: '刚刚离塔，请稍后再入',
    10701: '周榜奖励于每周日{0}点送到信箱',
    10702: '取消',
    10703: '攻击',
    10704: '神秘身影',
    10717: '对方正在战斗中',
    10722: '我的名次：{0}',
    10723: '我的积分：<font color="0x833f03">{0}</font>',
    10724: '排名',
    10725: '道友',
    10726: '积分',
    10727: '奖励预览',
    10728: '奖励',
    10729: '名次',
    10730: '第{0}名',
    10731: '日榜奖励在闭塔后送到信箱',
    10732: '积分奖励',
    10733: '积分',
    10735: '塔顶宝箱',
    10736: '开启宝箱可以获得',
    10737: '领取',
    10738: '{0} 积分',
    10739: '查看',
    10740: '开启',
    10741: '开启中 {0} 秒',
    10742: '离塔',
    10744: '离塔后须等候{0}秒才能再入，是否离开？',
    10745: '那身影原是{0}！积分 +{1}，登临第{2}层',
    10746: '不敌{0}，积分 +{1}，现居第{2}层',
    10747: '击退来袭的{0}，积分 +{1}，现居第{2}层',
    10748: '遭{0}来袭，不敌，积分 +{1}，现居第{2}层',
    10749: '积分 <font color="0x4c773a">{0}</font>{1}',
    10750: '当前积分 {0}',
    10756: '积分 <font color="0xbf4949">{0}</font>{1}',
  },
  titles: { qxzb_fonts_title_png: '九霄之巅' },
  pictures: {
    ...entries(
      {
        hd_btn_qxzb_png: ['九霄之巅', 'pagoda cyan'],
        qxzb_btn_ph_png: ['日榜', 'podium gold'],
      },
      { kind: 'badge' },
    ),
    'qxzb_map_*_jpg': {
      kind: 'skyTerrace',
      tone: ['cyan', 'jade', 'rose', 'purple', 'gold'],
    },
    qxzb_img_bx_png: { kind: 'beast', icon: 'locked-chest', tone: 'gold' },
    qxzb_img_bx2_png: { kind: 'beast', icon: 'open-treasure-chest', tone: 'gray' },
    qxzb_mc_kbx: { motion: 'halo', tone: 'gold', size: [200, 219] },
  },
};
