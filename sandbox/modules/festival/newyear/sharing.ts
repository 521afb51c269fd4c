/*
 * Answers the requests that players share among themselves: begging for a card, giving one, and
 * sending or opening red bags. Everything lives in the event's progress, where `begTid` holds the
 * card now asked for, `cvo` the open requests and `moneyVos` the red bags. A begging request ends
 * either by withdrawal or through `answerRequest`, and both go through `dropRequest` so that
 * `begTid` and the list change together. Whoever drives `awaitAnswer` has to call it repeatedly,
 * since no timer is set here.
 */
import { bagOf } from '@sandbox/Bag';
import { paying, REFUSED, USED_UP } from '@sandbox/growth';
import type { Player, Reply, SandboxModule } from '@sandbox/module';
import { ownLook, person } from '@sandbox/people';
import { ItemIds } from '@/common/config/ItemIds';
import { RedBagType } from '@/game/module/festival/newyear/NewyearConst';
import { ID, progress, type RedBag, redBag } from './progress';
import { GRADES, KNOT, settings, tables } from './tables';

/** The seconds until a request may be withdrawn, and until somebody answers it. */
const WAIT = 30;
/**
 * Compared in milliseconds by `awaitAnswer`, whereas `WAIT` is only sent along as `begcd`.
 */
const ANSWER = 45;
/** When each player has asked last. */
const askedAt = new WeakMap<Player, number>();

/**
 * Requests and red bags draw from this one counter, for all players, so no two of them made here
 * share an id. The first one handed out is 101.
 */
let lastUid = 100;

/** Takes the player's own request off the list, and returns its id. */
function dropRequest(player: Player): number[] {
  // `own` is gathered before the list is replaced, because the ids are still needed for the reply.
  // The new list leaves the requests of others in their order.
  const state = progress(player);
  const own = state.cvo.filter(({ fvo }) => fvo.aid === player.aid);
  Object.assign(state, { begTid: 0, cvo: state.cvo.filter((request) => !own.includes(request)) });
  return own.map(({ uid }) => uid);
}

/** Sooner or later somebody has the card that the player asks for. */
export function awaitAnswer(player: Player): Reply['pushes'] {
  // A player who has never asked counts as having asked at infinity, so the difference is minus
  // infinity and nothing is answered. The time is not cleared after an answer; `answerRequest`
  // then stops at the empty `begTid`.
  const asked = askedAt.get(player) ?? Number.POSITIVE_INFINITY;
  return Date.now() - asked > ANSWER * 1000 ? answerRequest(player) : undefined;
}

/** Somebody gives the card that the player asks for. */
export function answerRequest(player: Player): Reply['pushes'] {
  const state = progress(player);
  // Read before `dropRequest` sets `begTid` to 0, as the card is still to be given below.
  const card = state.begTid;
  if (!card) return undefined;
  const fills = [person(9).n, tables.item_base[card]?.name];
  // `begNum` rises here and not when asking, so a withdrawn request uses up none of the
  // `helpTimes`.
  const news = { id: ID, gaid: player.aid, fills, begNum: ++state.begNum, rmCvo: dropRequest(player) };
  return {
    ...bagOf(player)
      .give([{ k: card, v: 1 }])
      .news(),
    ACTIVITY_REFRESH_PUSH: news,
  };
}

/** Three others send a red bag each. */
export function rainRedBags(player: Player): Reply['pushes'] {
  // Each bag takes a fresh id from the shared counter, so that a later take request can find
  // exactly one of them.
  const updateMoney = ([0, 1, 2] as const).map((grade) => redBag(++lastUid, 1, grade, grade));
  progress(player).moneyVos.push(...updateMoney);
  return { ACTIVITY_REFRESH_PUSH: { id: ID, updateMoney } };
}

export const sharingReplies: SandboxModule['replies'] = {
  ACT_HAPPY_ASK_REQ: ({ tid }, _state, player) => {
    const state = progress(player);
    // One request at a time: `begTid` has room for a single card.
    if (state.begTid) return REFUSED;
    if (state.begNum >= settings.helpTimes) return USED_UP;
    askedAt.set(player, Date.now());
    const request = { uid: ++lastUid, fvo: ownLook(player), tid: Number(tid) };
    state.begTid = request.tid;
    state.cvo.push(request);
    return { body: { begTid: request.tid, begcd: WAIT, addCvo: [request] } };
  },
  ACT_HAPPY_WITHDRAWAL_REQ: (_request, _state, player) =>
    progress(player).begTid ? { body: { rmCvo: dropRequest(player) } } : REFUSED,
  ACT_HAPPY_GIVEAWAY_REQ: ({ uid }, _state, player) => {
    const state = progress(player);
    // The player's own request is skipped, so nobody answers themselves. For an unknown `uid` the
    // price passed on is undefined instead of one card.
    const request = state.cvo.find((each) => each.uid === uid && each.fvo.aid !== player.aid);
    return paying(player, request && `${request.tid}:1`, () => {
      state.cvo = state.cvo.filter((other) => other !== request);
      return { rmCvo: [uid], ob: [{ k: KNOT, v: 5 }] };
    });
  },
  ACT_HAPPY_LUCKYMONEY_REQ: ({ tid, type }, _state, player) => {
    const grade = GRADES.find((each) => each.tid === tid);
    const { guild } = player.stateOf<{ guild?: object }>('legion');
    // Checked before paying, so that a player without a guild does not lose the item.
    if (type === RedBagType.XianMeng && !guild) return REFUSED;
    const reply = paying(player, grade && `${tid}:1`, () => ({}));
    // A bag comes into being only for a known grade and a payment whose reply carries no `state`;
    // otherwise that reply goes back as it is.
    if (!grade || reply.state) return reply;
    const bag = {
      uid: ++lastUid,
      type: Number(type),
      tid: grade.tid,
      total: grade.total,
      took: [],
      sender: ownLook(player),
    };
    progress(player).moneyVos.push(bag);
    return { ...reply, pushes: { ...reply.pushes, ACTIVITY_REFRESH_PUSH: { id: ID, updateMoney: [bag] } } };
  },
  ACT_HAPPY_TAKEMONEY_REQ: ({ uid }, _state, player) => {
    const { moneyVos } = progress(player);
    const isTaken = ({ took }: RedBag) => took.some(({ taker }) => taker.aid === player.aid);
    const bag = moneyVos.find((each) => each.uid === uid);
    // The share comes from the grade, so a bag whose `tid` is not in `GRADES` is refused like a
    // missing one.
    const grade = GRADES.find(({ tid }) => tid === bag?.tid);
    if (!bag || !grade || bag.took.length >= bag.total) return REFUSED;
    if (isTaken(bag)) return REFUSED;
    // Counts the bags still listed in which the player has a share, not the requests made. With
    // ten such bags the next one is refused as used up.
    if (moneyVos.filter(isTaken).length >= settings.redpagTimes) return USED_UP;
    // All shares are equal, and whole with the present grades: 50 / 5 = 10, 160 / 8 = 20, 500 / 10
    // = 50 and 2000 / 20 = 100.
    const num = grade.sum / grade.total;
    bag.took.push({ taker: ownLook(player), num, time: Date.now() });
    return paying(player, [], () => ({ updateMoney: [bag], ob: [{ k: ItemIds.gold, v: num }] }));
  },
};
