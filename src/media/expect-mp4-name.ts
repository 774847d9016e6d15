import { extname } from 'node:path'

/** Save dialogs let people write any name. */
export function expectMp4Name(path: string): void {
  if (extname(path).toLowerCase() !== '.mp4') throw new Error('Choose an .mp4 filename.')
}
