import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export interface TileData {
  /** Its picture and its name. */
  conf: readonly string[];
  /** The page that it leads to. */
  i: number;
}

/** A tile of the first page. */
export class NewyearTile extends skinned(BaseCell<TileData>, 'NewyearTileSkin') {
  protected override dataChanged(): void {
    const [picture = '', name = ''] = this.data.conf;
    this.iconImg.source = picture;
    this.nameLb.text = name;
  }
}
