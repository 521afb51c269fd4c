/*
 * Tells from a fight report which side the player was on, whom he met and whether he won, and
 * words it with one of four texts.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { FightBodyType, type FightReport } from '@/common/fight/FightReport';
import type { Rich } from '@/engine/text/Rich';
import { isAmong } from '@/framework/helpers/isAmong';
import { trRich } from '@/framework/tr';

const ATTACKED = { won: 10745, lost: 10746 };
const DEFENDED = { won: 10747, lost: 10748 };

/** How a fight has ended for the player, in words: against whom, with which points and on which floor. */
export function getFightRes(
  report: FightReport,
  value: number,
  floor: number,
): { str: Rich; isWin: boolean } {
  const hasAttacked = isAmong(report.ais, AvatarUtil.getAid());
  const armies = (hasAttacked ? report.pas : report.aas) ?? [];
  // Takes at most one player from each army; an army without one adds nothing.
  const players = armies.flatMap(({ us }) => us.find(({ ty }) => ty === FightBodyType.avatar) ?? []);
  // The last player found gives the name; if there is none, the first body does, as with guards.
  const opponent = players.at(-1) ?? armies.flatMap(({ us }) => us)[0];
  // A v of 1 is a win for the attackers. So v 1 is a win if he attacked and a loss if he defended,
  // and v 0 the reverse.
  const isWin = (Number(report.v) === 1) === hasAttacked;
  const texts = hasAttacked ? ATTACKED : DEFENDED;
  return { str: trRich(isWin ? texts.won : texts.lost, opponent?.n ?? '', value, floor), isWin };
}
