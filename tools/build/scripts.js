/**
 * Lets the scripts of a build share code on a page without modules. Each script hands its code to
 * `defineScript`. An entry runs at once, since the page adds the scripts in the order of the manifest; a
 * script that is only needed later is fetched, with all that it needs, when the code first asks for it.
 * The build fills in NEEDS, which names for each such script the ones to fetch.
 */
((page, needs) => {
  const folder = page.document?.currentScript?.src.replace(/[^/]*$/, '') ?? '';
  const scripts = new Map();
  const fetches = new Map();

  page.defineScript = (name, isEntry, code) => {
    scripts.set(name, { code });
    if (isEntry) run(name);
  };

  /** What the script exports; while some of its code is still to come, a promise of that. */
  function use(name) {
    const missing = (needs[name] ?? []).filter((other) => !scripts.has(other));
    return missing.length ? Promise.all(missing.map(fetchOnce)).then(() => run(name)) : run(name);
  }

  function run(name) {
    const script = scripts.get(name);
    if (!script.exports) {
      script.exports = {};
      script.code(use, script.exports);
    }
    return script.exports;
  }

  function fetchOnce(name) {
    if (!fetches.has(name)) fetches.set(name, fetchScript(name));
    return fetches.get(name);
  }

  function fetchScript(name) {
    return new Promise((resolve, reject) => {
      const element = page.document.createElement('script');
      element.src = folder + name;
      element.onload = resolve;
      element.onerror = () => {
        // Forgotten, so that the next ask tries again.
        fetches.delete(name);
        reject(new Error(`could not load ${element.src}`));
      };
      page.document.body.append(element);
    });
  }
})(globalThis, NEEDS);
