import { CommGiftItem } from '@/common/label/CommGiftItem';
import type { PacksContent } from '@/common/pages/pages';
import { type ContentOf, type Panel, panelPage, panelPopup } from '@/common/pages/panelScreens';
import { listOf } from '@/common/pages/RowsPanel';
import { skinned } from '@/engine/ui/Component';
import type { BaseView } from '@/framework/view/BaseView';
import { type JubileeEvent, type Mark, markSeen } from './jubilee';
import './components';

/** What tells the windows of a jubilee apart. */
export interface PageLook {
  title: string;
  banner: string;
  /** What opening it marks as seen. */
  mark?: Mark;
}

/** A window of a jubilee that is filled by a panel. Its content gets what it was opened with. */
export function jubileePage<Event extends JubileeEvent, Content>(
  { title, banner, mark }: PageLook,
  makePanel: () => Panel<Content>,
  contentOf: ContentOf<Event, Content>,
) {
  return class JubileePage extends skinned(panelPage(makePanel, contentOf), 'JubileePageSkin') {
    constructor(...args: ConstructorParameters<typeof BaseView>) {
      super(...args);
      Object.assign(this.frame, { title, banner });
      this.bodyGp.addChild(this.panel);
    }

    override open(argument?: number): void {
      super.open(undefined, argument);
      if (mark) markSeen(this.event, mark);
    }

    protected override showContent(content: Content): void {
      this.frame.show(this.event);
      super.showContent(content);
    }
  };
}

/** The popup with the packs of a jubilee's draw. */
export function drawPacksPopup<Event extends JubileeEvent>(content: ContentOf<Event, PacksContent>) {
  return panelPopup<Event, PacksContent>(listOf(CommGiftItem), content, {
    opened: (event) => markSeen(event, 'isDrawGiftJoin'),
  });
}
