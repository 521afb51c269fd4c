import { AvatarUtil } from '@/common/AvatarUtil';
import type { SettingIds } from '@/common/config/SettingIds';
import { descriptionOf, gainsOf, type ResultRecord } from '@/common/popup/result/CommResultView';
import { stage } from '@/engine/Stage';
import { whenWhole } from '@/engine/ui/comeWhole';
import { App } from '@/framework/App';
import { isAmong } from '@/framework/helpers/isAmong';
import { ViewConst } from '@/framework/ids/ViewConst';
import { inPassing } from '@/framework/module/Phase';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import type { BaseView } from '@/framework/view/BaseView';
import { LayerManager } from '@/framework/view/layers';
import type { BossSkin, FightReport } from './FightReport';

/** The id of the text for a lost fight, which says where to grow stronger. */
export const DEFEAT = 12353;

/** What a mode does around a fight; all of it may be left out. */
export interface FightEnding {
  /** The picture of the field. */
  background?: string;
  boss?: BossSkin;
  /** The screen that has waited for the reply, where one has: over another opens neither replay nor result. */
  on?: BaseView;
  /** The option that lets the player do without the replay, or whether he does. */
  skip?: keyof typeof SettingIds | boolean;
  /**
   * What shows after the replay: a record for `CommResultView`, whose `rewardList` flies up when it closes. A function
   * is called only then. Where the next fight takes the place of this one, or the player has turned to another page, a
   * result would cover that: then a toast says how it ended, and the rewards fly up at once.
   */
  result?: ResultRecord | ((isWon: boolean) => ResultRecord | undefined);
  /** Opens a result of the mode's own, which lists the gains, unless the next fight would lie under it. */
  open?: (isWon: boolean) => BaseView | undefined;
  /** Items that fly up as soon as the replay is over, where no result of the mode's own lists them. */
  gains?: unknown;
}

/** Whether the player's side has won. A report that names no attackers is one of his own attacks. */
export function isFightWon({ ais, v }: FightReport): boolean {
  const isAttacker = !ais || isAmong(ais, AvatarUtil.getAid());
  return Boolean(Number(v)) === isAttacker;
}

/**
 * Replays a fight, shows its result and its gains. Without a report these come at once, and the fight counts as won.
 * Resolves to whether it was won when the result has closed, in whatever way: then the mode goes on. Whoever leaves the
 * home scene during the replay, as for another server, sees no result.
 */
export async function playThenResult(
  report: FightReport | null | undefined,
  { background, boss, on, skip, result, open, gains }: FightEnding = {},
): Promise<boolean> {
  const isWon = !report || isFightWon(report);
  const recordOf = () => (typeof result === 'function' ? result(isWon) : result);
  const endInPassing = (isUnseen = false) => {
    // A mode whose `result` gives nothing tells that end itself.
    const isUntold = open || (isUnseen && !result);
    tellInPassing(recordOf() ?? (isUntold ? { isSucceed: isWon } : undefined));
    if (gains) services.showItems(gains);
  };
  if (inPassing.holds || (on && App.ViewManager.mainScreen !== on)) {
    endInPassing(Boolean(report));
    return isWon;
  }
  const isSkipped = typeof skip === 'string' ? services.hasSetting(skip) : skip;
  // What the fight has changed, such as the player's place, isn't read before how it ended.
  let showAgain = () => {};
  if (report && !isSkipped) {
    const shown = { ...report, bgStr: background ?? report.bgStr };
    const wasAtHome = isAtHome();
    const isReplaced = await new Promise<boolean>((onEnd) => {
      const end = (isReplaced = false) => {
        // Not later, when the next fight would hold it back.
        if (isReplaced) endInPassing();
        else showAgain = stage.keepPicture();
        onEnd(isReplaced);
      };
      services.playFight(shown, end, boss);
    });
    if (isReplaced || (wasAtHome && !isAtHome())) {
      showAgain();
      return isWon;
    }
  }
  let record: ResultRecord | undefined;
  let screen: BaseView | undefined;
  try {
    record = recordOf();
    screen = record ? App.ViewManager.open(ViewConst.CommResultView, withWords(record)) : open?.(isWon);
  } finally {
    if (screen) whenWhole(screen, showAgain);
    else showAgain();
  }
  if (gains && (record || !screen)) services.showItems(gains);
  if (screen?.isShow()) await new Promise<void>((onClose) => void screen.own(onClose));
  return isWon;
}

/**
 * The `outcome` of a row whose screen replays the fight itself, which it does only in time: of a late reply the player
 * reads how it ended.
 */
export function tellLateFight(
  { rst }: { rst?: FightReport },
  _args: readonly unknown[],
  { isLate }: { isLate?: boolean },
): void {
  if (isLate) void playThenResult(rst);
}

/** The same where the screen replays what the model tells it: of a reply after it has closed it hears nothing. */
export function tellMissedFight(viewId: number): typeof tellLateFight {
  return (body, args, { isLate }) =>
    tellLateFight(body, args, { isLate: isLate || !App.ViewManager.isOpen(viewId) });
}

/** The home scene has the layer of the popups on the stage. */
function isAtHome(): boolean {
  return LayerManager.UI_Popup.parent !== null;
}

function tellInPassing(record: ResultRecord | undefined): void {
  if (!record) return;
  const text = wordsOf(withWords(record));
  if (text) services.toast(text);
  const won = gainsOf(record);
  if (won) services.showItems(won);
  record.closeClicked?.();
}

const wordsOf = (record: ResultRecord) => descriptionOf(record) || record.text;

/** A victory without words shows in what it brings; a defeat says what helps. */
function withWords(record: ResultRecord): ResultRecord {
  return record.isSucceed === false && !wordsOf(record) ? { ...record, failText: trRich(DEFEAT) } : record;
}
