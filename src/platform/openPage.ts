/** Opens an address in a page of its own, which gets no hold on this one. */
export function openPage(address: string): void {
  const opened = address ? window.open('') : undefined;
  if (!opened) return;
  opened.opener = null;
  opened.location.href = address;
}
