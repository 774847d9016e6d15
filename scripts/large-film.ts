import { execFileSync } from 'node:child_process'
import { appendFileSync, statSync, truncateSync } from 'node:fs'

/** Writes a film that plays for a second and is as large as wanted. What it doesn't need takes no room on the disk. */
export function writeLargeFilm(path: string, size: number): void {
  const picture = ['-f', 'lavfi', '-i', 'color=red:size=320x180:duration=1', '-pix_fmt', 'yuv420p']
  execFileSync('ffmpeg', ['-v', 'error', ...picture, path])

  const padding = Buffer.alloc(16)
  padding.writeUInt32BE(1)
  padding.write('free', 4)
  padding.writeBigUInt64BE(BigInt(size - statSync(path).size), 8)
  appendFileSync(path, padding)
  truncateSync(path, size)
}
