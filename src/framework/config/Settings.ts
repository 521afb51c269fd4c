import { Table } from './Table';

/**
 * The table of a module's single settings, which are texts. `missing` is the answer for one that isn't there: some
 * modules expect the text "未配置", others nothing.
 */
export class Settings<Missing extends string | undefined = undefined> extends Table<{ value: string }> {
  constructor(
    name: string,
    private readonly missing?: Missing,
  ) {
    super(name);
  }

  value(key: string): string | Missing {
    return this.get(key)?.value ?? (this.missing as Missing);
  }
}
