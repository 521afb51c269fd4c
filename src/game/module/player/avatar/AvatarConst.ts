import { functionIds } from '@/framework/ids/functionIds';

export const AvatarConst = functionIds([
  /** Under this id the role's model tells its screens of any change, with what has changed. */
  'AVATAR_ATTRS_UPDATE',
]);
