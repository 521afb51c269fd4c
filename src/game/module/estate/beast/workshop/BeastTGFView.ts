/*
 * Fills the workshop's menu from a fixed table. Each entry is drawn by a cell that opens the
 * screen named in it, so a new screen needs only a new entry here.
 */
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import type { WorkshopEntry } from './BeastTGFItem';

/**
 * The entries are listed in this order. The texts 7081, 14 and 7076 also label the buttons that
 * make, upgrade and recycle on those screens.
 */
const ENTRIES: readonly WorkshopEntry[] = [
  {
    viewId: ViewConst.BeastTGFZZView,
    background: 'jgs_img_tgft1_png',
    picture: 'jgs_30000_png',
    textId: 7081,
  },
  { viewId: ViewConst.BeastTGFSJView, background: 'jgs_img_tgft2_png', picture: 'jgs_30002_png', textId: 14 },
  {
    viewId: ViewConst.BeastTGFTFView,
    background: 'jgs_img_tgft3_png',
    picture: 'jgs_30001_png',
    textId: 7082,
  },
  {
    viewId: ViewConst.BeastTGFHSView,
    background: 'jgs_img_tgft4_png',
    picture: 'jgs_30004_png',
    textId: 7076,
  },
];

/** The workshop's menu: making, upgrading, talents and recycling. */
export class BeastTGFView extends skinned(BaseView, 'BeastTGFViewSkin') {
  override refresh(): void {
    this.list.items = ENTRIES;
  }
}
