import { claimedLast } from '@/common/activity/eventRows';
import { hasTierToClaim } from '@/common/activity/tiers';
import { SettingIds } from '@/common/config/SettingIds';
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import { DrawLinks } from '@/common/lottery/DrawLinkItem';
import type { DrawContent } from '@/common/lottery/DrawPanel';
import { perDraw } from '@/common/lottery/drawPrice';
import { totalRow } from '@/common/pages/DuanWuTotalView';
import type { GoalsContent } from '@/common/pages/pages';
import { oddsCells, prizeGroups } from '@/common/popup/reward/oddsCells';
import type { OddsContent } from '@/common/popup/reward/showOdds';
import { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { toNumber, toPair } from '@/framework/helpers/rewards';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import type { FestivalEvent } from './FestivalRecord';
import { send } from './festivalRequests';

const TEXTS = { draws: 12451, enough: 11958, short: 11959, total: 12185, skip: 12372, note: 11662 };

/** The places in `param`. */
const TICKET = 0;
const CURRENCY = 1;
const CAP = 8;

/** The most prizes that stand above the hero. */
const SHOWCASE = 5;

/** The draw tab. */
export function festivalDraw(event: FestivalEvent): DrawContent {
  const { look, state, texts } = event;
  const { odds = 'DuanWuRewardView', totals = 'DuanWuTotalView' } = look.views;
  const opens = (view: ViewName) => () => void App.ViewManager.open<number>(ViewConst[view], event.id);
  const [best = []] = prizeGroups(texts.cost.pool);
  return {
    hero: `${look.art}_img_hero_png`,
    showcase: best.slice(0, SHOWCASE).map(({ item }) => toPair(item)),
    left: toNumber(texts.param[CAP]) - state.times,
    line: trRich(TEXTS.total, state.total),
    note: trRich(TEXTS.note),
    skipText: new Rich(`<b>${trRich(TEXTS.skip)}</b>`),
    links: [
      { icon: DrawLinks.odds, open: opens(odds) },
      { icon: DrawLinks.totals, open: opens(totals), isLit: hasTarget(event) },
    ],
    rules: {
      event,
      price: perDraw(toPair(texts.param[TICKET]), toPair(texts.param[CURRENCY])),
      send: ({ count }) => send(event, 'draw', count),
      label: ({ count }) => tr(TEXTS.draws, GameUtils.parseNumberToChinese(count)),
      glows: ({ isEnough }) => isEnough,
      costTexts: [TEXTS.enough, TEXTS.short],
      skipId: SettingIds.duanwu,
      again: [1, 10],
      ...(look.gainsAtOnce && { gains: () => [] }),
      ...look.draw?.(event),
    },
  };
}

/** The player has the ticket for a draw, or a running total waits. */
export function isDrawRed(event: FestivalEvent): boolean {
  const ticket = toPair(event.texts.param[TICKET]);
  return !event.isEnd() && ((ticket.k > 0 && ItemUtils.isItemEnough(ticket)) || hasTarget(event));
}

export function festivalTotals(event: FestivalEvent): GoalsContent {
  const { look, state, texts } = event;
  const rows = texts.cost.targets.map(({ t, rw }) =>
    totalRow({
      text: trRich(look.targetText, t),
      reward: rw,
      need: t,
      have: state.total,
      isClaimed: state.targets.map(Number).includes(t),
      glows: false,
      claim: () => void send(event, 'target', t),
    }),
  );
  return { rows: look.keepsOrder ? rows : claimedLast(rows) };
}

export function festivalOdds(event: FestivalEvent): OddsContent {
  return event.look.odds?.(event) ?? { groups: oddsCells(event.texts.cost.pool) };
}

function hasTarget({ state, texts }: FestivalEvent): boolean {
  return hasTierToClaim(texts.cost.targets, state.total, state.targets);
}
