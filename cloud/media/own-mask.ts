import sharp from 'sharp'
import { text } from '@/frontend/lib/language/text'
import { Refusal } from '../records/refusal'
import type { Call } from '../requests/family'
import { ownPicture, pathOfOwnFile } from './own-files'

/** The storage key of a mask that a person sends. One without anything white would change nothing for its price. */
export async function ownMask(
  call: Pick<Call, 'media' | 'store' | 'user'>,
  address: string,
): Promise<string> {
  const { key } = await ownPicture(call, address)
  const mask = sharp(pathOfOwnFile(call, key)).flatten({ background: '#000' }).toColourspace('b-w')
  const strengths = await mask.raw().toBuffer()
  if (strengths.every((strength) => strength < 128)) {
    throw new Refusal(422, text('Paint the area that should change first.'))
  }
  return key
}
