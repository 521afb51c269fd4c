import { clanModel } from '../clanScreens';
import type { DiscipleVo } from '../DiscipleVo';
import { ClanarenaConfig } from './ClanarenaConfig';
import type { Defender } from './drillRecords';

/** The disciples of one side, and the score that stands with them. */
export interface Side {
  disciples: readonly (DiscipleVo | undefined)[];
  score: number;
  /** It lost. */
  isMask?: boolean;
  onTap?(): void;
}

export function scoreOf(members: readonly { score?: number }[]): number {
  return members.reduce((sum, { score = 0 }) => sum + score, 0);
}

/** A team of the player's. */
export function ownSide(uids: readonly string[] = []): Side {
  const disciples = uids.map((uid) => clanModel().clan.getDiscipleVo(uid));
  return { disciples, score: scoreOf(disciples.filter((one) => !!one)) };
}

/** A team of which the server tells only templates. */
export function shownSide(members: readonly Defender[] = [], isNpc = false): Side {
  const disciples = members.map(({ tid, score, alias }) =>
    clanModel().createDisciple(isNpc ? (ClanarenaConfig.getRobotConf(tid)?.tid ?? 0) : tid, score, alias),
  );
  return { disciples, score: scoreOf(members) };
}

export function outcomePicture(isWon: boolean | undefined): string {
  return isWon ? 'dw_fonts_sheng_png' : 'dw_fonts_bai_png';
}
