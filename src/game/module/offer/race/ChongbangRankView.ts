/*
 * Shows one ranking board, chosen by the board id that open receives. The id leads to an attribute
 * key in RankConfig, and that key serves twice: its title heads the value column, and it picks the
 * player's own number out of his row. The listed rows take the first filled of VALUE_KEYS instead.
 */
import { RankBoardView } from '@/common/rank/RankBoardView';
import { RankConfig } from '@/common/rank/RankConfig';
import type { RankModel } from '@/common/rank/RankModel';
import { Palette } from '@/engine/Palette';
import { formatTextFlow, toHtmlStr } from '@/framework/helpers/format';
import { tr } from '@/framework/tr';
import { placeLine } from '@/game/module/offer/shared/boards';
import { valuedRows } from './raceRows';

const OWN_VALUE = 0xffe450;
const VALUE_KEYS = [
  'lglv',
  'xhls',
  'xhlm',
  'xhyt',
  'xlts',
  'lbxl',
  'lbcq',
  'ltxlt',
  'fbxlt',
  'yjxlt',
  'csrcg',
  'cscsm',
];

/** The board of one of the races that run side by side. */
export class ChongbangRankView extends RankBoardView {
  override open(board: number, tip = ''): void {
    super.open(board, tip);
    this.listScr.arrowSource = '';
    const key = RankConfig.getAttrKey(board);
    const valueName = RankConfig.getBase(key)?.title ?? '';
    const ownValue = (ranking: RankModel) =>
      toHtmlStr(ranking.getMyRank()?.[key] ?? 0, { color: OWN_VALUE, strokeColor: Palette.brown });
    this.showBoard({
      type: board,
      title: tr(10513),
      columns: [tr(975), tr(1407), valueName],
      empty: tr(12928),
      note: tip && formatTextFlow(tip),
      // Missing keys and zeros are passed over, so a row with lglv 0 and xhls 30 shows 30.
      rows: (ranking) => valuedRows(ranking, VALUE_KEYS),
      own: (ranking) => [placeLine(10399, board), formatTextFlow('{0}：{1}', valueName, ownValue(ranking))],
    });
  }
}
