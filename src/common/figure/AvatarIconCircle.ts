import type { Words } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import type { LookEntry } from './AvatarIcon';
import { figureSources } from './figureSources';
import { pathBadge } from './pathBadge';

/** The head of a player in a round frame, with the badge of the path and, where wanted, name and guild position. */
export class AvatarIconCircle extends skinned(Component, 'AvatarIconCircleSkin') {
  /** Shows a player, or the own role without one. The name shows in this colour, or another text in its place. */
  update(entry?: LookEntry, nameColour?: Numeric, text?: Words, showsBadge = true): void {
    this.avatarIcon.visible = true;
    this.avatarIcon.update(entry);
    const { look } = this.avatarIcon;
    this.jobImg.visible = showsBadge;
    if (figureSources.hasPaths()) this.updateIconImg(entry ? look?.job : figureSources.job());
    this.nameLb.text = '';
    if (nameColour !== undefined && nameColour !== '') {
      this.nameLb.color = nameColour;
      this.nameLb.text = look?.n ?? '';
    }
    if (text) this.nameLb.textFlow = text;
  }

  /** Shows the badge of a path. */
  updateIconImg(job?: number): void {
    this.jobImg.source = pathBadge(job);
  }

  /** Shows a position in the guild. */
  showJob(position: number): void {
    const { name, icon } = figureSources.guildPosition(position);
    this.positionGp.visible = true;
    this.positionLb.text = name;
    this.positionImg.source = icon;
  }

  /** Leaves only the frame. */
  setDikuang(): void {
    for (const part of [this.avatarIcon, this.jobImg, this.positionGp]) part.visible = false;
    this.nameLb.text = '';
  }

  isShowBg(shown = true): void {
    this.bgImg.visible = shown;
  }
}
