import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { EffectDescriptor } from '@/framework/effects/descriptors';
import type { ItemVo } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import { DataIdKind } from '../config/DataIdKind';
import { ItemConfig } from '../config/ItemConfig';
import { ItemIds } from '../config/ItemIds';
import { ItemIconBase } from './ItemIconBase';
import { type ItemTapped, type ItemView, itemViews } from './ItemView';
import { getQualityFrame } from './itemLook';

/** The side of the tick of something that is chosen. */
const CORNER = 42;

/** What an item cell shows. Lists may add fields of their own. */
export interface CommIconData {
  /** Without an item the place is empty. */
  item?: ItemVo;
  showName?: boolean;
  /** Shown when there is any, unless told otherwise. */
  showNum?: boolean;
  showBg?: boolean;
  /** Whether high qualities shine. */
  isShowEffect?: boolean;
  isShowLock?: boolean;
  isShowTick?: boolean;
  nameVCenter?: number;
  nameSize?: number;
  numColor?: number | string;
  numSize?: number;
  isSel?: boolean;
  /** For lists to pick from: a tap opens no details. */
  enable?: boolean;
  /** A light around the icon. */
  effectData?: EffectDescriptor;
  /** What a small minus button at the icon does. */
  jianHaoFunc?: () => void;
  des?: Words;
  /** A finger that stays on the icon opens the details. */
  isChangAn?: boolean;
  newName?: Words;
  numStr?: Words;
  selectScale?: number;
  bgStr?: string;
  iconStr?: string;
  /** True is the colour of the quality. */
  nameColor?: number | string | boolean;
  isClearCallBack?: boolean;
  /** What a tap does in place of opening the details. */
  callBack?: ItemTapped | null;
  nameStroke?: number;
  nameStrokeColor?: number | string;
  numStroke?: number;
  numStrokeColor?: number | string;
  isRed?: boolean;
  /** A badge at the corner. It stays where a record has put it until another puts it elsewhere. */
  isShowJiaoBiao?: boolean;
  jiaoBiaoSource?: string;
  jiaoBiaoPos?: { x: number; y: number };
  jiaoBiaoScale?: number;
  /** A mark over the whole cell. */
  showImgSource?: string;
  showImgScale?: number;
  isHideChange?: boolean;
}

type Setting = Pick<CommIconData, 'showNum' | 'showBg' | 'callBack'>;

/**
 * The item cell of all reward, cost and bag lists. It may also stand in a skin by itself and is then filled by
 * `update`; what its screen sets there holds for every record that says nothing else.
 */
export class CommIconRender extends skinned(BaseCell<CommIconData>, 'CommIconRenderSkin') {
  #set: Setting = {};

  /** Shows an item with or without its count. */
  update(item: ItemVo | undefined, showNum?: boolean): void {
    this.data = { item, showNum };
  }

  showNum(visible: boolean): void {
    this.#change({ showNum: visible });
  }

  showBg(visible: boolean): void {
    this.#change({ showBg: visible });
  }

  /** What a tap does in place of opening the item's details. */
  setCallBack(callBack: ItemTapped | null | undefined): void {
    this.#change({ callBack });
  }

  /** The view for a kind of item. It is made anew only when another kind asks for another view. */
  getComView(kind: number): ItemView {
    const View = itemViews.get(kind as never) ?? ItemIconBase;
    const [shown] = this.gr.children;
    if (this.gr.children.length === 1 && shown instanceof View) return shown;
    for (const child of this.gr.removeChildren()) child.destroy({ children: true });
    return this.gr.addChild(Object.assign(new View(), { top: 0, horizontalCenter: 0 }));
  }

  protected override dataChanged(): void {
    const { data } = this;
    const { item } = data;
    data.showName ??= false;
    data.showNum ??= this.#set.showNum ?? Number(item?.c) > 0;
    data.showBg ??= this.#set.showBg ?? true;
    data.isShowEffect ??= true;
    data.isShowLock ??= false;
    data.isShowTick ??= false;

    const row = ItemConfig.getItemData(item?.i || ItemIds.gold);
    const view = this.getComView(Number(row?.type ?? DataIdKind.ITEM));
    if (view instanceof ItemIconBase) showItem(view, data);
    else view.update(item && ({ i: item.i } as ItemVo));
    if (data.isClearCallBack) this.#set.callBack = undefined;
    view.clearCallBack();
    view.setCallBack(data.callBack ?? this.#set.callBack);
    this.#showMarks(data);
  }

  #showMarks(data: CommIconData): void {
    this.lock.visible = Boolean(data.isShowLock);
    this.jiaobiaoImg.visible = Boolean(data.isShowJiaoBiao);
    if (data.isShowJiaoBiao && data.jiaoBiaoSource) this.jiaobiaoImg.source = data.jiaoBiaoSource;
    if (data.jiaoBiaoPos) this.jiaobiaoImg.position.copyFrom(data.jiaoBiaoPos);
    if (data.jiaoBiaoScale !== undefined) this.jiaobiaoImg.scale.set(data.jiaoBiaoScale);

    this.tick.visible = Boolean(data.showImgSource || data.isShowTick);
    // What is taken lies under the tick, what is chosen stays bright beside it.
    this.tick.width = this.tick.height = data.isSel ? CORNER : this.gr.width;
    this.changeImg.visible = !data.isHideChange;
    if (!data.showImgSource) return;
    this.changeImg.source = data.showImgSource;
    this.changeImg.scale.set(data.showImgScale ?? 1);
  }

  #change(setting: Setting): void {
    Object.assign(this.#set, setting);
    if (this.data) this.data = { ...this.data, ...setting };
  }
}

function showItem(icon: ItemIconBase, data: CommIconData): void {
  const { item } = data;
  icon.reset();
  icon.update(item, data.isShowEffect);
  icon.showName(Boolean(data.showName), data.nameVCenter, data.nameSize);
  icon.showNum(Boolean(data.showNum), data.numColor, data.numSize);
  icon.showBg(Boolean(data.showBg));
  icon.setSelState(data.isSel);
  icon.isSetEnable(data.enable);
  icon.playEffectByQua(data.effectData);
  icon.setJianHaoFunc(data.jianHaoFunc);
  icon.setDes(data.des);
  icon.setChangAn(data.isChangAn);
  icon.setRed(data.isRed);
  icon.setBgStr(data.bgStr || getQualityFrame(item?.i || ItemIds.gold));
  if (data.newName) icon.changeName(data.newName);
  if (data.numStr) icon.setNumStr(data.numStr);
  if (data.selectScale) icon.setSelectScale(data.selectScale);
  if (data.iconStr) icon.setIconStr(data.iconStr);
  if (data.nameColor || data.nameColor === 0) icon.setNameColor(data.nameColor);
  if (data.nameStroke !== undefined) icon.changeNameStroke(data.nameStroke);
  if (data.nameStrokeColor !== undefined) icon.changeNameStrokeColor(data.nameStrokeColor);
  if (data.numStroke !== undefined) icon.changeNumStroke(data.numStroke);
  if (data.numStrokeColor !== undefined) icon.changeNumStrokeColor(data.numStrokeColor);
}
