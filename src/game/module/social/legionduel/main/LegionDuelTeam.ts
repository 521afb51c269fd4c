/*
 * Fills one team's card from the guild's record; it keeps no state, so each change needs another
 * `show`.
 */
import { skinned } from '@/engine/ui/Component';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import type { LegionDuelGuildVo } from '../records';

const HEADING = 14274;
const JOIN = 14275;
const LEAVE = 14276;

/** One team: who is in it, and the way in or out. */
export class LegionDuelTeam extends skinned(BasePart, 'LegionDuelTeamSkin') {
  show(team: number, { teams, myTeam }: LegionDuelGuildVo, mayChoose: boolean): void {
    this.headingLb.textFlow = trRich(HEADING, NumberToChinese(team));
    // A team without members gives an empty text.
    this.membersLb.text = (teams?.[team] ?? []).map(({ n }) => n).join('\n');
    // With `myTeam` at 2, only team 2 keeps its button; at 0, all three have one, provided the
    // player may choose.
    this.teamBtn.visible = mayChoose && (!myTeam || myTeam === team);
    this.teamBtn.textId = myTeam ? LEAVE : JOIN;
  }
}
