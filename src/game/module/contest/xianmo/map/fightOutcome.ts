/*
 * Turns the record of a fight into the data of the result view, one function for players and one
 * for the boss.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { trRich } from '@/framework/tr';
import { fullName } from '@/game/module/contest/shared/Contestant';
import type { XianmoResult } from '../results/XianmoResultView';
import { xianmoModel } from '../xianmoAccess';
import type { FightResult } from '../xianmoRecords';

const WON = 12863;
const LOST = 12864;
const HIT_BOSS = 12865;
const KILLS = 12974;
const ENDED = 12975;

/** What a fight between players has come to for the player. */
export function getPvPData({
  wid,
  fid,
  np = 0,
  p = 0,
  r = 0,
  hk = 0,
  ek = 0,
  kob,
  eob,
}: FightResult): XianmoResult {
  const aid = AvatarUtil.getAid();
  const isSucceed = wid === aid;
  // The other is the loser if the player has won, else the winner; one whom the model doesn't know
  // gets an empty name.
  const other = xianmoModel().data.getPlayerInfo(isSucceed ? fid : wid);
  // False when the player is neither winner nor loser: the text stays empty then, but the gains
  // are passed on.
  const hasFought = isSucceed || fid === aid;
  return {
    isSucceed,
    txt: hasFought ? trRich(isSucceed ? WON : LOST, other ? fullName(other.vo) : '', np, p, r) : '',
    kob,
    eob,
    kobTxt: trRich(KILLS, hk),
    eobTxt: trRich(ENDED, ek),
  };
}

export function getBossData({ dmg = 0, np = 0, p = 0, r = 0 }: FightResult): XianmoResult {
  return { isSucceed: true, txt: trRich(HIT_BOSS, dmg, np, p, r) };
}
