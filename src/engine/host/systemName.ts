/** The operating system behind a browser; every desktop system has "PC" in its name. */
export function systemName({
  userAgent,
  maxTouchPoints,
}: Pick<Navigator, 'userAgent' | 'maxTouchPoints'>): string {
  if (/iPhone|iPad|iPod/.test(userAgent)) return 'iOS';
  if (/Android|HarmonyOS/.test(userAgent)) return 'Android';
  if (/Windows/.test(userAgent)) return 'Windows PC';
  // Tablets of this maker call themselves desktop computers, but those have no touch screen.
  if (/Macintosh/.test(userAgent)) return maxTouchPoints > 1 ? 'iOS' : 'Mac PC';
  return /Linux|CrOS/.test(userAgent) ? 'Linux PC' : 'unknown';
}
