import { attributes } from '@sandbox/attributes';
import { defineSandbox } from '@sandbox/module';
import { gainsOf } from '@sandbox/modules/growth/equipment';
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { mapToPower } from '@/framework/helpers/attributes';

const HOME = 10000;
const BAG = 30001;

const {
  pack_btn,
  bag_btn,
  pack_item,
  item_use,
  pack_equip,
  equip_wear,
  home_btn,
  main_task,
  task_first,
  task_close,
} = GuideFingerIds;
const { xiulian_btn, jiqi_btn } = GuideFingerIds;

/** What a piece of equipment adds to the combat power. */
const powerOfPiece = (id: number) =>
  mapToPower(gainsOf(id), (attribute) => attributes.find(([known]) => known === attribute)?.[3] ?? 0);
const [SWORD, ROBE] = [3001, 3003];

/** The screen, what the finger points at, what is said, and how large the light is if it is round. */
type Step = [viewid: number | undefined, fingerid: number | undefined, tip: string, circlescale?: number];

/** The way of a new player. Where nothing is pointed at, the screen itself is to be seen, and stays light. */
export const steps: readonly Step[] = [
  [HOME, undefined, '仙路漫漫，始于足下。修为满了便能突破，变得更强。'],
  [HOME, jiqi_btn, '修为已满！点这里突破境界。', 2.1],
  [HOME, xiulian_btn, '突破成功，你已是炼气二重！\n点这里修炼：每过10息，修为增长一次。'],
  [HOME, undefined, '灵气正汇入丹田，头像旁的修为随之增长。'],
  [HOME, pack_btn, '再看看随身带了些什么：丹药与装备都能提升战力。'],
  [undefined, bag_btn, '行囊虽小，丹药、装备都收在“随身”里。'],
  [BAG, pack_item, '入门弟子都有的聚气丹：增加真元，攻击随之更高。点开看看。'],
  [undefined, item_use, '服下它，真元即刻增加。'],
  [BAG, pack_equip, '绿色箭头表示比身上穿的更强。点开看看。'],
  [undefined, equip_wear, `穿戴起来，战力立刻提升${powerOfPiece(SWORD)}。`],
  [BAG, pack_equip, '还有一件，也别落下。'],
  [undefined, equip_wear, `一并穿上，战力再添${powerOfPiece(ROBE)}。`],
  [BAG, home_btn, '该回去了：做成的事有酬劳可领。'],
  [HOME, main_task, '每做成一件事，都有一份酬劳。点开主线。'],
  [undefined, task_first, '领取你的第一份酬劳。'],
  [undefined, task_first, '还有一份。'],
  [undefined, task_close, '不知该做什么时，便来“主线”看看。往后的路，要自己走了。'],
];

/** The number by which channels know that the tutorial is done. */
export const LAST_STEP = 10306;
const FIRST = LAST_STEP - steps.length + 1;

/** The first steps of a new player: he breaks through and cultivates, then looks into his bag and takes his first rewards. */
export default defineSandbox({
  tables: {
    guide_base: Object.fromEntries(
      steps.map(([viewid, fingerid, tip, circlescale], index) => {
        const step = FIRST + index;
        const nextstep = steps[index + 1] && step + 1;
        return [
          step,
          {
            ...{ step, group: 1, nextstep, viewid, fingerid, tip, circlescale },
            shadow: Number(Boolean(fingerid)),
          },
        ];
      }),
    ),
  },
  pictures: {
    xszy_img_head_f_5_png: {
      kind: 'portrait',
      wears: ['yf_f_12', 'tz_f_fs9', 'tz_f_lx1', 'tz_f_mm2', 'tz_f_yj2', 'tz_f_zb2', 'tz_f_sp3'],
    },
  },
  texts: {
    1818: '引路仙子',
    1819: '跳过 >>',
    1820: '跳过之后不再有人指引，确定要自己走吗？',
    1821: '再想想',
    1822: '自己走',
  },
});
