import { ViewConst } from '@/framework/ids/ViewConst';
import { ClanDiscipleUseState } from '../ClanConst';
import type { DiscipleVo } from '../DiscipleVo';

/** What matters of a disciple to a place where he is sent. */
export interface Purpose {
  /** The types of the talents that act there. */
  talents: readonly number[];
  /** The column of `clan_healthy` that tells what injuries do there. */
  injury: 'desc2' | 'desc3' | 'desc4';
  /** The stamp of what he does, or has done today. */
  stamp(disciple: DiscipleVo): string | false | undefined;
}

const GUARDING = 'zm_font_lgz_png';
const BUSY: Readonly<Record<number, string>> = {
  [ClanDiscipleUseState.protect]: GUARDING,
  [ClanDiscipleUseState.task]: 'zm_font_xxz_png',
  [ClanDiscipleUseState.travel]: 'zm_font_yyz_png',
};

/** By the view id of the screen that sends him. */
export const purposes: Readonly<Record<number, Purpose>> = {
  [ViewConst.ClanProtectView]: {
    talents: [5, 9],
    injury: 'desc2',
    stamp: (disciple) => (disciple.isNowProtect() ? GUARDING : disciple.isProtect() && 'zm_font_ylg_png'),
  },
  [ViewConst.ClanDoorTaskView]: {
    talents: [10, 11],
    injury: 'desc4',
    stamp: (disciple) => BUSY[disciple.getUseState()],
  },
  [ViewConst.ClanDoorTravelView]: {
    talents: [2, 3],
    injury: 'desc3',
    stamp: (disciple) => BUSY[disciple.getUseState()] ?? (disciple.isTravel() && 'zm_font_yyy_png'),
  },
};

/** Why a disciple can't be sent anywhere now. */
export function whyNotSent(disciple: DiscipleVo): string | undefined {
  if (disciple.isLaidUp()) return '该弟子伤势过重，无法派遣';
  return disciple.getUseState() ? '该弟子另有差事在身' : undefined;
}
