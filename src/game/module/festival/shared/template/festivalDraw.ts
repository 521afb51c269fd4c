import { claimedLast } from '@/common/activity/goalRows';
import { hasTierToClaim } from '@/common/activity/tiers';
import { SettingIds } from '@/common/config/SettingIds';
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import type { DrawRules } from '@/common/lottery/Draw';
import { type DrawLink, DrawLinks } from '@/common/lottery/DrawLinkItem';
import type { DrawContent } from '@/common/lottery/DrawPanel';
import { perDraw } from '@/common/lottery/drawPrice';
import { prizesOf, showDrawn } from '@/common/lottery/showDrawn';
import { totalRow } from '@/common/pages/DuanWuTotalView';
import type { GoalsContent } from '@/common/pages/pages';
import { oddsCells, prizeGroups } from '@/common/popup/reward/oddsCells';
import type { OddsContent } from '@/common/popup/reward/showOdds';
import { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { isAmong } from '@/framework/helpers/isAmong';
import { toNumber, toPair } from '@/framework/helpers/rewards';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import type { DrawPlaces, FestivalEvent } from './FestivalRecord';
import { send } from './festivalRequests';

const TEXTS = { draws: 12451, enough: 11958, short: 11959, total: 12185, skip: 12372, note: 11662 };

/** The places in `param`. */
const TICKET = 0;
const PLACES: DrawPlaces = { currency: 1, cap: 8 };

/** The most prizes that stand above the hero. */
const SHOWCASE = 5;

/** The draw tab. `rules` has what of its checks and words is otherwise. */
export function festivalDraw(event: FestivalEvent, rules: Partial<DrawRules> = {}): DrawContent {
  const { look, state, texts } = event;
  const { currency } = look.drawPlaces ?? PLACES;
  const [finest = []] = prizeGroups(texts.cost.pool);
  return {
    hero: `${look.art}_img_hero_png`,
    showcase: finest.slice(0, SHOWCASE).map(({ item }) => toPair(item)),
    left: drawsLeft(event),
    line: trRich(TEXTS.total, state.total),
    note: trRich(TEXTS.note),
    skipText: new Rich(`<b>${trRich(TEXTS.skip)}</b>`),
    links: [oddsLink(event), totalsLink(event)],
    rules: {
      price: perDraw(
        toPair(texts.param[TICKET]),
        currency === undefined ? undefined : toPair(texts.param[currency]),
      ),
      send: ({ count }) => send(event, 'draw', count),
      label: ({ count }) => tr(TEXTS.draws, GameUtils.parseNumberToChinese(count)),
      glows: ({ isEnough }) => isEnough,
      costTexts: [TEXTS.enough, TEXTS.short],
      skipId: SettingIds.duanwu,
      again: [1, 10],
      ...(look.gainsAtOnce && {
        result: (body, again) => showDrawn(prizesOf(body), { ...again, gains: [] }),
      }),
      ...rules,
    },
  };
}

/** The way to the odds. */
export function oddsLink(event: FestivalEvent): DrawLink {
  const open = () => openFor(event, event.look.views.odds ?? 'DuanWuRewardView');
  return { icon: DrawLinks.odds, open };
}

/** The way to the running totals, lit while one waits. */
export function totalsLink(event: FestivalEvent): DrawLink {
  const open = () => openFor(event, event.look.views.totals ?? 'DuanWuTotalView');
  return { icon: DrawLinks.totals, open, isLit: hasTarget(event) };
}

/** The draws that are left, where the template names a cap. */
function drawsLeft({ look, state, texts }: FestivalEvent): number | undefined {
  const { cap } = look.drawPlaces ?? PLACES;
  const most = cap === undefined ? 0 : toNumber(texts.param[cap]);
  return most > 0 ? most - state.times : undefined;
}

/** The player has the ticket for a draw, or a running total waits. */
export function isDrawRed(event: FestivalEvent): boolean {
  const ticket = toPair(event.texts.param[TICKET]);
  const hasTicket = ticket.k > 0 && ItemUtils.isItemEnough(ticket);
  return !event.isEnd() && (hasTicket || hasTarget(event));
}

export function festivalTotals(event: FestivalEvent): GoalsContent {
  return { rows: claimedLast(totalRows(event)) };
}

export function totalRows(event: FestivalEvent): CommTaskItemData[] {
  return totalGoals(event).map((goal) => {
    const claim = () => GameUtils.isFullBag(goal.reward) || goal.claim();
    return totalRow({ ...goal, claim, glows: false });
  });
}

/** The running totals in the order of their text. */
export function totalGoals(event: FestivalEvent) {
  const { look, state, texts } = event;
  return texts.cost.targets.map(({ t, rw }) => ({
    text: trRich(look.targetText, t),
    reward: rw,
    need: t,
    have: state.total,
    isClaimed: isAmong(state.targets, t),
    claim: () => void send(event, 'target', t),
  }));
}

export function festivalOdds(event: FestivalEvent): OddsContent {
  return { groups: oddsCells(event.texts.cost.pool) };
}

/** Whether a running total waits, also after the end. */
export function hasTarget({ state, texts }: FestivalEvent): boolean {
  return hasTierToClaim(texts.cost.targets, state.total, state.targets);
}

function openFor(event: FestivalEvent, view: ViewName): void {
  App.ViewManager.open<number>(ViewConst[view], event.id);
}
