/*
 * Describes the prairie holiday for sampleHoliday, using the usual tables, messages and lottery.
 * Its own part is the payout of the game: the miles run are looked up in MILES, whose rows also
 * fill solstice_gamereward. Further settings of that game stand in runnerGame.ts under the same
 * table name, solstice_init.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { holidayItems, ofTheRun } from './holidayTables';
import { sampleHoliday } from './sampleHoliday';
import { PLAYS, usualLottery, usualMessages, usualTables } from './usualHoliday';

const { ticket, coin } = holidayItems('PrairieStyle');
/**
 * The tables say solstice and the messages SLOSTICE. usualTables and usualMessages below get the
 * same two spellings, so neither can be changed here alone.
 */
const lottery = usualLottery('solstice', 'SLOSTICE', ticket);

/**
 * Rows must rise by mileage, because findLast takes the last one reached: 200 miles pay just the
 * row of 150, and fewer than 50 give an empty reward text.
 */
const MILES = [
  { mileage: 50, reward: `${coin}:10` },
  { mileage: 150, reward: `${coin}:30;1002:2` },
  { mileage: 300, reward: `${coin}:60;${ticket}:1;1002:5` },
  { mileage: 500, reward: `${coin}:100;${ticket}:3;1002:10;1302:3;1007:1` },
];

export default sampleHoliday({
  controller: 'PrairieStyle',
  id: ActivityIds.PrairieStyle,
  main: 'PrairieStyleMainView',
  tabs: [
    ['PrairieStyleLoginView', '签到', 'calendar'],
    ['PrairieStyleTaskView', '任务', 'scroll-unfurled'],
    ['PrairieStyleGiftView', '礼包', 'present'],
    ['PrairieStyleGameView', '跨栏', 'horseshoe'],
    ['PrairieStyleDrawView', '祈福', 'sparkles'],
  ],
  popups: ['PrairieStyleShopView', 'DuanWuTotalView', 'PrairieStyleRewardView'],
  init: ['solstice_init', { ...lottery.init, gameTimes: PLAYS }],
  usual: { ...usualTables('solstice'), ...lottery.usual },
  answers: {
    ...usualMessages('SLOSTICE', (miles) => MILES.findLast(({ mileage }) => mileage <= miles)?.reward ?? ''),
    ...lottery.answers,
  },
  tables: { solstice_gamereward: ofTheRun(MILES) },
  name: '草原风情',
  slogan: '风吹草低处',
  scene: { tone: 'green', place: 'day' },
  emblem: 'horse-head',
  art: {
    title: 'cyfq_fonts_title_png',
    background: 'cyfq_img_bg_jpg',
    banner: 'cyfq_img_banner_jpg',
    hero: ['cyfq_img_hero_png', 'war-tent paper'],
  },
  ticket: ['哈达', 'tied-scroll cyan'],
  coin: ['金马掌', 'horseshoe gold'],
  delicacy: ['炭烤羊腿', 'meat orange'],
  texts: {
    14411: '里程奖励',
    14418: '里程',
    14419: '奖励',
    14422: '{0}米',
    14426: '累计祈福 <font color="0x833f03">{0}</font> 次',
    14427: '第{0}天',
  },
});
