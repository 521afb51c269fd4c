import { functionIds } from '@/framework/ids/functionIds';

export const RechargeConst = functionIds([
  /** Orders a product, by its id, and lets the channel take the money. Buttons do it through `buyProduct`. */
  'RECHARGE_CHECK_REQ',
]);
