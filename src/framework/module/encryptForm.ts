import { encodeBase64 } from '@/engine/host/base64';
import { queryText } from '@/engine/host/queryText';
import { XxteaUtils } from '../net/XxteaUtils';

/**
 * The form that the account server reads: one field "p" with the query text of the values that there are, encrypted
 * under the form key.
 */
export function encryptForm(values: Readonly<Record<string, unknown>>, key: string): string {
  if (!key) throw new Error('the form key of the account server is not set');
  const given = Object.fromEntries(Object.entries(values).filter(([, value]) => value != null));
  const bytes = XxteaUtils.getInstance().encryptStrToByte(queryText(given), key);
  return queryText({ p: encodeBase64(bytes ?? '') });
}
