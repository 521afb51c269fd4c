import { BaseButton } from '@/common/button/BaseButton';
import { Palette } from '@/engine/Palette';
import { Group } from '@/engine/ui/Group';
import { Label } from '@/engine/ui/Label';

/** A line that outlives the pages on which it stands. */
class Answer extends Label {
  override destroy(): void {
    this.removeFromParent();
  }
}

/** Says what the last popup called back. */
export const told = Object.assign(new Answer('还没有回答'), { size: 22, color: Palette.cream });

export function tell(text: string): () => void {
  return () => {
    told.text = text;
  };
}

/** A button for each sample, which opens it. */
export function choices(samples: Record<string, () => void>): Group {
  const group = new Group();
  group.layout = 'tile columns=4 gap=12';
  for (const [label, open] of Object.entries(samples)) {
    const button = Object.assign(new BaseButton(), { label, width: 156, height: 56, size: 22 });
    button.on('pointertap', open);
    group.addChild(button);
  }
  return group;
}
