/*
 * Packs named texts into a ZIP archive in memory. One loop writes each file with its local header
 * and, alongside, its entry for the central directory; the running offset ties the two together,
 * and the end record closes the archive.
 */
import { crc32 } from 'node:zlib';

/** An archive without compression. */
export function zip(parts: Record<string, string>) {
  const files: Buffer[] = [];
  const directory: Buffer[] = [];
  let offset = 0;
  for (const [path, content] of Object.entries(parts)) {
    const name = Buffer.from(path);
    const data = Buffer.from(content);
    // Shared by both headers: version, flags, method, time, date, checksum, sizes, name length.
    const facts = Buffer.alloc(26);
    facts.writeUInt16LE(20, 0);
    facts.writeUInt16LE(0x21, 8);
    facts.writeUInt32LE(crc32(data), 10);
    facts.writeUInt32LE(data.length, 14);
    facts.writeUInt32LE(data.length, 18);
    facts.writeUInt16LE(name.length, 22);
    const place = Buffer.alloc(14);
    // The offset must still point to the start of this file's local header, so it is advanced only
    // further down.
    place.writeUInt32LE(offset, 10);
    files.push(Buffer.from('PK\x03\x04'), facts, name, data);
    directory.push(Buffer.from('PK\x01\x02\x14\x00'), facts, place, name);
    // For a name of 11 bytes and 300 bytes of data this adds 4 + 26 + 11 + 300 = 341. After the
    // loop the offset is where the directory starts, which the end record needs.
    offset += 4 + facts.length + name.length + data.length;
  }
  const end = Buffer.alloc(18);
  const count = Object.keys(parts).length;
  end.writeUInt16LE(count, 4);
  end.writeUInt16LE(count, 6);
  end.writeUInt32LE(Buffer.concat(directory).length, 8);
  end.writeUInt32LE(offset, 12);
  return Uint8Array.from(Buffer.concat([...files, ...directory, Buffer.from('PK\x05\x06'), end]));
}
