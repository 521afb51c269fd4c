import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import type { BannerData } from '@/common/label/CommBanTimeRender';
import { type ContentOf, panelPage } from '@/common/pages/panelScreens';
import { ProtoType } from '@/framework/ids/ProtoType';
import { type BoardContent, BoardPanel } from './BoardPanel';

/** The page of an event on a `BoardPanel`. */
export function boardPage<Event extends ActivityBaseModel>(content: ContentOf<Event, BoardContent>) {
  return panelPage<Event, BoardContent, BoardPanel>(() => new BoardPanel(), content, {
    heard: (_event, { panel }, messageId) => {
      if (messageId === ProtoType.ACTIVITY_END_PUSH) panel.eventEnded();
    },
  });
}

/** The banner of a page in a hub, with the time that its event has left. */
export function timedBanner(event: ActivityBaseModel, banner: string): BannerData {
  return { banner, model: event, i18: 1045, endText: 10231 };
}
