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
  const length = await readSoundLength(address)
  underWay -= 1
  // What was asked for last is what the person has scrolled to.
  waiting.pop()?.()
  if (!Number.isFinite(length)) return 0
  known.set(address, length)
  return length
}

/** From the beginning of the file alone; not a finite number where that doesn't tell. */
function readSoundLength(address: string): Promise<number> {
  const sound = new Audio()
  sound.preload = 'metadata'
  return new Promise((resolve) => {
    const end = () => {
      clearTimeout(limit)
      resolve(sound.duration)
      // Without a source the web view stops loading it.
      sound.removeAttribute('src')
      sound.load()
    }
    const limit = setTimeout(end, longestWait)
    sound.addEventListener('loadedmetadata', end, { once: true })
    sound.addEventListener('error', end, { once: true })
    sound.src = address
  })
}
