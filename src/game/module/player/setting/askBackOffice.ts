import { services } from '@/framework/services';
import { LoginUtil } from '@/login/LoginUtil';

const ADDRESS = '/action/user/getBackGroupConfig';

/** Notes in the page configuration which ways to the account are closed just now; without an answer none is. */
export async function askBackOffice(): Promise<void> {
  const { gameCfg } = services;
  const { r } = await LoginUtil.httpEncryptRequest<{ noCS?: number; noAC?: number }>(ADDRESS, {
    ...(gameCfg.deployId !== undefined && { configId: gameCfg.deployId }),
  });
  gameCfg.hideCustomerCenter = Number(r?.noCS) === 1;
  gameCfg.hideAccountChange = Number(r?.noAC) === 1;
}
