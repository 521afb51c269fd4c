import { host } from '@/engine/host/host';

/** The scripts that the page has asked for, at first those that stand in it. */
const asked = new Set(Array.from(document.scripts, ({ src }) => src).filter(Boolean));

/** Loads scripts one after another, each of which may rely on those before it. Rejects at the first that fails. */
export async function loadScript(
  paths: readonly string[],
  loaded: (count: number) => void = () => {},
): Promise<void> {
  for (const [index, path] of paths.entries()) {
    await loadSingleScript(path);
    loaded(index + 1);
  }
}

export function loadSingleScript(path: string): Promise<void> {
  asked.add(path);
  const script = document.createElement('script');
  script.src = path;
  script.async = false;
  // Of our builds, only the one for pages without modules ends its scripts in "js".
  if (!/\.js(\?|$)/.test(path)) script.type = 'module';
  return new Promise((resolve, reject) => {
    script.onload = () => {
      script.remove();
      resolve();
    };
    script.onerror = () => reject(new Error(`could not load ${path}`));
    document.body.append(script);
  });
}

/** Has the browser bring all scripts anew for the next load of the page: it may have kept something else in their place. */
export function renewScripts(): void {
  for (const url of asked) host().request({ url, copies: 'refused' }).catch(console.warn);
}
