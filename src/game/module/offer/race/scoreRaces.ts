/*
 * Declares four races for a score, each with a board of places and a list of targets to claim. An
 * entry of scoreRaces holds what is particular to one race; scoreRace passes it to activity as
 * look, together with the state, the texts and the claim request that they have in common. pageOf
 * then builds the page from the event: placesTab joins the awards to the holders on the board, and
 * targetsTab joins the targets to the score. The red mark is worked out from the same three state
 * fields as the targets' rows.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { type AwardData, AwardItem } from '@/common/activity/AwardItem';
import { activity } from '@/common/activity/activity';
import { hasTierToClaim, tiersInOrder } from '@/common/activity/tiers';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { enter } from '@/common/gates';
import { RankIds } from '@/common/rank/RankIds';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import type { ControllerName } from '@/framework/ids/ControllerConst';
import type { MessageName } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import { requestId } from '@/framework/module/requestId';
import { tr, trRich } from '@/framework/tr';
import type { BoardContent, BoardTab } from '@/game/module/offer/shared/BoardPanel';
import { boardPage, timedBanner } from '@/game/module/offer/shared/boardPage';
import { heldBoard, placeLine } from '@/game/module/offer/shared/boards';
import { DuanzaoRankTabItemView, type HeldTier } from './DuanzaoRankTabItemView';
import { raceAwards } from './raceRows';

/**
 * What differs from race to race. scoreRace uses name, id, page, claim and group to set up the
 * activity, and the tabs read the rest through event.look.
 */
interface ScoreRace {
  name: ControllerName;
  id: number;
  /**
   * Used for the holders, for the line with the player's place and for the full ranking view, so
   * that all three speak of the same board.
   */
  board: number;
  page: ViewName;
  /**
   * Both the key under which CLAIM is registered and the message that a target's button sends; the
   * two have to match.
   */
  claim: MessageName;
  group: string;
  /** The pictures of the banner and on each tier of places. */
  banner: string;
  tierTitle: string;
  /** The texts of the targets' tab and of each target. */
  targetTab: number;
  target: number;
  /** Leads to where the score is earned. */
  go(): void;
}

/** The score, the targets, and those whose rewards are taken. */
const state = { sc: 0, tgs: [] as { t: number; rw: ItemPair[] }[], alGet: [] as number[] };
const texts = { rank: raceAwards };
/**
 * Builds the body from the target's t: claiming the target at 300 sends { tag: 300 }.
 */
const CLAIM = { body: (tag: number) => ({ tag }) } as const;

type Race = ActivityBaseModel<typeof state, typeof texts, ScoreRace>;

/**
 * Gives one row for each award, with whoever holds the place award.rank1. The holder is looked up
 * when the tab is built, and isKnown goes along so that a row can tell a board that has not come
 * yet from a place without a holder.
 */
function placesTab({ look, texts }: Race): BoardTab {
  const ranking = heldBoard(look.board);
  return {
    name: tr(10475),
    board: look.board,
    cell: DuanzaoRankTabItemView,
    rows: texts.rank.map(
      (award): HeldTier => ({
        award,
        title: look.tierTitle,
        holder: ranking.getRankInfor(award.rank1),
        isKnown: ranking.hasCome,
      }),
    ),
    note: trRich(10482),
    lines: [placeLine(10394, look.board)],
  };
}

/**
 * Gives one row for each target, in the order that tiersInOrder makes of the targets, the score
 * and the taken ones. The fields of the tier are spread first, so the title, texts and claim set
 * below them win if a name is the same.
 */
function targetsTab(event: Race): BoardTab {
  const { look, state } = event;
  return {
    name: tr(look.targetTab),
    cell: AwardItem,
    rows: tiersInOrder(state.tgs, state.sc, state.alGet).map(
      (tier): AwardData => ({
        ...tier,
        title: trRich(look.target, tier.t),
        claimText: 1029,
        waitText: 10366,
        // Sends only the request. alGet is not touched here, so the row does not count as taken
        // until the state says so.
        claim: () => void event.applyFunc(requestId(look.claim, CLAIM), tier.t),
      }),
    ),
    note: trRich(10485),
    lines: [trRich(10484, state.sc)],
  };
}

/**
 * go is taken out of look and handed over as a bare function, so it is called without its object.
 * The entries below use arrow functions, which do not need this.
 */
function pageOf(event: Race): BoardContent {
  const { banner, board, go } = event.look;
  return {
    banner: timedBanner(event, banner),
    tabs: [placesTab(event), targetsTab(event)],
    asksAtEnd: true,
    buttons: [
      { textId: 10473, tap: () => App.ViewManager.open(ViewConst.XianliPhRankView, board) },
      { textId: 10474, tap: go },
    ],
  };
}

/**
 * Name keeps the exact name of each race in the type of the result; with a plain ScoreRace it
 * would widen to ControllerName.
 */
function scoreRace<Name extends ScoreRace['name']>(look: ScoreRace & { name: Name }) {
  const name: Name = look.name;
  return activity({
    name,
    ids: [look.id],
    page: { [look.page]: boardPage(pageOf) },
    group: look.group,
    requests: { [look.claim]: CLAIM },
    state,
    texts,
    look,
    // Only targets raise the mark; a place on the board does not.
    red: ({ state }) => hasTierToClaim(state.tgs, state.sc, state.alGet),
  });
}

/** The races of a new server, each about one way to grow: rewards by place, and targets that anybody can reach. */
export const scoreRaces = [
  scoreRace({
    name: 'DuanzaoPhAct',
    id: ActivityIds.DUANZAOPHACT,
    board: RankIds.DzXianli,
    page: 'DuanzaoActMainView',
    claim: 'ACT_EQUIPSC_REWARD_REQ',
    group: 'release_dzphAct',
    banner: 'kfhd_img_dzph_png',
    tierTitle: 'kfhd_fonts_dzzl_png',
    targetTab: 10478,
    target: 10487,
    // void drops what enter returns, so that go fits its type, which promises nothing to wait for.
    go: (): void => void enter(ViewConst.SealCuttingMainView),
  }),
  scoreRace({
    name: 'FabaoPhAct',
    id: ActivityIds.FABAOPHACT,
    board: RankIds.FbXianli,
    page: 'FabaoActMainView',
    claim: 'ACT_FABAOSC_REWARD_REQ',
    group: 'release_fbphAct',
    banner: 'kfhd_img_fbph_png',
    tierTitle: 'kfhd_fonts_fbzl_png',
    targetTab: 10476,
    target: 10486,
    go: (): void => void enter(ViewConst.FaBaoMain),
  }),
  scoreRace({
    name: 'LingchongPhAct',
    id: ActivityIds.LINGCHONGPHACT,
    board: RankIds.LcXianli,
    page: 'LingchongActMainView',
    claim: 'ACT_PETSC_REWARD_REQ',
    group: 'release_lcphAct',
    banner: 'kfhd_img_lcph_png',
    tierTitle: 'kfhd_fonts_lczl_png',
    targetTab: 10480,
    target: 10488,
    go: (): void => void enter(ViewConst.PetView),
  }),
  scoreRace({
    name: 'YhbpAct',
    id: ActivityIds.YhbpAct,
    board: RankIds.YHBPACT,
    page: 'YhbpActMainView',
    claim: 'ACT_SOULTREASURESC_REWARD_REQ',
    group: 'release_lcphAct',
    banner: 'kfhd_img_yhph_png',
    tierTitle: 'kfhd_fonts_yhxl_png',
    targetTab: 11532,
    target: 11533,
    // This race is reached through an index of ViewMapingIndex, not through enter with a view name
    // as the others are.
    go: (): void => ViewMapUtils.jumpToDlg(ViewMapingIndex.LingBaoMainView),
  }),
];
