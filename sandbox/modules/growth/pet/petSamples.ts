import { itemIds } from '@sandbox/itemIds';

export const petItem = itemIds('growth', 'Pet');

/** By template id from 1: name, quality, pictogram, tone, and its bloodline skill with a pictogram. */
export const pets = [
  ['白狐', 3, 'fox', 'snow', '魅影', 'fox-tail'],
  ['啸山虎', 4, 'tiger', 'orange', '虎啸', 'tiger-head'],
  ['玄甲龟', 2, 'turtle', 'jade', '玄甲', 'turtle-shell'],
  ['沧海蛟', 5, 'sea-dragon', 'cyan', '翻江', 'big-wave'],
  ['玉兔', 1, 'rabbit', 'snow', '捣药', 'moon'],
  ['九色鹿', 4, 'deer', 'gold', '祥瑞', 'deer-head'],
  ['霜月狼', 3, 'wolf-howl', 'blue', '啸月', 'fangs'],
] as const;

/** The pieces of the white fox are among the common samples. */
export const pieceOf = (tid: number) => (tid === 1 ? 1610 : petItem(100 + tid));

/** The item quality that looks like a pet's quality or a skill's grade. */
export const itemQuality = (grade: number) => [2, 4, 7, 10, 13][grade - 1] ?? 1;

export const [FODDER, FINE_FODDER, AWAKE_STONE] = [petItem(1), petItem(2), petItem(3)];
