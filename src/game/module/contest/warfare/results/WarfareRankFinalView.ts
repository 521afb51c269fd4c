import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { showPodium } from '@/game/module/contest/shared/showPodium';
import type { TopPlayer } from '../warfareRecords';

const RANKING = 10391;

/** The three best players at the end of a contest. Its button leads to the war's ranking, unless told otherwise. */
export class WarfareRankFinalView extends skinned(BaseView, 'WarfareRankFinalViewSkin') {
  override open(rows: readonly TopPlayer[], titleImage?: string, okTextId?: number, onOk?: () => void): void {
    super.open(rows);
    showPodium([this.item0, this.item1, this.item2], rows);
    if (titleImage) this.titleImg.source = titleImage;
    this.okBtn.label = tr(okTextId || RANKING);
    this.tap(this.rect, () => this.closeSelf());
    this.tap(this.okBtn, () => {
      this.closeSelf();
      if (onOk) onOk();
      else App.ViewManager.open(ViewConst.WarfareRankView);
    });
  }
}
