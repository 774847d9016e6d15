import { extname } from 'node:path'
import { text } from '@/frontend/lib/language/text'

/** Save dialogs let people write any name. */
export function expectMp4Name(path: string): void {
  if (extname(path).toLowerCase() !== '.mp4') throw new Error(text('Choose an .mp4 filename.'))
}
