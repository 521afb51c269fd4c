/*
 * Answers the requests of the clan escort: the player improves a car, sends it on a run and
 * collects the award, and may stop the cars of four rivals. One `Escort` record carries this from
 * step to step: refreshing raises `q`, sending sets `end`, and rewarding resets both for the next
 * run. `beat` works on the same record and marks a loss on the way, which the reward then
 * subtracts. The cars of the rivals are not stored but computed from the clock, and just the count
 * of their stops is kept.
 */
import { entries } from '@sandbox/art/look';
import { initTable, levels, paying, REFUSED, range } from '@sandbox/growth';
import { type Change, defineSandbox, type Opening, type Player } from '@sandbox/module';
import { person } from '@sandbox/people';
import { midnight, timeLeft } from '@sandbox/timeLeft';
import { ItemIds } from '@/common/config/ItemIds';
import { getXPairs, sumListItem, toPairList } from '@/framework/helpers/rewards';
import { ClanEscortRefreshType, ClanEscortType } from '@/game/module/estate/clan/escort/ClanEscortConst';
import { rivalClan, scoreOf } from './rivals';
import { clanOf, flourish, pupilOf, pupilRecord } from './state';
import { Goods } from './tables';

const MINUTE = 60_000;
const DAY = 1440 * MINUTE;
/**
 * Shared by the player's car, the loop of the rivals, the halfway test in `beat` and the table,
 * which gets it in seconds (180). Changing it here keeps them in step.
 */
const RUN = 3 * MINUTE;
const { stone, FAIRYJADE: JADE, ClanPrestige: FAME } = ItemIds;
/**
 * The four lists run in parallel from the plainest car to the best: index 0 belongs to quality 1,
 * index 4 to quality 5. An entry that is moved in one list has to move in the others.
 */
const NAMES = ['木轮车', '青骡车', '白马车', '灵驼车', '天马辇'];
const TONES = ['bronze', 'green', 'blue', 'purple', 'orange'] as const;
const COATS = ['bronze', 'cyan', 'paper', 'amber', 'gold'] as const;
const ICONS = ['wheelbarrow', 'donkey', 'horse-head', 'camel', 'pegasus'];
/**
 * Both the table for the client and the refresh handler read these, so the price shown is the
 * price charged.
 */
const COSTS = { refreshCost: `${stone}:300`, onekeyItem: `${Goods.token}:1`, onekeyCost: `${JADE}:30` };
/**
 * Keyed by quality from 1 to 5. A car of quality 3 brings 3000 stone and 150 prestige, and a stop
 * costs its owner a tenth of that, 300 and 15.
 */
const cars = levels(1, 5, (quality) => ({
  quality,
  name: NAMES[quality - 1],
  escortaward: `${stone}:${quality * 1000};${FAME}:${quality * 50}`,
  interceptloss: `${stone}:${quality * 100};${FAME}:${quality * 5}`,
}));

/**
 * `q` is the quality of the next or running car, `sdn` and `rbn` count today's runs and
 * interceptions, and `sr` and `rr` keep the records of both. `duids` is the escorting team and
 * `auids` the intercepting one, as disciple ids by position.
 */
interface Escort extends Record<'q' | 'sdn' | 'rbn', number>, Record<'sr' | 'rr', object[]> {
  duids: Record<string, string>;
  auids: Record<string, string>;
  /** When the player's car arrives; 0 without one. */
  end: number;
  /** How often he stopped each car, and others stopped his. */
  stopped: Record<number, number>;
  losses: number;
}

/** The cars of others follow each other evenly, and start again when they have arrived. */
function rivalCar(index: number, { stopped }: Pick<Escort, 'stopped'>) {
  // The sum of these scores is what an interceptor must reach. Car 1 has four members of 260, so
  // 1040; car 3 has three of 380, so 1140.
  const dm = levels(1, 3 + (index % 3), (position) => ({
    tid: 1 + ((index + position) % 10),
    score: 200 + index * 60,
  }));
  // The index shifts the cars by a quarter of a run, 45 seconds. The remainder is below `RUN`, so
  // the time left stays between 1 and 180000 and jumps back to the full run on arrival.
  const el = RUN - ((Date.now() + (index * RUN) / 4) % RUN);
  const aid = 9000 + index;
  return {
    aid,
    an: person(index).n,
    sn: `S${index}`,
    cn: rivalClan(index).cn,
    q: index + 1,
    n: stopped[aid] ?? 0,
    el,
    dm,
  };
}

const road = (escort: Escort) => range(1, 4).map((index) => rivalCar(index, escort));
/** Rewards are double from noon to midnight. */
const untilMidnight = () => timeLeft(midnight());
/**
 * At noon exactly half a day is left, so the doubling starts with that moment.
 */
const isDouble = () => untilMidnight() <= DAY / 2;

function ownCar({ q, end, losses: n }: Escort, player: Player) {
  const el = timeLeft(end);
  return end
    ? { aid: player.aid, sn: `S${player.server}`, cn: clanOf(player).name, q, el, n, c: n, d: isDouble() }
    : undefined;
}

/** Halfway each second car of the player's is stopped by somebody. */
const beat: Change<Escort> = (escort, player) => {
  // `sdn` was raised on departure, so the first and third runs of a day pass unharmed and the
  // second is stopped. The test of `losses` keeps it to one stop a run, however often this is
  // called.
  if (!escort.end || escort.losses || escort.sdn % 2 || timeLeft(escort.end) > RUN / 2) return undefined;
  escort.losses = 1;
  return { HUSONG_PUSH: { mycarvo: ownCar(escort, player) } };
};

const withTeams = (more: () => Partial<Escort>, ...open: Opening) => ({
  open,
  // `flourish` makes the disciples d1 to d9 to whom the teams below refer. `more` is a function so
  // that its times count from the start of the visit, not from loading the module, and it is
  // applied last so that its `end` replaces the 0.
  given: (escort: Escort, player: Player) => {
    flourish(clanOf(player));
    const sr = [3, 5].map((q) => ({ t: Date.now() - DAY / q, n: [q], r: toPairList(cars[q]?.escortaward) }));
    Object.assign(
      escort,
      { duids: { 1: 'd1', 2: 'd3' }, auids: { 1: 'd2', 2: 'd4' }, q: 2, sr, end: 0 },
      more(),
    );
  },
});
const idle = () => ({});

/** The escort. A run takes three minutes; the stronger team wins an interception. */
export default defineSandbox<Escort>({
  state: () => ({
    q: 1,
    sdn: 0,
    rbn: 0,
    sr: [],
    rr: [],
    duids: {},
    auids: {},
    end: 0,
    stopped: {},
    losses: 0,
  }),
  beat,
  newDay: (escort) => {
    // `end`, `q` and `losses` stay, so a car that is on the road at midnight keeps running and can
    // still be rewarded.
    Object.assign(escort, { sdn: 0, rbn: 0, stopped: {} });
    return { HUSONG_PUSH: { sdn: 0, rbn: 0, dl: untilMidnight() } };
  },
  groups: { release_clanescort: [] },
  tables: {
    clanescort_escort: cars,
    clanescort_init: initTable({
      escortTime: RUN / 1000,
      noteLimit: 20,
      carLimit: 10,
      doubleTime: '12:00:00,00:00:00',
      escortNum: 3,
      interceptNum: 4,
      interceptLimit: 2,
      refreshState: 10_000,
      ...COSTS,
    }),
  },
  replies: {
    HUSONG_LOADRES_REQ: (_request, escort, player) => {
      // These three are the sandbox's own bookkeeping. The client learns of them through the cars
      // instead, as time left and number of stops.
      const { end: _end, stopped: _stopped, losses: _losses, ...told } = escort;
      return {
        body: { ...told, dl: untilMidnight(), carvos: road(escort), mycarvo: ownCar(escort, player) },
      };
    },
    HUSONG_LOADCARS_REQ: (_request, escort) => ({ body: { carvos: road(escort) } }),
    HUSONG_SAVE_REQ: ({ t, s }, escort) => {
      // The text replaces the whole team: `1:d1,2:d3` becomes `{ 1: 'd1', 2: 'd3' }`, and an empty
      // one clears it.
      const key = t === ClanEscortType.stop ? 'auids' : 'duids';
      escort[key] = Object.fromEntries(
        String(s)
          .split(',')
          .filter(Boolean)
          .map((pair) => pair.split(':')),
      );
      return { body: { [key]: escort[key] } };
    },
    HUSONG_REFRESH_REQ: ({ t, use }, escort, player) => {
      const isOneKey = t === ClanEscortRefreshType.special;
      const cost = isOneKey ? COSTS[use ? 'onekeyItem' : 'onekeyCost'] : COSTS.refreshCost;
      // At quality 5 the cost becomes false, which refuses the refresh. Below that an ordinary
      // refresh is sure to gain one step, while the one-key refresh jumps to 5 from wherever the
      // car stands.
      return paying(player, escort.q < 5 && cost, () => {
        escort.q = isOneKey ? 5 : escort.q + 1;
        return { q: escort.q };
      });
    },
    HUSONG_SEND_REQ: (_request, escort, player) => {
      // One car at a time: `end` stays set after arrival until the reward is collected, and blocks
      // the next departure until then.
      if (escort.end || escort.sdn >= 3) return REFUSED;
      Object.assign(escort, { end: Date.now() + RUN, losses: 0 });
      return { body: { sdn: ++escort.sdn, mycarvo: ownCar(escort, player) } };
    },
    // Accepts a claim up to two seconds before arrival, so a client whose countdown runs slightly
    // ahead isn't refused.
    HUSONG_REWARD_REQ: (_request, escort, player) =>
      paying(player, escort.end > 0 && timeLeft(escort.end) < 2000 && '', () => {
        const { escortaward, interceptloss } = cars[escort.q]!;
        // The loss is taken from the award after doubling and isn't doubled itself. Quality 3 with
        // one stop, claimed in the afternoon, gives 2 × 3000 - 300 = 5700 stone. The hour of the
        // claim decides, not that of the departure.
        const lost = toPairList(interceptloss).map(({ k, v }) => ({ k, v: -v * escort.losses }));
        const ob = sumListItem([...getXPairs(toPairList(escortaward), isDouble() ? 2 : 1), ...lost]);
        const usr = { t: Date.now(), n: [escort.q], r: ob };
        Object.assign(escort, { q: 1, end: 0, sr: [...escort.sr, usr] });
        return { q: 1, ob, usr };
      }),
    HUSONG_ROB_REQ: ({ carAid }, escort, player) => {
      const car = road(escort).find(({ aid }) => aid === carAid);
      if (!car || escort.rbn >= 4) return REFUSED;
      // An id without a disciple, such as one dismissed since the team was saved, yields an empty
      // list and drops out of the team.
      const team = Object.values(escort.auids).flatMap((uid) => pupilOf(player, uid) ?? []);
      // A tie goes to the player.
      const s = scoreOf(team.map(pupilRecord)) >= scoreOf(Object.values(car.dm));
      // A lost fight uses up one of the four daily attempts too, but leaves no record and no stop
      // on the car.
      if (!s) return { body: { s, rbn: ++escort.rbn } };
      return paying(player, '', () => {
        const ob = getXPairs(toPairList(cars[car.q]?.interceptloss), isDouble() ? 2 : 1);
        const urr = { t: Date.now(), n: [car.an, car.q], r: ob };
        escort.rr.push(urr);
        // `car` was built before this stop, so its `n` is the old count. The stored number and the
        // one in the reply both add one to it.
        escort.stopped[car.aid] = car.n + 1;
        return { s, ob, urr, rbn: ++escort.rbn, ucarvos: [{ aid: car.aid, n: car.n + 1 }] };
      });
    },
  },
  texts: {
    12791: '今日可护送 <font color="0x4c773a">{0}</font>/{1}',
    12792: '今日可护送 <font color="0xbf4949">{0}</font>/{1}',
    12793: '今日可拦截 <font color="0x4c773a">{0}</font>/{1}',
    12794: '今日可拦截 <font color="0xbf4949">{0}</font>/{1}',
    12796:
      '每日可护送三次，每趟三分钟；镖车品质越高，奖励越丰厚。<br/>点击路上别家的镖车，可派弟子拦截，每日四次。<br/>每日正午至子时，奖励翻倍。',
    12795: '宗门护送',
    12797: '{0} 后抵达',
    12798: '护送弟子',
    12800: '{0}.{1}',
    12801: '护送队伍',
    12802: '拦截队伍',
    12803: '保存',
    12804: '队伍评分：{0}',
    12805: '刷新',
    12806: '一键最高',
    12807: '启程',
    12808: '选择镖车',
    12809: '护送记录',
    12810: '拦截记录',
    12811: '宗门：{0}.{1}',
    12812: '宗主：{0}',
    12814: '{0}.{1}的{2}',
    12816: '这是自家的镖车',
    12817: '此车已被拦截{0}次，放它过去吧',
    12818: '今日的拦截次数已用完',
    12819: '今日的护送次数已用完',
    12820: '队伍已满',
    12821: '已是最好的镖车',
    12826: '{0} {1}\n{2}平安抵达，得到{3}',
    12827: '{0} {1}\n拦下{2}的{3}，得到{4}',
    12828: '我方评分：{0}',
    12829: '拦截镖车',
    12830: '拦截',
    12831: '开始护送',
    12832: '请先安排护送弟子',
    12833: '请先安排拦截弟子',
    12834: '镖车已经走远',
    12835: '拦截弟子',
  },
  titles: { zm_fonts_title_hs_png: '宗门护送' },
  pictures: {
    zmhs_img_road_jpg: { kind: 'scene', place: 'desert', size: [720, 730] },
    zmhs_img_lane_png: { kind: 'lane', place: 'desert' },
    ...entries({
      zmhs_btn_lj_png: ['拦截队', 'crossed-sabres red'],
      zmhs_btn_jl_png: ['记录', 'tied-scroll paper'],
    }),
    zmhs_img_sb_png: { kind: 'tag', tone: 'red', text: '双倍' },
    'zmhs_img_che*_png': { kind: 'hero', icon: ICONS, tone: COATS },
    'zmhs_fonts_che*_png': { kind: 'tag', text: NAMES, tone: TONES },
    ...Object.fromEntries(
      ICONS.map((icon, index) => [
        `zmhs_mc_che${index + 1}`,
        { motion: 'bob', icon, tone: COATS[index], size: [130, 130] },
      ]),
    ),
    zmhs_mc_hsz: { motion: 'spin', icon: 'cartwheel', tone: 'bronze', size: [76, 76] },
  },
  visits: [
    withTeams(idle, 'ClanDoorEscortView'),
    withTeams(() => ({ end: Date.now() + RUN * 0.6, sdn: 1 }), 'ClanDoorEscortView'),
    withTeams(idle, 'ClanDoorEscortSelectView', ClanEscortType.escort),
    withTeams(idle, 'ClanDoorEscortEscortView'),
    withTeams(idle, 'ClanDoorEscortStopView', rivalCar(1, { stopped: {} })),
    withTeams(idle, 'ClanDoorEscortRecordView'),
  ],
});
