type ServerState = 'hot' | 'maintenance' | 'new';

/** The state that the digits of a server's label tell; a busy server is hot, whatever else it is. */
export function serverState(label: string | undefined): ServerState {
  const digits = String(label ?? '');
  if (digits.includes('7')) return 'hot';
  if (digits.includes('3')) return 'maintenance';
  return digits.includes('4') ? 'new' : 'hot';
}
