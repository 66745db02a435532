// Fetches the page's files. Their names tell what is in them, so each comes once and is kept for good, whatever the
// host says of caching.
const files = {
  kept: null, // the browser's own store, where it has one to give

  /// `names` are all that this version has; what older ones left goes.
  async open(names) {
    try {
      this.kept = await caches.open('lumintale');
      for (const { url } of await this.kept.keys())
        if (!names.includes(url.slice(url.lastIndexOf('/') + 1))) await this.kept.delete(url);
    } catch (error) {
      console.info('Nothing is kept for the next visit:', error.message);
    }
  },

  /// The file's bytes, unpacked. `arrived` hears how many there are so far. What breaks off or comes damaged is fetched
  /// again, and `trouble` hears of it; only a file that is no longer there throws.
  async get(name, arrived = () => {}, trouble = () => {}) {
    // As bytes: a blob would hold on to its room in the store.
    const kept = await this.kept?.match(name).then(found => found?.arrayBuffer()).catch(() => null);
    if (kept) {
      arrived(kept.byteLength);
      const bytes = await this.contents(name, new Blob([kept])).catch(() => null);
      if (bytes) return bytes;
    }
    for (let cache = 'default';; cache = 'reload') { // the browser may remember what was wrong
      try {
        const file = await this.fetch(name, arrived, cache), bytes = await this.contents(name, file);
        this.kept?.put(name, new Response(file)).catch(() => this.kept = null); // there is no more room
        return bytes;
      } catch (error) {
        if (error.gone && cache === 'default') continue; // asks the host itself
        if (error.gone) throw error;
        trouble();
        await new Promise(next => setTimeout(next, 3000));
      }
    }
  },

  /// Unpacked. Throws when the bytes are not those that the name promises.
  async contents(name, file) {
    const start = new Uint8Array(await file.slice(0, 2).arrayBuffer());
    const is_packed = start[0] === 0x1f && start[1] === 0x8b; // some hosts unpack by themselves
    const stream = is_packed ? file.stream().pipeThrough(new DecompressionStream('gzip')) : file;
    const bytes = await new Response(stream).arrayBuffer();
    if (!window.isSecureContext) return bytes; // browsers neither reckon nor keep anything there
    const hash = new Uint8Array(await crypto.subtle.digest('SHA-256', bytes));
    const digits = Array.from(hash, byte => byte.toString(16).padStart(2, '0')).join('');
    if (!digits.startsWith(name.split('.')[1])) throw new Error(`${name} is damaged`);
    return bytes;
  },

  /// Pictures come again, saves do not. Deleting the whole store would free nothing while it is in use.
  async make_room() {
    this.kept = null;
    const store = await caches.open('lumintale');
    for (const file of await store.keys()) await store.delete(file);
  },

  async fetch(name, arrived, cache) {
    const SILENCE = 20000; // milliseconds without a byte
    const stop = new AbortController(), parts = [];
    let patience, count = 0;
    const wait_on = () => {
      clearTimeout(patience);
      patience = setTimeout(() => stop.abort(), SILENCE);
    };
    try {
      wait_on();
      const response = await fetch(name, { signal: stop.signal, cache });
      // Some hosts send a page that says so.
      const gone = response.status === 404 || response.ok && response.headers.get('Content-Type')?.startsWith('text/html');
      if (gone || !response.ok) throw Object.assign(new Error(`${name}: ${response.status}`), { gone });
      const reader = response.body.getReader();
      for (let part; !(part = await reader.read()).done;) {
        wait_on();
        parts.push(part.value);
        arrived(count += part.value.length);
      }
      return new Blob(parts);
    } finally {
      clearTimeout(patience);
    }
  },

  /// Puts what a pack holds into its places: four bytes that tell the table's length, the table, the files.
  unpack(pack) {
    const bytes = new Uint8Array(pack);
    let place = 4 + new DataView(pack).getUint32(0, true);
    for (const [path, size] of JSON.parse(new TextDecoder().decode(bytes.subarray(4, place)))) {
      FS.mkdirTree(path.slice(0, path.lastIndexOf('/')));
      FS.writeFile(path, bytes.subarray(place, place += size));
    }
  },
};
