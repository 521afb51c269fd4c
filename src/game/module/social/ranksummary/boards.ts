import type { Look } from '@/common/figure/look';
import type { Wording } from '@/common/growth/wording';
import { RankIds } from '@/common/rank/RankIds';
import type { RankItem } from '@/common/rank/RankModel';
import type { Numeric } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ChildRecord } from '@/game/module/growth/child/ChildConst';
import type { CircleRecord } from '@/game/module/growth/circle/CircleModel';
import type { LingBaoRecord } from '@/game/module/growth/lingbao/LingBaoVo';

/** A player as boards tell of him. */
export interface RankedRole extends Look {
  aid?: Numeric;
  /** The mark of his office, and the levels of his realm and body. */
  wef?: number;
  l?: number;
  bl?: number;
  /** The badges of a member of the channel. */
  isb?: boolean;
  iss?: boolean;
  isy?: boolean;
  blv?: number;
}

/** A place in the hall, with the thing that stands on the podium for it. */
export interface HallRow extends Partial<Record<HallBoard['key'] | 'tsz', Numeric>> {
  r?: number;
  act?: RankedRole;
  /** What the boards of things are looked into by. */
  i?: Numeric;
  petVo?: { tid: number };
  fvo?: { tid: number };
  childVo?: ChildRecord;
  svo?: LingBaoRecord;
  wvo?: { tid: number };
  clvo?: CircleRecord;
  gvo?: { tid: number };
}

export type HallItem = Partial<Omit<RankItem, 'rank'>> & { rank?: HallRow | undefined };

export interface HallBoard {
  /** One of `RankIds`. */
  id: number;
  caption: Wording;
  page: number;
  /** Where its value stands in a row, and the text of the player's own. */
  key: 'xl' | 'pxl' | 'gfxl' | 'fbxl' | 'ltxl' | 'lbzxl' | 'yjzxl' | 'fzxl' | 'slxl';
  ownText: number;
  /** Its rows are looked into by their own id, not by the player's. */
  isOfThings?: boolean;
  /** The screen of the details; pets have their module's preview. */
  detail?: number;
}

const { inactivityXianLi, inactivityPet, GongFa, FaBao, Ltxl, LingBaoAllXianLi, Sword, Circle, God } =
  RankIds;
const THINGS = { ownText: 11227, isOfThings: true };

/** The boards of the hall, in the order of its tabs. */
export const boards: readonly HallBoard[] = [
  {
    id: inactivityXianLi,
    caption: 10475,
    page: ViewConst.RankXianLiTabView,
    key: 'xl',
    ownText: 10615,
    detail: ViewConst.RankRoleView,
  },
  { id: inactivityPet, caption: 10481, page: ViewConst.RankPetTabView, key: 'pxl', ownText: 10614 },
  {
    id: GongFa,
    caption: 11222,
    page: ViewConst.RankGongFaTabView,
    key: 'gfxl',
    ownText: 11226,
    detail: ViewConst.RankGongFaView,
  },
  {
    id: FaBao,
    caption: 11223,
    page: ViewConst.RankFaBaoTabView,
    key: 'fbxl',
    ownText: 11227,
    detail: ViewConst.RankFaBaoView,
  },
  {
    id: Ltxl,
    caption: 11335,
    page: ViewConst.RankChildTabView,
    key: 'ltxl',
    ownText: 11227,
    detail: ViewConst.RankChildView,
  },
  {
    id: LingBaoAllXianLi,
    caption: 11478,
    page: ViewConst.RankLingBaoTabView,
    key: 'lbzxl',
    ...THINGS,
    detail: ViewConst.RankLingBaoView,
  },
  {
    id: Sword,
    caption: 12368,
    page: ViewConst.RankSwordTabView,
    key: 'yjzxl',
    ...THINGS,
    detail: ViewConst.RankSwordView,
  },
  {
    id: Circle,
    caption: 13299,
    page: ViewConst.RankCircleTabView,
    key: 'fzxl',
    ...THINGS,
    detail: ViewConst.RankCircleView,
  },
  {
    id: God,
    caption: '神灵',
    page: ViewConst.RankGodTabView,
    key: 'slxl',
    ...THINGS,
    detail: ViewConst.RankGodView,
  },
];

export const boardOf = (boardId: number | undefined) => boards.find(({ id }) => id === boardId);
