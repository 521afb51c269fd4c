/*
 * Gathers the festival modules into one list and derives from it the types by which their models
 * are looked up. Most entries are ready-made values from their own folders, while Newyear and
 * WishSpring are put together here from a name, a config and a controller. `as const` keeps each
 * entry's exact type, and `satisfies` checks it against ModuleEntry without widening it. The
 * global declaration at the end reads those exact types, so adding an entry to the list also
 * updates the types, with no second place to edit.
 */
import type { ModelsOf } from '@/framework/module/ControllerManager';
import { clanactivity } from './clanactivity/clanactivity';
import { nqDuanWu } from './nqduanwu/nqDuanWu';
import { anniversary } from './anniversary/anniversary';
import { celebrate } from './celebrate/celebrate';
import { NewyearConfig } from './newyear/NewyearConfig';
import { NewyearController } from './newyear/NewyearController';
import { newYearAct } from './newyearact/newYearAct';
import { christmas } from './christmas/christmas';
import { WishSpringConfig } from './wishspring/WishSpringConfig';
import { WishSpringController } from './wishspring/WishSpringController';
import { swordDrawn } from './sworddrawn/swordDrawn';
import type { ModuleEntry } from '@/framework/module/Modules';
import { chongyangAct } from './festivals/chongyangAct';
import { chunhuiAct } from './festivals/chunhuiAct';
import { coolAct } from './festivals/coolAct';
import { doubleTenAct } from './festivals/doubleTenAct';
import { duanWu } from './festivals/duanWu';
import { goldenAutumn } from './festivals/goldenAutumn';
import { grainFestival } from './festivals/grainFestival';
import { huahaoAct } from './festivals/huahaoAct';
import { lidongAct } from './festivals/lidongAct';
import { melonField } from './melonfield/melonField';
import { lantern } from './lantern/lantern';
import { nydAct } from './nydact/nydAct';
import { winter } from './winter/winter';
import { midAutumn } from './midautumn/midAutumn';
import { midsummer } from './midsummer/midsummer';
import { prairieStyle } from './prairiestyle/prairieStyle';
import { qmRecall } from './qmrecall/qmRecall';
import { springtide } from './springtide/springtide';
import { threeYear } from './threeyear/threeYear';
import { twoYear } from './twoyear/twoYear';
import { yuandan } from './yuandan/yuandan';
import { vernalEquinox } from './equinox/vernalEquinox';
import { womanAct } from './equinox/womanAct';
import { moonAct } from './festivals/moonAct';
import { petCome } from './festivals/petCome';
import { qingMingWill } from './festivals/qingMingWill';
import { qixiAct } from './festivals/qixiAct';
import { ruixueAct } from './festivals/ruixueAct';
import { summerDayAct } from './festivals/summerDayAct';
import { summerFair } from './festivals/summerFair';

/**
 * Festivals, holidays, anniversaries and their games.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const festivalModules = [
  duanWu,
  grainFestival,
  summerDayAct,
  huahaoAct,
  lidongAct,
  moonAct,
  qixiAct,
  ruixueAct,
  doubleTenAct,
  chongyangAct,
  chunhuiAct,
  coolAct,
  petCome,
  qingMingWill,
  goldenAutumn,
  summerFair,
  midAutumn,
  midsummer,
  prairieStyle,
  qmRecall,
  springtide,
  anniversary,
  celebrate,
  twoYear,
  threeYear,
  swordDrawn,
  christmas,
  newYearAct,
  { name: 'Newyear', configs: [NewyearConfig], controller: NewyearController },
  nqDuanWu,
  melonField,
  winter,
  lantern,
  nydAct,
  { name: 'WishSpring', configs: [WishSpringConfig], controller: WishSpringController },
  clanactivity,
  yuandan,
  vernalEquinox,
  womanAct,
] as const satisfies readonly ModuleEntry[];

declare global {
  // Interfaces of the same name merge, so this adds the festival models to whatever else declares
  // ControllerModels. The body stays empty because everything comes from `extends`. If the list
  // lost its `as const` or were annotated as a plain ModuleEntry array, the exact names and
  // controllers would no longer be there for ModelsOf to read.
  interface ControllerModels extends ModelsOf<typeof festivalModules> {}
}
