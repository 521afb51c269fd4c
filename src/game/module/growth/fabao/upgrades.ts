/*
 * Turns the state of a treasure into the description an upgrade panel draws: the step with its
 * cost, the rows of now and next, and a button that sends the matching request. One entry function
 * picks the builder; the builder asks the treasure for the step and FaBaoConfig for the rows.
 * Nothing is kept between calls, so a description is a snapshot and has to be built again once the
 * treasure has changed.
 */
import type { ShenhunTextData } from '@/common/cell/ShenhunTextItem';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import { heldCount, namedPrice } from '@/common/growth/costText';
import type { StepAction } from '@/common/growth/StepButton';
import { type Step, step } from '@/common/growth/step';
import type { Upgrade } from '@/common/growth/UpgradePanel';
import { readLinks } from '@/common/jumpTexts';
import { helps, says } from '@/common/shortage';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { joinRich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import type { AttributeRow } from '@/framework/helpers/attributes';
import { accMul } from '@/framework/helpers/decimals';
import { cutOffNum } from '@/framework/helpers/numberText';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import type { ArgumentsOf, Callable } from '@/framework/module/functionTypes';
import { trRich } from '@/framework/tr';
import { FaBaoConfig } from './FaBaoConfig';
import { FaBaoUpType } from './FaBaoConst';
import type { FabaoPart, FabaoVo } from './FabaoVo';

export const GO_AND_GET = 10297;
const ASK_TO_GO = 10298;
const TOO_FEW = 706;
const AT_MOST = 710;
/**
 * The star page shows the first four rows of its list; further rows are dropped before their
 * values are formatted.
 */
const STAR_ROWS = 4;

/** What the upgrade panel shows of a treasure on one of its pages, with a part chosen. */
export function upgradeOf(treasure: FabaoVo, cellId: number, page: FaBaoUpType): Upgrade {
  // The spirit page concerns the treasure as a whole, so `cellId` plays no part in it.
  if (page === FaBaoUpType.spirit) return treasure.act ? spirit(treasure) : activation(treasure);
  const part = treasure.getFabaoPartVo(cellId);
  // A part that isn't there yet has neither level nor star, so both part pages offer its
  // activation first. This check must stay ahead of the choice below, which needs a real part.
  if (!part) return partActivation(treasure, cellId);
  return page === FaBaoUpType.level ? partLevel(treasure, part) : partStar(treasure, part);
}

function partActivation(treasure: FabaoVo, cellId: number): Upgrade {
  // The same step feeds the cost items, the panel and the button, so what is shown as short is
  // also what the button reacts to.
  const next = treasure.cellStep(cellId);
  return {
    step: next,
    heading: 703,
    now: FaBaoConfig.getFabaoCellActList(cellId, treasure.lv),
    items: next.cost.map((price) => ({
      item: { i: price.k, c: price.v },
      caption: trRich(704, ItemConfig.getItemName(price.k), heldCount(price), price.v),
    })),
    button: withSource(next, 705, sends(ProtoType.FABAO_PARTACTIVE_REQ, treasure.tid, cellId)),
  };
}

function partLevel(treasure: FabaoVo, part: FabaoPart): Upgrade {
  // The first argument is the level of the part, the second that of the treasure. Rows for
  // `part.lv + 1` are asked for even when the part is at its top; `top` then holds the texts for
  // that case.
  const at = (lv: number) => FaBaoConfig.getFabaoCellUpList(lv, treasure.lv);
  return {
    step: treasure.levelStep(part),
    now: lines(at(part.lv)),
    next: lines(at(part.lv + 1)),
    button: {
      label: 754,
      short: helps(753),
      run: sends(ProtoType.FABAO_PART_REQ, treasure.tid, part.pos),
    },
    top: { button: 700, next: lines(at(part.lv), true) },
  };
}

function partStar(treasure: FabaoVo, part: FabaoPart): Upgrade {
  const at = (star: number) =>
    FaBaoConfig.getFabaoCellStarAndBaseList(part.pos, star, treasure.lv)
      .slice(0, STAR_ROWS)
      .map(({ k, v }) => ({ k, v: cutOffNum(v, 0.01) }));
  // Computed once because the button needs it too: its `short` and `blocked` decide between
  // upgrading and going for the item.
  const next = treasure.starStep(part);
  return {
    step: next,
    now: lines(at(part.star)),
    next: lines(at(part.star + 1)),
    button: withSource(next, 714, sends(ProtoType.FABAO_PARTUP_REQ, treasure.tid, part.pos)),
    top: { button: 713, next: lines(at(part.star), true) },
  };
}

function activation(treasure: FabaoVo): Upgrade {
  // Being ready is the sole condition for the button's colour here, unlike the spirit page, which
  // greys it for a block and answers a shortage with a message.
  const next = treasure.activeStep();
  return {
    step: next,
    heading: 716,
    now: treasure.base?.attr,
    note: trRich(718, skillName(treasure, 1)),
    button: { label: 717, isGray: !next.ready, run: sends(ProtoType.FABAO_ACT_REQ, treasure.tid) },
  };
}

function spirit(treasure: FabaoVo): Upgrade {
  const { lv, tid } = treasure;
  const next = treasure.spiritStep();
  // The ratio is stored as a fraction and shown times 100, so 0.15 reads 15. Plain multiplication
  // would turn 0.07 into 7.000000000000001, hence `accMul`.
  const at = (level: number) =>
    joinRich([
      trRich(720, accMul(toNumber(FaBaoConfig.getUpgrade(level)?.ratio), 100)),
      trRich(721, skillName(treasure, level)),
    ]);
  return {
    step: next,
    heading: 719,
    titles: [trRich(764, lv), next.top ? 745 : trRich(764, lv + 1)],
    now: at(lv),
    next: at(lv + 1),
    costText: (price) => namedPrice(price, trRich(715, heldCount(price), price.v)),
    note: trRich(725, FaBaoConfig.getUpgrade(lv + 1)?.needstar),
    button: {
      label: 719,
      isGray: Boolean(next.blocked),
      short: helps(TOO_FEW),
      run: sends(ProtoType.FABAO_UP_REQ, tid),
    },
    top: { button: 745, next: joinRich([trRich(722), trRich(723)]) },
  };
}

/**
 * A treasure without `base`, or a level without a skill, gives an empty name, so the texts around
 * it can still be built.
 */
function skillName({ base }: FabaoVo, lv: number): string {
  return FaBaoConfig.getSkillBySymbol(base?.symbolid, lv)?.name ?? '';
}

/**
 * With `isTop` the names stay but each value gives way to one fixed text. Callers pass the rows of
 * the current level then, so both columns name the same attributes.
 */
function lines(attributes: readonly AttributeRow[], isTop = false): ShenhunTextData[] {
  return attributes.map(({ k, v }) => ({
    name: trRich(712, AvatarConfig.getAttrNameById(k)),
    value: isTop ? trRich(AT_MOST) : trRich(711, v),
    skinName: 'SwordAttrItemSkin',
  }));
}

/** A button that offers the way to the item that is short, where the item names one. */
function withSource({ short, blocked }: Step, label: number, run: () => void): StepAction {
  // Just the first link counts. When nothing is short, or the item has no link, the button keeps
  // its own label and sends the request.
  const [link] = readLinks(ItemConfig.getItemData(short?.k)?.link);
  if (!link) return { label, run, short: says(TOO_FEW) };
  const offer = async () => {
    if (!(await confirm({ contStr: trRich(ASK_TO_GO, link.caption) }))) return;
    App.ViewManager.closeScenceUi();
    ViewMapUtils.jumpToDlg(link.jumpId);
  };
  // These needs carry the block but no cost: the shortage is the reason to go, so it must not
  // count against the button that leads there.
  return { label: GO_AND_GET, run: offer, needs: step({ blocked }) };
}

/**
 * The arguments are bound when the description is built, not when the button is pressed.
 */
function sends<Id extends number>(request: Callable<Id>, ...args: ArgumentsOf<Id>): () => void {
  return () => void applyFunc<Id>(request, ...args);
}
