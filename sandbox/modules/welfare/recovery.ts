/*
 * Lets a player buy back the rewards of activities skipped on the day before. `sees` notes during
 * the day which activities were taken part in, and `newDay` turns the rest into records with
 * rewards and prices. The two requests to find pass one record or all of them to `recover`, which
 * takes the price, empties the records and gives the goods. Emptied records stay in `gs` until the
 * next day replaces them.
 */
import { bagOf } from '@sandbox/Bag';
import { findFor } from '@sandbox/giving';
import { REFUSED, SHORT } from '@sandbox/growth';
import { isNewcomer } from '@sandbox/levelOf';
import type { GuardedVisit } from '@sandbox/module';
import { defineSandbox, type Player } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { getXPairs, sumListItem, toPairList } from '@/framework/helpers/rewards';
import type { MessageName } from '@/framework/ids/ProtoType';

/** What each brings besides pills of the player's realm, and the price of that, and of twice as much. */
const activities: [name: string, by: MessageName[], reward: string, cost: string, perfectCost: string][] = [
  ['日常任务', ['DAILY_REWARD_REQ'], '1621:3', '79001:100', '79000:20'],
  ['论剑台', ['COMPETITIVE_MATCH_REQ'], '1205:1', '79001:200', '79000:30'],
  ['垂钓', ['FISHING_ENTER_REQ', 'FISHING_SWEAP_REQ'], '', '79001:50', '79000:10'],
];

/**
 * The place in `activities` gives the id, and `sees` counts in the same way. Each record carries
 * two offers: `fr` at the price `fc`, and the doubled `pr` at the price `pc`.
 */
const missed = (player: Player) =>
  activities.map(([, , reward, fc, pc], index) => {
    const fr = [...findFor(player), ...toPairList(reward)];
    return { id: index + 1, fr, fc: toPairList(fc), pr: getXPairs(fr, 2), pc: toPairList(pc) };
  });
type Missed = ReturnType<typeof missed>;

interface State {
  gs: Missed;
  /** The activities that the player has taken part in today, by their ids. */
  done: number[];
}

function recover(records: Missed, grade: unknown, player: Player) {
  const [reward, cost] = grade === 2 ? (['pr', 'pc'] as const) : (['fr', 'fc'] as const);
  // Records already emptied drop out here, so finding the same one again is refused before
  // anything is paid.
  const ugs = records.filter((record) => record[reward].length);
  const bag = bagOf(player);
  if (!ugs.length) return REFUSED;
  // The prices are summed and paid in one go: 79001:300 for the first two activities at the plain
  // grade. If the bag can't pay, no record has been emptied yet.
  if (!bag.pay(sumListItem(ugs.flatMap((record) => record[cost])))) return SHORT;
  // Has to come before the next line, which empties the lists that are summed here.
  const ob = sumListItem(ugs.flatMap((record) => record[reward]));
  for (const record of ugs) Object.assign(record, { fr: [], fc: [], pr: [], pc: [] });
  return { body: { ugs, ob }, pushes: bag.give(ob).news() };
}

const page = {
  open: ['ResRecoveryView'],
  within: ['ActivityMain', ActivityIds.RECOVERY],
} satisfies GuardedVisit<unknown>;

/** Of three daily activities those that the player left out on the day before. */
export default defineSandbox<State>({
  tables: { recovered_getback: Object.fromEntries(activities.map(([name], index) => [index + 1, { name }])) },
  state: (player) => ({ gs: isNewcomer(player) ? [] : missed(player), done: [] }),
  // He did his daily tasks, and no more than that.
  yesterday: ({ gs }) => void gs.shift(),
  replies: {
    RECOVERED_LOAD_REQ: (_request, { gs }) => ({ body: { gs } }),
    RECOVERED_FIND_REQ: ({ id, c }, { gs }, player) =>
      recover(
        gs.filter((record) => record.id === id),
        c,
        player,
      ),
    RECOVERED_FINDALL_REQ: ({ c }, { gs }, player) => recover(gs, c, player),
  },
  // Both requests of fishing stand for id 3. An id may land in `done` several times, which does no
  // harm, as the list is merely searched.
  sees: (request, _body, { done }) => {
    const place = activities.findIndex(([, by]) => by.some((name) => name === request));
    if (place >= 0) done.push(place + 1);
    return undefined;
  },
  newDay: (state, player) => {
    // Reads `done` before it is cleared below. With [1, 3] in it just record 2 is offered, and
    // whatever was left from the day before is replaced.
    state.gs = missed(player).filter(({ id }) => !state.done.includes(id));
    state.done = [];
    return { RECOVERED_PUSH: { gs: state.gs } };
  },
  texts: {
    13386: '找回',
    13387: '一键找回',
    13388: '没有可以找回的奖励',
    13389: '昨日错过的奖励，今日还可找回',
    13390: '普通找回',
    13391: '完美找回',
    13392: '是否找回以下奖励？',
  },
  pictures: {
    zhjl_img_banner_jpg: { icon: 'open-treasure-chest', tone: 'purple', text: '失而复得' },
    zhjl_img_none_png: { kind: 'hero', icon: 'empty-hourglass', tone: 'paper' },
    scjs_img_dk_png: { kind: 'row' },
    ghxc_img_bq_png: { kind: 'ribbon', tone: 'red' },
  },
  visits: [
    { ...page, given: (state, player) => void (state.gs = missed(player)) },
    page,
    ['ResRecoveryRewardShowView', undefined, true],
  ],
});
