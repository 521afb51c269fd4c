/*
 * Reports holiday records that have a `shop` entry while no file in the same folder contains
 * `openShop(`. Text searches narrow down the files, and the syntax tree then finds the entry and
 * its place for the message.
 */
import { dirname } from 'node:path';
import { entriesOf, nameOf, type SourceFile } from './SourceFile';

/** The holidays whose shop is a popup that none of their own files opens, a line each. */
export function unopenedShops(files: readonly SourceFile[]): string[] {
  // Folders are compared exactly, so a call in a subfolder does not count for the folder above.
  const openers = new Set(files.filter(({ text }) => text.includes('openShop(')).map(folderOf));
  return files
    .filter((file) => file.text.includes('holiday(') && !openers.has(folderOf(file)))
    .flatMap((file) => {
      const found: string[] = [];
      file.visit({
        CallExpression({ callee, arguments: [record] }) {
          if (nameOf(callee) !== 'holiday' || record?.type !== 'ObjectExpression') return;
          // The empty array lets a record without a shop pass quietly.
          const [, shop] = entriesOf(record).find(([name]) => name === 'shop') ?? [];
          if (shop)
            found.push(
              `${file.placeOf(shop.start)}: no page of this holiday opens its shop: let a button call openShop(this.event), or list the shop in tabs`,
            );
        },
      });
      return found;
    });
}

function folderOf({ path }: SourceFile): string {
  return dirname(path);
}
