/*
 * Makes the function id under which the common controller registers its toast.
 */
import { functionIds } from '@/framework/ids/functionIds';

export const CommonConst = functionIds(['SHOW_TIPS']);
