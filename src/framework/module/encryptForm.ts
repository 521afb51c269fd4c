import { encodeBase64 } from '@/engine/host/base64';
import { queryText } from '@/engine/host/queryText';
import { XxteaUtils } from '../net/XxteaUtils';

/** The form that the account server reads: one field "p" with the values' query text, encrypted under the form key. */
export function encryptForm(values: Readonly<Record<string, unknown>>, key: string): string {
  if (!key) throw new Error('the form key of the account server is not set');
  const bytes = XxteaUtils.getInstance().encryptStrToByte(queryText(values), key);
  return queryText({ p: encodeBase64(bytes ?? '') });
}
