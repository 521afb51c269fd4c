import type { Look } from '@/common/figure/look';
import { say } from '@/common/growth/wording';
import type { Rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import { LegionConfig } from '@/game/module/social/legion/LegionConfig';
import type { LegionDuelMatchVo, LegionDuelSideVo } from './records';
import { present } from './records';

/** One side of a match: a guild by its flag, or a fighter by his head. */
export interface SideCard {
  flagId?: number | undefined;
  fighter?: Look | undefined;
  name: string | undefined;
  lines?: readonly Rich[];
  /** The picture that says whether it has won. */
  mark?: string | undefined;
}

/** The pictures of a victory and of a defeat. */
export type Marks = readonly [won: string, lost: string];

export const SMALL_MARKS: Marks = ['zm_font_sheng_png', 'zm_font_bai_png'];

/** The card of one side, wherever two meet. Without anybody it shows an empty place. */
export class LegionDuelSide extends skinned(Component, 'LegionDuelSideSkin', {
  markWidth: 48,
  markLeft: -4,
  markTop: -4,
}) {
  show(card: SideCard | undefined): void {
    const { flagId, fighter, name, lines = [], mark = '' } = card ?? {};
    this.voidImg.visible = !card;
    this.flagImg.source = LegionConfig.getFlagImgStr(flagId);
    this.headIcon.visible = fighter !== undefined;
    if (fighter) this.headIcon.update({ avo: fighter }, undefined, undefined, false);
    this.nameLb.text = name;
    for (const [index, label] of [this.firstLb, this.secondLb].entries()) {
      say(label, lines[index]);
    }
    this.markImg.source = mark;
  }

  /** Shows a guild of a match. Once the match is decided, one without an opponent has won. */
  showGuild(
    match: LegionDuelMatchVo,
    side: 'left' | 'right',
    [won, lost]: Marks,
    line?: (guild: LegionDuelSideVo) => Rich,
  ): void {
    const guild = present(match[side]);
    const isAlone = !present(match.left) || !present(match.right);
    const mark = !match.win ? '' : isAlone || guild?.lid === match.win ? won : lost;
    this.show(guild && { flagId: guild.flagId, name: guild.legName, lines: line ? [line(guild)] : [], mark });
  }
}
