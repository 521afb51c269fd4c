import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { byId, paying, REFUSED, SHORT } from '@sandbox/growth';
import { type Answer, type Body, defineSandbox, type Player, type Reply } from '@sandbox/module';
import { privilegeOf } from '@sandbox/modules/welfare/cards';
import { timeLeft } from '@sandbox/timeLeft';
import { type ItemPair, toPair, toPairList } from '@/framework/helpers/rewards';
import { CellKind, CellState, MIDDLE_BOSS, Payment } from '@/game/module/adventure/valley/SwordValleyConst';
import type { ValleyBuff, ValleyCell } from '@/game/module/adventure/valley/SwordValleyModel';
import {
  bosses,
  bossId,
  boxed,
  events,
  GUARDED,
  layouts,
  offers,
  pickups,
  prizes,
  settings,
  sitesOf,
  tables,
} from './tables';
import { pictures, texts, titles } from './words';

const { pickup, box, key, guess, buff, shop, event, casting } = CellKind;
const SHOP_STAYS = 2 * 3_600_000;
const LIMIT = 3;
/** What the boy of the guessing game always shows, as the words of the outcome say. */
const SCISSORS = 1;
/** What follows each answer to the event, and what it brings, as its words say. */
const FINDINGS: Readonly<Record<string, readonly [line: string, items: string]>> = {
  A: ['断剑应手而出，低鸣渐歇', '1202:5'],
  B: ['白骨入土，谷中风静', '1403:1'],
  C: ['残页翻尽，灵符飘落', '1301:2'],
};

const noRun = () => ({
  lid: 0,
  m: {} as Record<number, ValleyCell>,
  kb: [] as number[],
  kn: 0,
  bs: { ats: [] as ValleyBuff[] },
  w: 1,
});
const noShop = () => ({
  s: {} as Record<number, number>,
  se: {} as Record<number, number>,
  sn: [] as number[],
});
const fresh = () => ({
  run: noRun(),
  shop: noShop(),
  leavesAt: 0,
  b: [] as ItemPair[],
  ps: [] as number[],
  ft: 0,
  pt: 0,
});

type State = ReturnType<typeof fresh>;

function begin(state: State, lid: number): void {
  const cells = Object.entries(layouts[lid]!).map(([site, t]): ValleyCell => {
    const id = Number(site);
    const s = GUARDED.flat().includes(id) ? 0 : CellState.available;
    return { id, t, s, iId: (Math.floor(id / 4) % 3) + 1, oId: 1, fc: 0, fft: 0, fpt: 0 };
  });
  state.run = { ...noRun(), lid, m: byId(cells), w: (lid % 4) + 1 };
}

/** A guard falls, the weather changes, and what it kept can be taken. */
function kill({ run }: State, place: number): ValleyCell[] {
  run.kb.push(bossId(run.lid, place));
  run.w = (run.w % 4) + 1;
  const freed = Object.values(run.m).filter(({ id }) => GUARDED[place - 1]?.includes(id));
  for (const cell of freed) cell.s = CellState.available;
  return freed;
}

function store(state: State, items = '') {
  const ab = toPairList(items);
  state.b.push(...ab);
  return { ab };
}

function shopOf(state: State) {
  if (state.leavesAt <= Date.now()) state.shop = noShop();
  return { ...state.shop, cd: timeLeft(state.leavesAt) };
}

function meetMerchant(state: State) {
  const s = Object.fromEntries(Object.keys(offers).map((id) => [id, LIMIT]));
  state.shop = { s, se: {}, sn: [2, 5] };
  state.leavesAt = Date.now() + SHOP_STAYS;
  return shopOf(state);
}

/** Takes a free entry or the price of one. */
function entering({ pay }: Body, state: State, player: Player, enter: () => object): Reply {
  const isFree = pay === Payment.free;
  if (isFree && state.ft >= settings.freeTimes + privilegeOf(player, 'swordvalleyFree')) return REFUSED;
  const costs = toPairList(settings.extraCost);
  const price = (costs[state.pt] ?? costs.at(-1))?.v ?? 0;
  return paying(player, isFree ? [] : [{ k: settings.extraItem, v: price }], () => ({
    ...(isFree ? { ft: ++state.ft } : { pt: ++state.pt }),
    ...enter(),
  }));
}

/** The reply to an available cell of a kind, which is used up by it, but for a draw and an unfinished cast. */
function using(
  kind: number | undefined,
  use: (state: State, request: Body, cell: ValleyCell) => object | undefined,
): Answer<State> {
  return (request, state) => {
    const cell = state.run.m[Number(request.id)];
    if (cell?.s !== CellState.available || (kind && cell.t !== kind)) return REFUSED;
    const body = use(state, request, cell);
    if (!body) return SHORT;
    const goesOn =
      kind === casting ? cell.fc !== settings.cellNums : kind === guess && request.hand === SCISSORS;
    if (!goesOn) cell.s = CellState.used;
    return { body: { ...body, um: byId([cell]) } };
  };
}

function fight({ id }: Body, state: State, player: Player): Reply {
  const { run } = state;
  const boss = bosses[Number(id)];
  if (boss?.layerid !== run.lid || run.kb.includes(boss.id)) return REFUSED;
  const fr = fightReport(player, { foe: { group: Number(boss.groupid) }, ground: 'wilds_autumn' });
  if (boss.setpoint !== MIDDLE_BOSS) {
    const um = byId(kill(state, boss.setpoint));
    return { body: { fr, um, kb: run.kb, w: run.w, ...store(state, '1202:3') } };
  }
  if (run.kb.length < GUARDED.length || Object.values(run.m).some(({ s }) => s !== CellState.used))
    return REFUSED;
  state.ps = [...new Set([...state.ps, run.lid])];
  state.run = noRun();
  return { body: { fr, ps: state.ps, ...store(state, boxed.join(';')) } };
}

function takeOut(state: State, player: Player, from: number, count: number): Reply {
  const ob = state.b.splice(from, count);
  return ob.length ? { body: { b: state.b, ob }, pushes: bagOf(player).give(ob).news() } : REFUSED;
}

const passed = (state: State) => {
  state.ps = [1, 2, 3, 4];
};

/** The chapter that is visited, and where this kind of thing lies in it. */
const CHAPTER = 5;
const siteOf = (kind: number) => sitesOf(CHAPTER, kind)[0]!;

/** A run in which so many guards have fallen. */
const midRun = (guards: number) => (state: State) => {
  passed(state);
  begin(state, CHAPTER);
  for (let place = 1; place <= guards; place++) kill(state, place);
  Object.assign(state.run, {
    kn: 1,
    bs: {
      ats: [
        { k: 101, v: 0.05 },
        { k: 102, v: -0.02 },
      ],
    },
  });
  Object.assign(state.run.m[siteOf(casting)]!, { fc: 2, fft: 2 });
  store(state, [...pickups, ...boxed].join(';'));
  meetMerchant(state);
  state.shop.se = { 1: LIMIT, 3: 1 };
};

const given = midRun(GUARDED.length);

/** Spends all free entries on sweeps. */
export function sweepValley(state: State, player: Player): Reply {
  const entries = settings.freeTimes + privilegeOf(player, 'swordvalleyFree') - state.ft;
  if (!state.ps.length || entries <= 0) return REFUSED;
  state.ft += entries;
  return { body: { ft: state.ft, ...store(state, Array(entries).fill(pickups.join(';')).join(';')) } };
}

/** The valley: five difficulties of three chapters, with every kind of cell in each. */
export default defineSandbox<State>({
  state: fresh,
  veteran: passed,
  newDay: (state) => {
    state.ft = state.pt = 0;
    return { SWORDVALLEY_PUSH: { ft: 0, pt: 0 } };
  },
  replies: {
    SWORDVALLEY_LOAD_REQ: (_request, state) => {
      const { run, b, ps, ft, pt } = state;
      return { body: { ...run, ...shopOf(state), b, ps, ft, pt } };
    },
    SWORDVALLEY_OPEN_REQ: (request, state, player) => {
      const lid = Number(request.lid);
      if (state.run.lid || lid > Math.max(0, ...state.ps) + 1) return REFUSED;
      return entering(request, state, player, () => {
        begin(state, lid);
        return state.run;
      });
    },
    SWORDVALLEY_SWEEP_REQ: (request, state, player) =>
      state.ps.includes(Number(request.lid))
        ? entering(request, state, player, () => ({
            ...store(state, pickups.join(';')),
            ...meetMerchant(state),
          }))
        : REFUSED,
    SWORDVALLEY_BOSS_REQ: fight,
    SWORDVALLEY_ITEM_REQ: using(pickup, (state, _request, { iId }) => store(state, pickups[Number(iId) - 1])),
    SWORDVALLEY_KEY_REQ: using(key, ({ run }) => ({ kn: ++run.kn })),
    SWORDVALLEY_BOX_REQ: using(box, (state) => {
      if (state.run.kn < settings.boxOpen) return undefined;
      state.run.kn -= settings.boxOpen;
      return { kn: state.run.kn, ...store(state, boxed[state.run.lid % boxed.length]) };
    }),
    SWORDVALLEY_GUESS_REQ: using(guess, (state, { rid, hand }) => ({
      gr: { v: hand, k: SCISSORS },
      ...store(state, hand === 0 ? prizes[Number(rid) - 1] : ''),
    })),
    SWORDVALLEY_BUFF_REQ: using(buff, ({ run }) => {
      const gb = { k: 103, v: 0.08 };
      run.bs.ats.push(gb);
      return { gb };
    }),
    SWORDVALLEY_SHOP_REQ: using(shop, meetMerchant),
    SWORDVALLEY_OPTIONS_REQ: using(event, (state, { option }) => {
      const [line, items] = FINDINGS[String(option)] ?? [];
      return { ...store(state, items), ob: line && [{ v: line }] };
    }),
    // The third cast fails.
    SWORDVALLEY_FOUND_REQ: using(casting, (state, _request, cell) => {
      const { fc = 0, fft = 0 } = cell;
      if (fft >= settings.freeFound) return undefined;
      Object.assign(cell, { fft: fft + 1, fc: fft === 2 ? fc : fc + 1 });
      return store(state, fft === 2 ? '' : `1204:${fc + 1}`);
    }),
    SWORDVALLEY_CLOSE_EVENT_REQ: using(undefined, () => ({})),
    SWORDVALLEY_CLOSE_REQ: (_request, state) => {
      state.run = noRun();
      return {};
    },
    SWORDVALLEY_CD_REQ: (_request, state) => ({ body: shopOf(state) }),
    SWORDVALLEY_REMOVE_NEW_REQ: (_request, state) => {
      state.shop.sn = [];
      return {};
    },
    SWORDVALLEY_EXCHANGE_REQ: ({ id, num }, state, player) => {
      const { s, se } = shopOf(state);
      const [offer, count] = [offers[Number(id)], Number(num)];
      const bought = (se[Number(id)] ?? 0) + count;
      if (!offer || !(count > 0) || bought > (s[offer.id] ?? 0)) return REFUSED;
      const times = (text: string) => [{ k: toPair(text).k, v: toPair(text).v * count }];
      return paying(player, times(offer.price), () => ({
        se: Object.assign(se, { [offer.id]: bought }),
        ob: times(offer.item),
      }));
    },
    SWORDVALLEY_BAG_TACK_REQ: ({ index }, state, player) => takeOut(state, player, Number(index), 1),
    SWORDVALLEY_BAG_ALL_REQ: (_request, state, player) => takeOut(state, player, 0, state.b.length),
  },
  tables,
  texts,
  titles,
  pictures,
  visits: [
    { open: ['SVDiffcultySelectView'], given: passed },
    { open: ['SVDragonView', 5], given: passed },
    // Each in another weather.
    { open: ['SVMonsterView'], given: midRun(1) },
    { open: ['SVMonsterView'], given: midRun(2) },
    { open: ['SVMonsterView'], given: midRun(3) },
    { open: ['SVMonsterView'], given },
    { open: ['SVBoxView', siteOf(box)], given },
    { open: ['SVMoraView', siteOf(guess)], given },
    { open: ['SVEventView', events[1], siteOf(event)], given },
    { open: ['SVCastingView', siteOf(casting)], given },
    { open: ['SVBuffView'], given },
    { open: ['SVCwdView'], given },
    { open: ['SVShopView'], given },
    ['SVShopView'],
  ],
});
