import type { Container } from 'pixi.js';
import { SlotIcon } from '@/common/growth/SlotIcon';
import { removeTweens } from '@/engine/motion/tween';
import { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import type { BaseView } from '@/framework/view/BaseView';

/** A clip with its corner on the slot, and the glow that fades under it. */
export const Flash = {
  raised: { clip: 'qhjjAct', x: -15, y: -20, glow: 'qhjjzb_mc_gy_0001_png', pulses: true },
  ensouled: { clip: 'equipJkAct', x: -15, y: -20, glow: 'fmjjzb_mc_gy_0001_png', pulses: true },
  rune: { clip: 'qhjjzb_mc_xlz', x: 8, y: 0, glow: 'qhjjzb_mc_gy_0001_png', pulses: false },
} as const;
export type Flash = (typeof Flash)[keyof typeof Flash];

/** What ends the flash that runs on a slot. */
const running = new WeakMap<SlotIcon, () => void>();

/** Lets the slot at a place of a list flash; a new flash takes the place of one that still runs. */
export function flashSlot(
  screen: BaseView,
  list: Container,
  index: number,
  { clip, x, y, glow, pulses }: Flash,
): void {
  const slot = list.children.find((cell) => cell instanceof SlotIcon && cell.itemIndex === index);
  if (!(slot instanceof SlotIcon)) return;
  running.get(slot)?.();
  const { faceGp, iconImg } = slot;
  const overlay = (source: string, size: number) => {
    const place = { width: size, height: size, horizontalCenter: 0, verticalCenter: 0, eventMode: 'none' };
    return faceGp.addChild(Object.assign(new Image(source), place));
  };
  const [shine, echo] = [overlay(glow, 100), overlay(pulses ? String(iconImg.source) : '', 72)];
  screen.clip(faceGp, clip, { playNum: 1, x, y });
  const end = screen.own(() => {
    for (const image of [shine, echo, iconImg]) removeTweens(image);
    for (const image of [shine, echo]) image.destroy();
    iconImg.scale.set(1);
    App.MCUtils.removeEffect(faceGp, clip);
  });
  running.set(slot, end);
  screen.tween(shine).to({ alpha: 0 }, 450);
  if (!pulses) return;
  for (const image of [iconImg, echo]) image.origin.set(image.width / 2, image.height / 2);
  screen.tween(iconImg).to({ scale: 1.2 }, 150).to({ scale: 0.98 }, 260).to({ scale: 1 }, 170);
  screen
    .tween(echo)
    .set({ alpha: 0 })
    .to({ scale: 1.2, alpha: 1 }, 150)
    .to({ scale: 0.98, alpha: 0.4 }, 260)
    .to({ scale: 1, alpha: 0 }, 170);
}
