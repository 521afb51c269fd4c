/*
 * Fills a list with one entry for each meridian, joining the configured picture with the open
 * count and rows that the model gives for that meridian. The entries are built once per opening,
 * so progress made while the view is open does not appear in them.
 */
import { skinned } from '@/engine/ui/Component';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { BaseView } from '@/framework/view/BaseView';
import { SpiritualBodyConfig } from './SpiritualBodyConfig';
import type { SpiritualBodyModel } from './SpiritualBodyModel';
import type { MeridianData } from './SpiritualBodyPreviewRender';

/** All meridians of the current layer, as they are at the opening. */
export class SpiritualBodyPreviewView extends skinned(
  BaseView<SpiritualBodyModel>,
  'SpiritualBodyPreviewSkin',
) {
  override open(): void {
    super.open();
    const pictures = SpiritualBodyConfig.getInitList('picture', ';');
    this.itemList.items = Array.from(
      { length: SpiritualBodyConfig.maxEridians },
      (_, meridian): MeridianData => {
        // An entry reads "id,image"; an id that is missing or not a number becomes 0.
        const [pictureID, pictureImg = ''] = splitMuilt(pictures[meridian], ',');
        return {
          pictureID: Number(pictureID) || 0,
          pictureImg,
          open: this.model.getDqId3(meridian),
          rows: this.model.rowsOf(meridian),
        };
      },
    );
  }
}
