/*
 * Turns the links of an item's config row into a column of labels, some of which can be tapped.
 * Each update discards the old labels and builds new ones from the sources. Finding the sources,
 * deciding whether one can be followed and jumping are separate protected methods, so a subclass
 * can change one and keep the rest.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { type JumpLink, readLinks } from '@/common/jumpTexts';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { Palette } from '@/engine/Palette';
import { Component, skinned } from '@/engine/ui/Component';
import { Label } from '@/engine/ui/Label';
import type { Numeric } from '@/framework/helpers/rewards';

const NOWHERE = -1;

/** A list of the places where an item comes from; a tap goes there. */
export class ItemGetText extends skinned(Component, 'ItemGetTextSkin') {
  #gone: (() => void) | undefined;

  /** Lists the sources of an item. The callback follows a jump. */
  updateView(itemId: Numeric, gone?: () => void): void {
    this.#gone = gone;
    // Removing the children only detaches them; destroying each label also frees what it holds and
    // its tap listener.
    for (const label of this.linksGp.removeChildren()) label.destroy();
    for (const source of this.sourcesOf(itemId)) this.linksGp.addChild(this.#makeLabel(source));
  }

  protected sourcesOf(itemId: Numeric): JumpLink[] {
    return readLinks(ItemConfig.getItemData(itemId)?.link);
  }

  protected leadsSomewhere(jumpId: number): boolean {
    return jumpId !== NOWHERE;
  }

  protected jump(jumpId: number): void {
    ViewMapUtils.jumpToDlg(jumpId);
    this.#gone?.();
  }

  protected override leaveStage(): void {
    super.leaveStage();
    // The callback lasts only while the list is on the stage, so a list shown again needs another
    // updateView to have one.
    this.#gone = undefined;
  }

  #makeLabel({ caption, jumpId }: JumpLink): Label {
    const label = Object.assign(new Label(caption), {
      size: 22,
      color: Palette.enough,
      height: 40,
      verticalAlign: 'middle',
    });
    // A source that leads nowhere stays plain text, without underline, hand cursor or listener.
    if (!this.leadsSomewhere(jumpId)) return label;
    label.underline = true;
    label.eventMode = 'static';
    label.cursor = 'pointer';
    label.on('pointertap', () => this.jump(jumpId));
    return label;
  }
}
