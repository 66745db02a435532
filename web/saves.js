// Keeps the files of /user in the browser's own store, an entry for each.
const saves = {
  stored: new Map(), // when each file was written that the store holds
  database: null,
  loaded: false, // else nothing is written: it could take the place of what was not found
  writing: false,
  waiting: false,

  open() {
    return new Promise((done, failed) => {
      const request = indexedDB.open('/user', 21);
      request.onupgradeneeded = () => request.result.createObjectStore('FILE_DATA');
      request.onsuccess = () => done(request.result);
      request.onerror = () => failed(request.error);
    });
  },

  /// Calls `change` with the store, and waits until all that it asked for is done.
  async change(mode, change) {
    this.database ??= await this.open();
    const transaction = this.database.transaction('FILE_DATA', mode);
    const ended = new Promise((done, failed) => {
      transaction.oncomplete = done;
      transaction.onabort = () => failed(transaction.error);
    });
    change(transaction.objectStore('FILE_DATA'));
    await ended;
  },

  /// Puts the files in place, before the game reads them.
  async load() {
    await this.change('readonly', store => {
      store.openCursor().onsuccess = event => {
        const entry = event.target.result;
        if (!entry) return;
        if (entry.value.contents) {
          FS.mkdirTree(entry.key.slice(0, entry.key.lastIndexOf('/')));
          FS.writeFile(entry.key, entry.value.contents);
          this.stored.set(entry.key, FS.stat(entry.key).mtime.getTime());
        }
        entry.continue();
      };
    });
    this.loaded = true;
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
      files = this.files();
      for (const [path, time] of files)
        if (this.stored.get(path) !== time)
          store.put({ timestamp: new Date(time), mode: FS.stat(path).mode, contents: FS.readFile(path) }, path);
      for (const path of this.stored.keys()) if (!files.has(path)) store.delete(path);
    });
    this.stored = files;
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
        await this.write().catch(() => {
          this.database = null; // phones close it while the page is away
          return this.write();
        });
      } catch (error) {
        console.warn('saves:', error);
        failed();
      }
    }
    this.writing = false;
  },
};
