import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import type { FightReport } from '@/common/fight/FightReport';
import { playThenResult } from '@/common/fight/playThenResult';
import { registerComponents } from '@/engine/ui/registry';
import type { ItemPair } from '@/framework/helpers/rewards';
import type { RequestRow } from '@/framework/module/rows';
import { PetChapterActItem } from './PetChapterActItem';
import { PetChapterActView } from './PetChapterActView';

registerComponents('petchapter', { PetChapterActItem });

export interface Chapter {
  id: number;
  /** It stands out among the others. */
  high?: boolean;
  r: ItemPair[];
  /** The group of monsters that guards it. */
  gid?: number;
}

/** The chapters, and the last one that is cleared. */
const state = { cfs: [] as Chapter[], cpId: 0, day: 0, m: 0 };

export type PetChapter = ActivityBaseModel<typeof state>;

/** What the reply to a challenge brings. */
export interface ChapterBody {
  rst?: FightReport;
  ob?: ItemPair[];
}

/** Chapters that the pets of a new server clear one after another. */
export const petChapter = activity({
  name: 'PetChapterAct',
  ids: [ActivityIds.PETCHAPTER],
  page: { PetChapterActView },
  state,
  requests: {
    ACT_PETCHATPER_REQ: {
      body: (id: number) => ({ id }),
      gains: false,
      outcome: ({ rst, ob }) =>
        void playThenResult(rst, { result: (isSucceed) => ({ isSucceed, rewardList: ob }) }),
    } satisfies RequestRow<ChapterBody>,
  },
  taken: ({ state }) => {
    state.cfs = [...state.cfs].sort((one, other) => one.id - other.id);
  },
});
