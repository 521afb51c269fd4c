/** Whether an address stands for itself, whatever file names it. */
export function isAbsolute(url: string): boolean {
  return /^([a-z]+:|\/)/i.test(url);
}
