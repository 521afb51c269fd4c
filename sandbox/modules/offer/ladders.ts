/*
 * Runs six recharge events in two groups. Four are ladders that share the rungs in RUNGS and
 * collect payments in their field r; their claims go through claimTier. The other two give a
 * single reward, which opens when a certain product is paid for. The paid handler links both
 * groups: it counts each payment towards the ladders and, for the two special products, stores the
 * product id as alPid, which claimPet requires.
 */
import type { Look } from '@sandbox/art/look';
import { eventState, runEvents } from '@sandbox/events';
import { itemIds } from '@sandbox/itemIds';
import type { Answer } from '@sandbox/module';
import { defineSandbox } from '@sandbox/module';
import {
  banner,
  claimTier,
  countPayment,
  gift,
  giftPairs,
  granting,
  products,
  tierText,
} from '@sandbox/offers';
import { ActivityIds } from '@/common/activity/ActivityIds';

const { ACCUMULATEACT, DUANZAOHHACT, FABAOHHACT, LINGCHONGHHACT, DANBIHAOLI, ZHIGOUHAOLI } = ActivityIds;

/**
 * Shared by the tables and the claims of the ladders, so a change here moves both together.
 */
const RUNGS = [60, 300, 680];
/** The product of the store that earns the single bonus, and the one that is sold directly. */
const BONUS = '2';
const DIRECT = itemIds('offer', 'ZhiGouHaoLiAct')(1);

/**
 * Builds a ladder that differs only in name and icon. Each rung is written with its sum and eight
 * times that, so 60 becomes 60,480. The starting r of 120 lies past the first rung and short of
 * the second. Every call makes its own hasGot array, so the events do not share claims.
 */
const themed = (name: string, icon: Look) => ({
  atmp: {
    name,
    reward: tierText(RUNGS, (acc) => `${acc},${acc * 8}`),
    more: RUNGS.map((_, place) => `hhdl_fonts_rung${place + 1}_png`).join(';'),
  },
  state: { r: 120, hasGot: [] },
  icon,
});
/**
 * The keys name the fields that claimTier works with; r must match the field that countPayment
 * fills below.
 */
const climb = (id: number) => claimTier(id, { targets: RUNGS, keys: ['id', 'r', 'hasGot'], isSilent: true });
/**
 * Makes the claim handler for an event with one reward. It needs alPid from an earlier payment and
 * an alg of 0.
 */
const claimPet =
  (id: number): Answer<unknown> =>
  (_request, _state, player) => {
    const state = eventState<{ alPid?: string; alg: number }>(player, id);
    // The counter rises only inside the callback, and once it is 1 a further claim is turned down.
    return granting(player, Boolean(state.alPid) && !state.alg && gift(3), () => ({ alg: ++state.alg }));
  };

/** Gifts that are taken one after another, and those that come with a pet. */
export default defineSandbox({
  tables: {
    ...runEvents({
      [ACCUMULATEACT]: {
        atmp: {
          name: '累充豪礼',
          reward: RUNGS.map((acc, place) => `${acc * 8},${acc},${gift(place)},schl_fonts_lc_png`).join('|'),
        },
        state: { r: 60, hasGot: [], cd: 7200 },
        icon: 'glowing-artifact amber',
        countsDown: true,
      },
      [DUANZAOHHACT]: themed('锻造豪礼', 'anvil-impact orange'),
      [FABAOHHACT]: themed('法宝豪礼', 'gourd purple'),
      [LINGCHONGHHACT]: themed('灵宠豪礼', 'paw-print jade'),
      [DANBIHAOLI]: {
        atmp: { name: '单笔豪礼' },
        state: { pid: BONUS, alg: 0, mdl: 4, rewards: giftPairs(3) },
        icon: 'tiger-head orange',
      },
      [ZHIGOUHAOLI]: {
        atmp: { name: '直购豪礼', cost: `5,${DIRECT}`, reward: gift(3) },
        state: { alg: 0 },
        icon: 'fox-head rose',
      },
    }),
    sandbox_product: products([[DIRECT, '直购豪礼', 68]]),
  },
  replies: {
    ACT_ACCBIGGIFT_REQ: climb(ACCUMULATEACT),
    ACT_EQUIPBIGGIFT_REQ: climb(DUANZAOHHACT),
    ACT_FABAOBIGGIFT_REQ: climb(FABAOHHACT),
    ACT_PETBIGGIFT_REQ: climb(LINGCHONGHHACT),
    ACT_ONCEBEST_REWARD_REQ: claimPet(DANBIHAOLI),
    ACT_DIRECTBUY_REWARD_REQ: claimPet(ZHIGOUHAOLI),
  },
  paid: (alPid, _state, player) => {
    const counts = countPayment(alPid, player, {
      [ACCUMULATEACT]: 'r',
      [DUANZAOHHACT]: 'r',
      [FABAOHHACT]: 'r',
      [LINGCHONGHHACT]: 'r',
    });
    // Maps a product to the event it unlocks. Other products give undefined and count for the
    // ladders alone.
    const id = { [BONUS]: DANBIHAOLI, [DIRECT]: ZHIGOUHAOLI }[alPid];
    if (!id) return counts;
    // Must be stored in the state, not just pushed, because claimPet reads it there.
    Object.assign(eventState(player, id), { alPid });
    // The ladder updates and this one share a push name, so they are merged into one list. The
    // flat call opens up the ladders' list, and an empty one vanishes when nothing was counted.
    return { ACTIVITY_REFRESH_PUSH: [counts?.ACTIVITY_REFRESH_PUSH ?? [], { id, alPid }].flat() };
  },
  texts: {
    308: '已领取',
    3364: '累计充值，即可领取豪礼',
    3365: '已充值 <font color="0x4c773a">{0}</font> 仙石',
    10306: '已结束',
    10421: '剩余时间：{0}',
    10422: '灵宠预览',
    10489: '已充值',
    10490: '领取一档之后，下一档随即开启',
    10491: '赠{0}',
    10492: '剩余时间：{0}',
    10511: '单笔充值指定金额，灵宠豪礼即刻到手',
    10874: '购买之后即可领取，每人限一次',
    10875: '剩余时间：{0}',
    11395: '剩余时间：{0}',
  },
  pictures: {
    schl_img_banner_jpg: banner('red', '否极泰来', 'popup'),
    hhdl_img_lb01_png: banner('purple', '异宝临门', 'popup'),
    hhdl_img_lb02_png: banner('jade', '瑞兽呈祥', 'popup'),
    hhdl_img_lb03_png: banner('orange', '百炼成钢', 'popup'),
    dbhl_img_banner_jpg: banner('blue', '灵兽相随', 'popup'),
    zghl_img_banner_jpg: banner('rose', '仙宠降世', 'popup'),
    schl_img_wpk_png: { kind: 'frame', tone: 'paper' },
    schl_fonts_lc_png: { kind: 'title', text: '累计充值' },
    'hhdl_fonts_rung*_png': { kind: 'title', text: ['第一重', '第二重', '第三重'] },
    hhdl_btn_qwcz_png: { kind: 'button', tone: 'jade', text: '前往充值' },
    hhdl_btn_lqjl_png: { kind: 'button', tone: 'gold', text: '领取奖励' },
    hhdl_btn_yicz_png: { kind: 'button', tone: 'gray', text: '已领取' },
  },
  visits: [
    ['AccumulateAct', ACCUMULATEACT],
    ['DuanzaoHhAct', DUANZAOHHACT],
    ['FabaoHhAct', FABAOHHACT],
    ['LingchongHhAct', LINGCHONGHHACT],
    ['DanbiHaoliAct', DANBIHAOLI],
    ['ZhiGouHaoLiAct', ZHIGOUHAOLI],
  ],
});
