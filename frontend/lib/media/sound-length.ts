import { readSoundDuration } from './media-length'

/** Milliseconds. */
const longestWait = 5000
const mostAtOnce = 4

const known = new Map<string, number>()
const waiting: (() => void)[] = []
let underWay = 0

/** How long a sound is, in seconds; 0 where that can't be found out. Long lists are measured a few at a time. */
export async function soundLength(address: string): Promise<number> {
  const found = known.get(address)
  if (found) return found
  if (underWay >= mostAtOnce) await new Promise<void>((start) => waiting.push(start))
  underWay += 1
  const length = (await readSoundDuration(address, longestWait)) ?? 0
  underWay -= 1
  // What was asked for last is what the person has scrolled to.
  waiting.pop()?.()
  if (length > 0) known.set(address, length)
  return length
}
