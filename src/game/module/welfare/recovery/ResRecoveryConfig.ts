/*
 * Finds the name of a daily activity by its id, and gives an empty string for an unknown one.
 */
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';

export class ResRecoveryConfig extends BaseConfig {
  static readonly getback = new Table<{ name: string }>('recovered_getback');

  /** What a daily activity is called. */
  static nameOf(id: number): string {
    return this.getback.get(id)?.name ?? '';
  }
}
