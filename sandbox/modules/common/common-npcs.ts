import { byId } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { AvaGender } from '@/common/config/FaceType';

/** Id, name, realm level, and where somebody stands in the sect. */
const people: [id: number, name: string, level: number, sex: number, position: string, desc: string][] = [
  [101, '青云长老', 45, AvaGender.MALE, '掌门', '{0}修为，执掌青云门已有{1}载。'],
  [102, '素心仙子', 36, AvaGender.FEMALE, '传功', '{0}修为，门中心法皆由她传授。'],
  [103, '铁手张', 24, AvaGender.MALE, '炼器', '{0}修为，一双铁手打过{1}年铁。'],
  [104, '药老', 28, AvaGender.MALE, '炼丹', '{0}修为，丹房的炉火{1}年未熄。'],
];

const monsters: [id: number, name: string, model: number, level: number, race: number][] = [
  [1001, '灵狐', 3001, 3, 4],
  [1002, '月狮', 3002, 12, 4],
  [1003, '赤鳞妖王', 3003, 25, 2],
];

/** People of the sect, and monsters alone and in groups. */
export default defineSandbox({
  tables: {
    npc_base: byId(
      people.map(([id, name, level, sex, position, desc], index) => ({
        id,
        name,
        level,
        sex,
        position,
        desc,
        time: 30 + index * 20,
        model: 1000 + id,
        image: `npc_head_${sex === AvaGender.FEMALE ? 'f' : 'm'}_${[5, 3, 4, 2][index]}_png`,
        sectpos: index + 1,
        sectnmae: '青云门',
        racetye: 1,
      })),
    ),
    npc_monster: byId(
      monsters.map(([id, name, model, level, racetye]) => ({
        id,
        name,
        model,
        level,
        racetye,
        image: `npc_beast_${id}_png`,
        hptransform: level * 50,
      })),
    ),
    npc_group: {
      1: { pos3: 1001, pos2: 1001, pos4: 1001 },
      2: { pos3: 1002, pos1: 1001, pos5: 1001 },
      3: { pos3: 1003, pos2: 1002, pos4: 1002 },
    },
  },
  pictures: {
    'npc_beast_100*_png': { icon: ['fox', 'lion', 'sea-dragon'], tone: ['amber', 'cyan', 'red'] },
  },
});
