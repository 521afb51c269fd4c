import { removeTweens } from '@/engine/motion/tween';
import { Palette } from '@/engine/Palette';
import type { Rich } from '@/engine/text/Rich';
import type { Box } from '@/engine/ui/Box';
import type { Group } from '@/engine/ui/Group';
import { Label } from '@/engine/ui/Label';
import type { BaseView } from '@/framework/view/BaseView';

/** Milliseconds: before the first line, from one to the next, in which each fades in; until one may go on; of a blink. */
const FIRST = 500;
const PACE = 1300;
const FADE = 1000;
const READING = 6000;
const BLINK = 450;

const LINE = { size: 32, width: 620, lineSpacing: 16, alpha: 0, color: Palette.cream, textAlign: 'center' };

/** A screen with a ground that takes the taps, a group for the lines, and words that ask for a tap. */
type Teller = BaseView & { rectBg: Box; contentGp: Group; continueLb: Box };

/** Lets the lines of a story fade in one after another. A tap shows them all, the next one closes the screen. */
export function tellLines(screen: Teller, texts: readonly Rich[]): void {
  const { rectBg, contentGp, continueLb } = screen;
  const lines = texts.map((text, index) => {
    const line = contentGp.addChild(Object.assign(new Label(), LINE));
    line.textFlow = text;
    screen.own(() => line.destroy());
    screen
      .tween(line)
      .wait(PACE * index + FIRST)
      .to({ alpha: 1 }, FADE);
    return line;
  });
  const blink = () => {
    if (continueLb.visible) return;
    continueLb.visible = true;
    screen
      .tween(continueLb, { loop: true })
      .set({ alpha: 0 })
      .to({ alpha: 1 }, BLINK)
      .to({ alpha: 0 }, BLINK);
  };
  const showAll = () => {
    removeTweens(...lines);
    for (const line of lines) line.alpha = 1;
    blink();
  };
  continueLb.visible = false;
  screen.after(READING, blink);
  screen.tap(rectBg, () => (continueLb.visible ? screen.closeSelf() : showAll()));
}
