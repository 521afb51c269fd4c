import { AvatarUtil } from '@/common/AvatarUtil';
import type { SettingIds } from '@/common/config/SettingIds';
import { descriptionOf, type ResultRecord } from '@/common/popup/result/CommResultView';
import { joinRich, rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { isAmong } from '@/framework/helpers/isAmong';
import { ViewConst } from '@/framework/ids/ViewConst';
import { inPassing } from '@/framework/module/Phase';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import type { BaseView } from '@/framework/view/BaseView';
import type { BossSkin, FightReport } from './FightReport';

/** The id of the text for a lost fight, which says where to grow stronger. */
export const DEFEAT = 12353;

/** What a mode does around a fight; all of it may be left out. */
interface FightEnding {
  /** The picture of the field. */
  background?: string;
  boss?: BossSkin;
  /** The option that lets the player do without the replay, or whether he does. */
  skip?: keyof typeof SettingIds | boolean;
  /**
   * What shows after the replay: a record for `CommResultView`, whose `rewardList` flies up when it closes. A function
   * is called only then.
   */
  result?: ResultRecord | ((isWon: boolean) => ResultRecord | undefined);
  /** Opens a result of the mode's own. */
  open?: (isWon: boolean) => BaseView | undefined;
  /** Items that fly up as soon as the replay is over. */
  gains?: unknown;
}

/** Whether the player's side has won. A report that names no attackers is one of his own attacks. */
export function isFightWon({ ais, v }: FightReport): boolean {
  const isAttacker = !ais || isAmong(ais, AvatarUtil.getAid());
  return Boolean(Number(v)) === isAttacker;
}

/**
 * Replays a fight, shows its result and its gains. Without a report these come at once, and the fight counts as won.
 * Resolves to whether it was won when the result has closed, in whatever way: then the mode goes on.
 */
export async function playThenResult(
  report: FightReport | null | undefined,
  { background, boss, skip, result, open, gains }: FightEnding = {},
): Promise<boolean> {
  const isWon = !report || isFightWon(report);
  let screen: BaseView | undefined;
  // What throws in it must reach the mode, which would wait for ever.
  const end = async () => {
    const record = typeof result === 'function' ? result(isWon) : result;
    if (record) screen = tellResult(record);
    else if (!inPassing.holds) screen = open?.(isWon);
    else if (open) tellResult({ isSucceed: isWon });
    if (gains) services.showItems(gains);
  };
  const isSkipped = typeof skip === 'string' ? services.hasSetting(skip) : skip;
  if (!report || isSkipped || inPassing.holds) await end();
  else {
    const shown = { ...report, bgStr: background ?? report.bgStr };
    // The result opens before the next fight, where that has taken the place of this one.
    await new Promise<void>((onEnd) => services.playFight(shown, () => onEnd(end()), boss));
  }
  if (screen?.isShow()) await new Promise<void>((onClose) => void screen?.own(onClose));
  return isWon;
}

/** The `outcome` of a row whose screen replays the fight itself, which it does only in time. */
export function tellLateFight(
  { rst }: { rst?: FightReport },
  _args: readonly unknown[],
  { isLate }: { isLate?: boolean },
): void {
  if (isLate) void playThenResult(rst, { result: (isSucceed) => ({ isSucceed }) });
}

/** Opens the result of a fight, a guess or a game. Of one whose reply comes too late the player reads it in passing. */
export function tellResult(record: ResultRecord): BaseView | undefined {
  if (!inPassing.holds) return App.ViewManager.open(ViewConst.CommResultView, record);
  const { isSucceed, text, rewardList, closeClicked } = record;
  const lines = [rich(text), rich(descriptionOf(record))].filter((line) => line.markup.trim());
  if (lines.length) services.toast(joinRich(lines));
  else if (isSucceed === false) services.toast(trRich(DEFEAT));
  if (rewardList) services.showItems(rewardList);
  closeClicked?.();
  return undefined;
}
