import type { MixinArguments } from '@/engine/ui/Box';
import { Collection } from '@/engine/ui/Collection';
import type { ItemTap, List } from '@/engine/ui/List';
import type { EffectName } from '@/framework/effects/EffectUtils';
import { ViewManager } from '@/framework/view/ViewManager';
import type { TabItemData, TabKey } from './TabItemData';

/** A label and a key for each tab, and what a tap on one calls with its key. */
interface Tabs {
  names: readonly string[];
  views: readonly TabKey[];
  onSelect: (key: never) => void;
}

/**
 * Adds what both tab lists do. A tap on another tab than the current one tells the screen; the screen marks it, or opens
 * the sub-screen that its key names.
 */
export function tabbed<B extends new (...args: MixinArguments) => object>(Base: B) {
  return class Tabbed extends Base {
    /** Whether the tabs are built: a screen builds them once an opening. */
    isInited = false;
    views: readonly TabKey[] = [];
    onSelect: ((key: never) => void) | undefined;
    curView: TabKey | undefined;
    /** Whether the screen of the current tab was opened here. */
    viewKind = false;
    readonly #tabs = new Collection<TabItemData>();
    #list: List | undefined;

    /** The records of the tabs, in order. */
    getBtnCollect(): Collection<TabItemData> {
      return this.#tabs;
    }

    getCurView(): TabKey | undefined {
      return this.curView;
    }

    getTabParam(key: TabKey): TabItemData | undefined {
      return this.#tabs.items.find(({ view }) => view === key);
    }

    /** Marks a tab as the current one. */
    setBtnSelected(key: TabKey): void {
      this.curView = key;
      this.#showSelected();
      for (const tab of this.#tabs.items) {
        const isSelected = tab.view === key;
        if (tab.isSelected !== isSelected) this.change(tab.view, { isSelected });
      }
    }

    /** Marks a tab whose page the screen shows itself. */
    openSeclect(key: TabKey): void {
      this.setBtnSelected(key);
      this.viewKind = false;
    }

    /** Closes the sub-screen of the current tab and opens the one that this key names, unless it is open. */
    openSeclectView(key: TabKey, ...args: unknown[]): void {
      if (!this.views.includes(key)) return void console.debug('视图不存在:', key);
      if (this.curView !== key) this.#closeCurrent();
      const screens = ViewManager.getInstance();
      if (screens.isOpen(key as number)) return;
      this.setBtnSelected(key);
      this.viewKind = true;
      screens.open(key as number, ...args);
    }

    setBtnLock(key: TabKey, isLock: boolean): void {
      this.change(key, { isLock });
    }
    /** Shows or hides the discount tag. */
    setBtnZk(key: TabKey, isZk: boolean): void {
      this.change(key, { isZk });
    }
    setBtnGray(key: TabKey, isGray: boolean): void {
      this.change(key, { isGray });
    }
    /** Shows or removes a clip by name, and a highlight, on a tab. */
    setBtnEff(
      key: TabKey,
      effName: string | null | undefined,
      mcUiData: EffectName | null | undefined,
      isEff: boolean,
    ): void {
      this.change(key, { effName: effName ?? undefined, mcUiData: mcUiData ?? undefined, isEff });
    }

    /** Takes the tabs away and closes the sub-screen that was opened here. */
    release(): void {
      this.#list?.off('itemtap', this.#tapped, this);
      this.#tabs.replaceAll([]);
      if (this.viewKind) this.#closeCurrent();
      this.#list = undefined;
      this.views = [];
      this.onSelect = undefined;
      this.curView = undefined;
      this.viewKind = false;
      this.isInited = false;
    }

    /** Shows these tabs in a list, in place of those before. */
    protected build(list: List, { names, views, onSelect }: Tabs, look: Partial<TabItemData>): void {
      if (this.isInited) {
        console.debug('初始化没有清空旧数据');
        this.release();
      }
      this.#list = list;
      this.onSelect = onSelect;
      this.views = [...views];
      const common = { isSelected: false, isGray: false, isLock: false, ...look };
      this.#tabs.replaceAll(views.map((view, index) => ({ ...common, view, name: names[index] ?? '' })));
      list.items = this.#tabs as Collection<unknown>;
      list.on('itemtap', this.#tapped, this);
      this.isInited = true;
    }

    /** Changes the record of a tab and draws it anew. */
    protected change(key: TabKey, changes: Partial<TabItemData>): void {
      const tab = this.getTabParam(key);
      if (!tab) return;
      Object.assign(tab, changes);
      this.#tabs.updated(tab);
    }

    #tapped({ item }: ItemTap): void {
      const { view } = item as TabItemData;
      if (view !== this.curView) this.onSelect?.(view as never);
      this.#showSelected();
    }

    #showSelected(): void {
      if (this.#list) this.#list.selectedIndex = this.views.indexOf(this.curView as TabKey);
    }

    #closeCurrent(): void {
      const screens = ViewManager.getInstance();
      if (this.curView !== undefined && screens.isOpen(this.curView as number)) {
        screens.close(this.curView as number);
      }
    }
  };
}
