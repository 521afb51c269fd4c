import type { Container } from 'pixi.js';
import type { Box } from '@/engine/ui/Box';
import { Component, skinned } from '@/engine/ui/Component';
import { screenOf } from '../frame/screenOf';
import { placeTip, type TipSide } from './placeTip';

const PADDING = 24;

/** The frame of a tip that hangs at what was tapped: paper around the part that it `fits`. A tap beside it closes. */
export class AnchoredTip extends skinned(Component, 'AnchoredTipSkin', { fits: 'bodyGp' }) {
  #target: { x: number; y: number; width: number; height: number } | undefined;
  #side: TipSide = 'below';
  #content: Box | undefined;

  /** Without a target the tip stands in the middle. */
  hangAt(target: Container | undefined, side: TipSide = 'below'): void {
    // Its place is noted now: the cell that was tapped may show another row soon.
    const from = target?.parent && this.toLocal({ x: 0, y: 0 }, target);
    const to = from && this.toLocal({ x: target.width, y: target.height }, target);
    this.#target =
      from && to ? { x: from.x, y: from.y, width: to.x - from.x, height: to.y - from.y } : undefined;
    this.#side = side;
    this.#place();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.closeArea.on('pointertap', () => screenOf(this)?.closeSelf());
    this.on('resize', this.#place, this);
  }

  protected override enterStage(): void {
    super.enterStage();
    this.#content?.off('resize', this.#place, this);
    this.#content = screenOf(this)?.part<Box>(this.fits);
    this.#content?.on('resize', this.#place, this);
    this.#place();
  }

  #place(): void {
    const content = this.#content;
    if (!content) return;
    const box = { width: content.width + 2 * PADDING, height: content.height + 2 * PADDING };
    const { x, y } = this.#target
      ? placeTip(this.#target, box, this, this.#side)
      : { x: (this.width - box.width) / 2, y: (this.height - box.height) / 2 };
    Object.assign(this.paperImg, { left: x, top: y, ...box });
    Object.assign(content, { left: x + PADDING, top: y + PADDING });
  }
}
