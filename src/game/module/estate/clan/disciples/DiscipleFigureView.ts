import { setList } from '@/common/list/setList';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import { sortList } from '@/framework/helpers/sortList';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { DiscipleType } from '../ClanConst';
import { clanModel } from '../clanScreens';
import type { DiscipleVo } from '../DiscipleVo';
import { DiscipleChoice } from '../picker/DiscipleChoice';
import type { DiscipleItemData } from './DiscipleItem';

/** How a tab uses the list. */
export interface ListMode {
  /** What is said above it. */
  tip: number;
  /** Who is listed of these, in order. */
  list(disciples: DiscipleVo[]): DiscipleVo[];
  /** The replies that change that order, as a push may: after them the list starts from its top. */
  reorders: readonly number[];
  look?(disciple: DiscipleVo): Partial<DiscipleItemData>;
  /** What a tap does in place of choosing. */
  tapped?(disciple: DiscipleVo): void;
  /** After every drawing, and so after every change of the choice. */
  shown?(choice: DiscipleChoice): void;
}

const { all, force, trick, charm, balance } = DiscipleType;
const TYPES = new Map<number, number>([
  [all, 74],
  [force, 1281],
  [trick, 1282],
  [charm, 1283],
  [balance, 1453],
]);

/** The finest first. */
export const byWorth = (disciples: DiscipleVo[]) =>
  sortList(disciples, ['quality', 'score', 'tid'], [true, true, false]);

/** The disciples of the clan as cards, under tabs for their types. */
export class DiscipleFigureView extends skinned(BasePart, 'DiscipleFigureViewSkin') {
  readonly choice = new DiscipleChoice({ offered: () => this.#listed(), needsOne: true });

  #mode: ListMode | undefined;
  #type: number = all;

  init(type: number | undefined, mode: ListMode): void {
    this.beginScope();
    this.#mode = mode;
    this.tipLb.textFlow = trRich(mode.tip);
    const names = [...TYPES.values()].map((textId) => tr(textId));
    this.tabList.initData(
      getTabListParam(names, [...TYPES.keys()], (key) => this.#turnTo(key), TabBtnType.TAB_BTN2),
    );
    this.#type = type ?? all;
    this.tabList.setBtnSelected(this.#type);
    this.own(() => this.tabList.release());
  }

  setList(): void {
    const { tapped, look, shown } = this.#mode ?? {};
    const cells = this.choice.cells.map(
      ({ discipleVo, isSel }): DiscipleItemData => ({
        discipleVo,
        isSel: isSel && !tapped,
        callBack: () => (tapped ? tapped(discipleVo) : this.choice.pick(discipleVo) && this.setList()),
        ...look?.(discipleVo),
      }),
    );
    setList(this.list, cells);
    shown?.(this.choice);
  }

  /** Takes the id of a change in a module: some put others first, who are shown then. */
  hear(messageId: unknown): void {
    const reorders = [ProtoType.CLAN_PUSH, ...(this.#mode?.reorders ?? [])];
    if (reorders.some((id) => id === messageId)) this.scroller.scrollTo(0, 0);
  }

  #listed(): DiscipleVo[] {
    const { disciples } = clanModel().clan;
    return (
      this.#mode?.list(disciples.filter(({ showType }) => this.#type === all || showType === this.#type)) ??
      []
    );
  }

  #turnTo(type: number): void {
    this.#type = type;
    this.tabList.setBtnSelected(type);
    this.scroller.scrollY = 0;
    this.setList();
  }
}
