/*
 * Shows the ranking of players or of guilds on a shared board that asks for further pages as
 * needed. The pages gather in the model, not here: the board reads them through the callbacks
 * given to `showBoard`, and the controller adds a reply only if it fits the current tab and the
 * next page. The gathered pages are therefore cleared when a tab is shown and when the view
 * closes.
 */
import { CommRankItem2 } from '@/common/rank/CommRankItem2';
import { RankBoardView } from '@/common/rank/RankBoardView';
import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { bossLines } from '@/game/module/adventure/shared/bossLines';
import { BossRankTab } from '@/game/module/adventure/shared/bossModes';
import { rankRows } from './CrusadeModel';

const TITLE = 7155;
const PLACE = 10331;
const POINTS = 10726;
const MY_PLACE = 10622;
const MY_POINTS = 10723;
const GUILD_PLACE = 11757;
const GUILD_POINTS = 11758;
const UNRANKED = 9181;
/** By `BossRankTab`. */
const TABS = [
  { name: 11782, who: 10332, note: 11760 },
  { name: 11783, who: 10510, note: 11759 },
] as const;

/** All players and all guilds by their points against the demon god, page by page. */
export class CrusadeRankView extends RankBoardView {
  override open(): void {
    super.open();
    this.#showTab(BossRankTab.PERSON);
  }

  override close(): void {
    super.close();
    crusade().clearRankInfo();
  }

  #showTab(chosen: number): void {
    const { who, note } = TABS[chosen] ?? TABS[0];
    // Must come before the board is shown. The controller clears only when the tab differs from
    // the last one asked for, so the same tab opened again would go on after its old pages.
    crusade().clearRankInfo();
    this.showBoard({
      title: tr(TITLE),
      columns: [PLACE, who, POINTS].map((id) => tr(id)),
      tabs: { names: TABS.map(({ name }) => tr(name)), chosen, choose: (tab) => this.#showTab(tab) },
      note: trRich(note),
      cell: CommRankItem2,
      rows: () => bossLines(rankRows(crusade().rs, chosen)),
      // `cp` is -1 after clearing and becomes the page number with the first reply.
      hasCome: () => crusade().cp >= 0,
      more: () => this.applyFunc(ProtoType.CRUSADE_LOADRANK_REQ, chosen),
      own: () => ownLines(chosen === BossRankTab.ALL),
    });
  }
}

const crusade = () => App.ControllerManager.getControllerModel(ControllerConst.Crusade);

/** Until the first page has come, the player has neither place nor points. */
function ownLines(isOfGuilds: boolean): [Rich, Rich] {
  const { cp, rs, pr, pp, lr, me } = crusade();
  // Place 3 is shown as 3, while 0 or less gives the text for the unranked.
  const placeOf = (place: number) => (place > 0 ? place : trRich(UNRANKED));
  if (cp < 0 && !rs.length)
    return [trRich(MY_PLACE, placeOf(0)), trRich(isOfGuilds ? GUILD_POINTS : MY_POINTS, 0)];
  // The guild's points come with the ranking itself, in `me`, whereas the player's own are kept in
  // the model apart from it.
  if (isOfGuilds) return [trRich(GUILD_PLACE, placeOf(lr)), trRich(GUILD_POINTS, me?.p ?? 0)];
  return [trRich(MY_PLACE, placeOf(pr)), trRich(MY_POINTS, pp)];
}
