import { skinned } from '@/engine/ui/Component';
import { ProductScreen } from '../ProductScreen';

/** The library's page of the book that is being read. */
export class ReadBookView extends skinned(ProductScreen, 'ReadBookSkin') {
  override refresh(): void {
    this.panel.refresh();
  }
}
