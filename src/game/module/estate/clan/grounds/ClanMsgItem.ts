/*
 * Shows one clan level with its badge, name, experience and pupil capacity, and marks the level
 * the clan stands at. That flag is no part of the config row; ClanMsgView adds it when it builds
 * the list.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { ClanLvRow } from '../clanRows';
import { levelBadge } from '../clanScreens';

const EXPERIENCE = 12419;
const CAPACITY = 12420;

/** A level of the clan. */
export class ClanMsgItem extends skinned(BaseCell<ClanLvRow & { isCurrent: boolean }>, 'ClanMsgItemSkin') {
  protected override dataChanged(): void {
    const { id, name, exp, pupilnum, isCurrent } = this.data;
    this.lvImg.source = levelBadge(id);
    this.nameLb.text = name;
    this.expLb.textFlow = trRich(EXPERIENCE, exp);
    this.numLb.textFlow = trRich(CAPACITY, pupilnum);
    this.currentImg.visible = isCurrent;
  }
}
