// Fetches the page's files. Their names tell what is in them, so each comes once and is kept for good, whatever the
// host says of caching.
const files = {
  kept: null, // the browser's own store, where it has one to give
  sizes: new Map(), // by name; what a host unpacks is larger

  /// `list` names all that this version has, each with its size; what older ones left goes.
  async open(list) {
    this.sizes = new Map(list);
    try {
      this.kept = await caches.open('lumintale');
      for (const { url } of await this.kept.keys())
        if (!this.sizes.has(url.slice(url.lastIndexOf('/') + 1))) await this.kept.delete(url);
    } catch (error) {
      console.info('Nothing is kept for the next visit:', error.message);
    }
  },

  /// The file's bytes, unpacked. `arrived` hears how many there are so far. A connection that breaks is tried again, and
  /// `trouble` hears of it; only a file that is no longer there throws.
  async get(name, arrived = () => {}, trouble = () => {}) {
    let file = await this.kept?.match(name).then(found => found?.blob()).catch(() => null);
    if (file && file.size < this.sizes.get(name)) file = null;
    if (file) arrived(file.size);
    while (!file) {
      try {
        file = await this.fetch(name, arrived);
        this.kept?.put(name, new Response(file)).catch(() => this.kept = null); // there is no more room
      } catch (error) {
        if (error.gone) throw error;
        trouble();
        await new Promise(next => setTimeout(next, 3000));
      }
    }
    const start = new Uint8Array(await file.slice(0, 2).arrayBuffer());
    const is_packed = start[0] === 0x1f && start[1] === 0x8b; // some hosts unpack by themselves
    return is_packed ? new Response(file.stream().pipeThrough(new DecompressionStream('gzip'))) : new Response(file);
  },

  /// Pictures come again, saves do not. A store in use keeps its room until its files are gone.
  async make_room() {
    const { kept } = this;
    this.kept = null;
    for (const file of await kept?.keys() ?? []) await kept.delete(file);
  },

  async fetch(name, arrived) {
    const SILENCE = 20000; // milliseconds without a byte
    const stop = new AbortController(), parts = [];
    let patience, count = 0;
    const wait_on = () => {
      clearTimeout(patience);
      patience = setTimeout(() => stop.abort(), SILENCE);
    };
    try {
      wait_on();
      const response = await fetch(name, { signal: stop.signal });
      const gone = response.status === 404 || response.headers.get('Content-Type')?.startsWith('text/html'); // a page that says so
      if (gone || !response.ok) throw Object.assign(new Error(`${name}: ${response.status}`), { gone });
      const reader = response.body.getReader();
      for (let part; !(part = await reader.read()).done;) {
        wait_on();
        parts.push(part.value);
        arrived(count += part.value.length);
      }
      if (count < this.sizes.get(name)) throw new Error(`${name}: only ${count} bytes came`);
      return new Blob(parts);
    } finally {
      clearTimeout(patience);
    }
  },

  /// Puts what a pack holds into its places: four bytes that tell the table's length, the table, the files.
  async unpack(pack) {
    const bytes = new Uint8Array(await pack.arrayBuffer());
    let place = 4 + new DataView(bytes.buffer).getUint32(0, true);
    for (const [path, size] of JSON.parse(new TextDecoder().decode(bytes.subarray(4, place)))) {
      FS.mkdirTree(path.slice(0, path.lastIndexOf('/')));
      FS.writeFile(path, bytes.subarray(place, place += size));
    }
  },
};
