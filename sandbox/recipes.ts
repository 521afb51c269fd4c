/** What can be made: its name and item, the level of its recipe, and what it takes. */
type Recipe = readonly [name: string, item: number, lv: number, req: string];

export const pillRecipes: readonly Recipe[] = [
  ['聚气丹', 1001, 1, '1101:2'],
  ['养元丹', 1002, 1, '1101:2;1102:1'],
  ['洗髓丹', 1003, 1, '1101:3;1102:2;1104:1'],
  ['培元丹', 1004, 2, '1102:3;1104:2'],
  ['凝神丹', 1005, 2, '1103:2;1104:2;1107:1'],
  ['筑基丹', 1006, 3, '1104:4;1107:2'],
  ['清灵丹', 1007, 2, '1105:2;1301:5'],
  ['玄黄丹', 1008, 3, '1105:3;1106:2'],
  ['紫府丹', 1010, 3, '1106:3;1108:2'],
  ['九转金丹', 1011, 3, '1108:3;1109:2'],
  ['太清神丹', 1012, 3, '1109:3;1110:2'],
];

export const gearRecipes: readonly Recipe[] = [
  ['青锋剑', 3001, 1, '1201:5;1203:1'],
  ['束发玉冠', 3002, 1, '1201:3;1205:1'],
  ['流云道袍', 3003, 2, '1101:8;1203:2;1205:1'],
  ['紫金护腕', 3006, 3, '1203:6;1205:3'],
  ['白玉腰带', 3004, 1, '1202:4;1301:5'],
  ['踏云靴', 3005, 2, '1202:6;1302:5'],
  ['赤霄剑', 3009, 3, '1204:6;1206:2;1303:3'],
  ['凤纹玉佩', 3007, 3, '1206:3;1305:2;1306:1'],
  ['乾坤戒', 3008, 3, '1207:2;1208:1;1304:2'],
];

const takes = (item: number) => (recipe: Recipe) =>
  recipe[3].split(';').some((need) => need.startsWith(`${item}:`));

/** What an item is good for in the workshops, as a sentence; empty where it is for nothing. */
export function madeOf(item: number): string {
  const [pills, gear] = [pillRecipes, gearRecipes].map((recipes) =>
    recipes.filter(takes(item)).map(([name]) => name),
  );
  const uses = [pills?.length && `炼制${pills.join('、')}`, gear?.length && `锻造${gear.join('、')}`].filter(
    Boolean,
  );
  return uses.length ? `可用来${uses.join('，或')}。` : '';
}
