/*
 * Declares one activity for several ids, with a page of the running races and two popups. A cell
 * of the page opens the rewards with the race's id, and the rewards can lead on to the ranking
 * with a board id. BOARDS ties the two kinds of id together, and its keys are also the ids that
 * the activity registers.
 */
import { ActEnterConfig, EntryId } from '@/common/activity/ActEnterConfig';
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { activity } from '@/common/activity/activity';
import { fields, text } from '@/common/activity/readers';
import { RankIds } from '@/common/rank/RankIds';
import { App } from '@/framework/App';
import { initAwards } from '@/framework/helpers/awards';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ServerBody } from '@/framework/module/rows';
import { boardPage } from '@/game/module/offer/shared/boardPage';
import { placeLine } from '@/game/module/offer/shared/boards';
import { placeRewardsPopup } from '@/game/module/offer/shared/PlaceRewardsPanel';
import { ChongbangItem } from './ChongbangItem';
import { ChongbangRankView } from './ChongbangRankView';

/** Their group among the wonderful events. */
const GROUP = 1;

/** The races, each with its board where the server keeps one. */
const BOARDS = new Map<number, number | undefined>([
  [ActivityIds.CBYuJian, undefined],
  [ActivityIds.CBLingGen, RankIds.CBLingGen],
  [ActivityIds.CBJingShi, RankIds.CBJingShi],
  [ActivityIds.CBLingMu, RankIds.CBLingMu],
  [ActivityIds.CBYunTie, RankIds.CBYunTie],
  [ActivityIds.CBXianLi, undefined],
  [ActivityIds.CBLingBaoXianLi, undefined],
  [ActivityIds.CBLingBaoChouQu, undefined],
  [ActivityIds.CBLingTongXianLi, undefined],
  [ActivityIds.CBFaBao, undefined],
  [ActivityIds.CBCrossRecharge, RankIds.CBCrossRecharge],
  [ActivityIds.CBCrossConsume, RankIds.CBCrossConsume],
]);

/**
 * about is shown on the race's cell, while tip is handed on to the ranking as its note.
 */
const texts = { desc: fields({ about: text, tip: text }), reward: initAwards };

export type Chongbang = ActivityBaseModel<ServerBody, typeof texts>;

/**
 * The rows come from the configured group, not from BOARDS. An id without a model vanishes through
 * the empty array in flatMap; races without data or that don't exist are filtered out after that.
 */
const ChongbangView = boardPage(() => ({
  cell: ChongbangItem,
  rows: ActEnterConfig.getActivityGroup(EntryId.WONDERFUL, GROUP)
    .flatMap((id) => ActivityUtil.getActivityModelById(id) ?? [])
    .filter(({ actData, isExist }) => actData && isExist),
}));

const ChongbangRewardView = placeRewardsPopup(({ id, actData, texts }: Chongbang) => {
  // For a race such as CBYuJian this is undefined. The spread below then adds nothing, and the
  // popup has neither the line of the own place nor a board.
  const board = BOARDS.get(id);
  return {
    title: actData?.name ?? '',
    heads: [1066, 1049],
    tip: 11358,
    awards: texts.reward,
    ...(board !== undefined && {
      lines: [placeLine(10399, board)],
      board: {
        id: board,
        textId: 10391,
        open: () => App.ViewManager.open(ViewConst.ChongbangRankView, board, texts.desc.tip),
      },
    }),
  };
});

/** Twelve races that run side by side, on one page. The client only shows their rewards and boards. */
export const chongbang = activity({
  name: 'Chongbang',
  ids: [...BOARDS.keys()],
  page: { ChongbangView },
  popups: { ChongbangRewardView, ChongbangRankView },
  texts,
  show: (event) => ({ showLoginEff: event.getDayLoginRed() > 0 }),
});
