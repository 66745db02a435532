// Keeps the files of /user in the browser's own store, an entry for each. They belong to the tab that was opened last.
const saves = {
  stored: new Map(), // when each file was written that the store holds
  database: null,
  loaded: false, // else nothing is written: it could take the place of what was not found
  writing: false,
  waiting: false,
  failing: false, // what was saved last is not in the store
  owner: String(Math.random()),
  owned: false, // by this tab
  left: () => {}, // another tab has taken over

  /// Some browsers never answer. Then the game goes on without saves.
  open(name, build) {
    return new Promise((done, failed) => {
      const request = indexedDB.open(name, name === '/user' ? 21 : 1);
      request.onupgradeneeded = () => build(request);
      request.onsuccess = () => done(request.result);
      request.onerror = () => failed(request.error);
      setTimeout(() => failed(new Error('no answer')), 5000);
    });
  },

  /// Calls `change` with the store, and waits until all that it asked for is done.
  async change(mode, change) {
    this.database ??= await this.open('lumintale', request => request.result.createObjectStore('files'));
    const transaction = this.database.transaction('files', mode);
    const ended = new Promise((done, failed) => {
      transaction.oncomplete = done;
      transaction.onabort = () => failed(transaction.error ?? new Error('given up'));
    });
    change(transaction.objectStore('files'));
    await ended;
  },

  /// Puts the files in place, before the game reads them, and makes them this tab's own.
  async load() {
    let entries;
    const read = store => {
      entries = [];
      store.openCursor().onsuccess = event => {
        const entry = event.target.result;
        if (!entry) return;
        if (entry.key !== 'owner') entries.push([entry.key, entry.value]);
        entry.continue();
      };
    };
    await this.change('readwrite', store => {
      store.put(this.owner, 'owner');
      read(store);
    }).then(() => this.owned = true, () => this.change('readonly', read)); // a full store can still be read
    for (const [path, contents] of entries) this.restore(path, contents);
    if (!entries.length) await this.take_over();
    this.loaded = true;
    if (!window.BroadcastChannel) return;
    const others = new BroadcastChannel('lumintale');
    others.onmessage = ({ data: owned }) => owned && this.owned ? this.look_for_owner() : this.leave();
    others.postMessage(this.owned);
    this.look_for_owner();
  },

  /// Of tabs that open at the same moment, the one that came to the store last goes on.
  async look_for_owner() {
    let owner;
    await this.change('readonly', store => store.get('owner').onsuccess = event => owner = event.target.result).catch(() => {});
    if (this.owned && owner !== this.owner) this.leave();
  },

  restore(path, contents) {
    FS.mkdirTree(path.slice(0, path.lastIndexOf('/')));
    FS.writeFile(path, contents);
    const time = this.stored.size + 1; // each its own: one may take another's place
    FS.utime(path, time, time);
    this.stored.set(path, time);
  },

  /// The page's first versions kept their saves elsewhere.
  async take_over() {
    const old = await this.open('/user', request => request.transaction.abort()).catch(() => null);
    if (!old) return;
    const request = old.transaction('FILE_DATA').objectStore('FILE_DATA').openCursor();
    await new Promise((done, failed) => {
      request.onerror = () => failed(request.error);
      request.onsuccess = () => {
        const entry = request.result;
        if (!entry) return done();
        if (entry.value.contents) this.restore(entry.key, entry.value.contents);
        entry.continue();
      };
    });
    this.stored.clear(); // not in the new place yet
    old.close();
  },

  leave() {
    if (this.loaded) this.left();
    this.loaded = false;
  },

  files(folder = '/user', found = new Map()) {
    for (const name of FS.readdir(folder)) {
      const path = `${folder}/${name}`, { mode, mtime } = FS.stat(path);
      if (FS.isFile(mode)) found.set(path, mtime.getTime());
      else if (name !== '.' && name !== '..') this.files(path, found);
    }
    return found;
  },

  async write() {
    if (!this.loaded) throw new Error('the store cannot be read');
    let files;
    await this.change('readwrite', store => {
      store.get('owner').onsuccess = event => {
        if (this.owned && event.target.result !== this.owner) return;
        store.put(this.owner, 'owner');
        files = this.files();
        for (const [path, time] of files)
          if (this.stored.get(path) !== time) store.put(FS.readFile(path), path);
        for (const path of this.stored.keys()) if (!files.has(path)) store.delete(path);
      };
    });
    if (!files) return this.leave();
    this.stored = files;
    this.owned = true;
    const has_run = [...files.keys()].some(path => path.endsWith('run_save.json') || path.endsWith('_run.json'));
    if (has_run && !this.asked) this.asked = navigator.storage?.persist?.();
  },

  /// One at a time; what was saved meanwhile follows at once. The game never waits for it.
  async keep(failed) {
    this.waiting = true;
    if (this.writing) return;
    this.writing = true;
    while (this.waiting) {
      await null; // the game may be about to write more
      this.waiting = false;
      try {
        await this.write().catch(async error => {
          this.database = null; // phones close it while the page is away
          if (error.name === 'QuotaExceededError') await files.make_room();
          return this.write();
        });
        this.failing = false;
      } catch (error) {
        this.failing = true;
        console.warn('saves:', error);
        failed();
      }
    }
    this.writing = false;
  },
};
