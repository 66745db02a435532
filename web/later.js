// Fetches later.pack while the game runs and puts each file into its place as soon as it is whole.
// Calls `delayed` whenever the connection breaks, and tries again.
async function load_later(delayed) {
  let files = null, place = 0, bytes = new Uint8Array(0);
  const take = count => {
    const taken = bytes.slice(0, count);
    bytes = bytes.subarray(count);
    return taken;
  };
  const unpack = part => {
    const both = new Uint8Array(bytes.length + part.length);
    both.set(bytes);
    both.set(part, bytes.length);
    bytes = both;
    if (!files) {
      const length = bytes.length < 4 ? Infinity : new DataView(bytes.buffer).getUint32(0, true);
      if (bytes.length < 4 + length) return;
      take(4);
      files = JSON.parse(new TextDecoder().decode(take(length)));
    }
    while (files.length && bytes.length >= files[0][1]) {
      const [path, size] = files.shift();
      FS.writeFile('/' + path, take(size));
    }
  };
  while (!files || files.length) {
    try {
      const response = await fetch('later.pack', place ? { headers: { Range: `bytes=${place}-` } } : {});
      if (!response.ok) throw new Error(response.status);
      let known = response.status === 206 ? 0 : place; // a plain answer begins anew
      const reader = response.body.getReader();
      for (let part; !(part = await reader.read()).done;) {
        const fresh = part.value.subarray(known);
        known -= part.value.length - fresh.length;
        place += fresh.length;
        unpack(fresh);
      }
    } catch (error) {
      console.warn('later.pack:', error);
      delayed();
    }
    if (!files || files.length) await new Promise(next => setTimeout(next, 3000));
  }
}
