import { ItemIds } from '@/common/config/ItemIds';
import { functionIds } from '@/framework/ids/functionIds';
import { ProtoType } from '@/framework/ids/ProtoType';

export const FaBaoConst = {
  ...functionIds([
    // The main screen shows another treasure; it has closed.
    'FABAO_VIEW_LIST_SELECT',
    'FABAO_VIEW_CLOSE_UPDATE',
  ]),
  RESONANCE_ACT_REQ: ProtoType.FABAO_RESONANCE_ACT_REQ,
  RESONANCE_UP_REQ: ProtoType.FABAO_RESONANCE_UP_REQ,
};

/** The pages of the upgrade panel. */
export const FaBaoUpType = { level: 1, star: 2, spirit: 3 } as const;
export type FaBaoUpType = (typeof FaBaoUpType)[keyof typeof FaBaoUpType];

/** The pictures of a treasure's label in the pavilion: 1 activate, 2 its level, 3 a part's star, 4 a part's level. */
export const FaBaoVoShowFrameSource: Readonly<Record<number, readonly string[]>> = {
  1: ['fb_caption_todo1_png'],
  2: ['fb_caption_todo2_png'],
  3: ['fb_caption_todo3_png'],
  4: ['fb_caption_todo4_png'],
};

/** What the head bar shows above the screens of treasures. */
export const JADES = [ItemIds.FAIRYJADE, ItemIds.WHITEJADE, ItemIds.DARKJADE];
