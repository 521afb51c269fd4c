/*
 * Draws one day task as a card on a winding board. The constructor sets what stays fixed: place,
 * line to the next card, icon and text. After that, setData brings the progress, the mark for a
 * taken reward and the glow of today's task, and may be called again and again.
 */
import type { TaskRecord } from '@/common/activity/tasks';
import { ItemConfig } from '@/common/config/ItemConfig';
import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { toNumber, toPairList } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { showClip } from '@/game/module/festival/shared/game/clips';
import { previewReward } from './previewReward';
import type { MissionRow } from './WishSpringConfig';

const COUNT = 13691;
const PROGRESS = 13692;

const PER_LINE = 3;
const PITCH = { x: 224, y: 236 };

/** A day task on the board, which winds from line to line: to the right, down, to the left, down. */
export class WishSpringTaskPanel extends skinned(BasePart, 'WishSpringTaskPanelSkin') {
  /** Set while it is today's task. */
  #removeGlow: (() => void) | undefined;

  constructor(
    index: number,
    private readonly mission: MissionRow,
    private readonly hasNext: boolean,
  ) {
    super();
    const [line, place] = [Math.floor(index / PER_LINE), index % PER_LINE];
    const goesLeft = line % 2 === 1;
    const [{ k, v } = { k: 0, v: 0 }] = toPairList(mission.reward);
    this.position.set(PITCH.x * (goesLeft ? PER_LINE - 1 - place : place), PITCH.y * line);
    this.lineGp.visible = hasNext;
    // The last place of a line points down whichever way the line runs, so this is asked before
    // the direction.
    this.lineGp.angle = place === PER_LINE - 1 ? 90 : goesLeft ? 180 : 0;
    this.iconImg.source = ItemConfig.getItemIcon(k);
    this.countLb.textFlow = trRich(COUNT, v);
    this.titleLb.textFlow = formatTextFlow(mission.describe, this.#shown(mission.count));
    // Today's task glows and gives no preview on a tap; the other cards do.
    this.tap(this.cardGp, () => void (this.#removeGlow || previewReward(mission.reward)));
  }

  setData({ p = 0, g }: Partial<TaskRecord>, isToday: boolean): void {
    const goal = this.#shown(this.mission.count);
    this.lineImg.visible = this.hasNext && Boolean(g);
    // Both numbers pass through #shown to have the same unit, and progress stops at the goal: 7 of
    // 5 reads as 5 of 5.
    this.progressLb.textFlow = trRich(PROGRESS, Math.min(this.#shown(p), goal), goal);
    this.gotGp.visible = Boolean(g);
    // With ??= a glow that already runs is kept, so repeated calls don't start a second one.
    if (isToday) this.#removeGlow ??= showClip(this.scope, this.effectGp, 'ghxc_mc_lggq');
    else {
      this.#removeGlow?.();
      this.#removeGlow = undefined;
    }
  }

  /** Seconds are shown as minutes. */
  #shown(count: MissionRow['count']): number {
    return GameUtils.taskTransform(this.mission.mode, toNumber(count));
  }
}
