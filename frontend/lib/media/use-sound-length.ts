import { useQuery } from '@tanstack/react-query'
import { firstEvent } from './measure-media'

const longestWait = 5000

/** How long a sound is, in seconds: as stored, else as its file tells. 0 until that is known. */
export function useSoundLength(address: string, stored = 0): number {
  const { data = 0 } = useQuery({
    queryKey: ['soundLength', address],
    queryFn: () => measureSound(address),
    enabled: stored === 0,
    staleTime: Infinity,
  })
  return stored || data
}

async function measureSound(address: string): Promise<number> {
  const sound = new Audio()
  sound.preload = 'metadata'
  try {
    const loading = firstEvent(sound, ['loadedmetadata', 'error'], AbortSignal.timeout(longestWait))
    sound.src = address
    await loading
    return Number.isFinite(sound.duration) ? sound.duration : 0
  } catch {
    return 0
  } finally {
    // Without a source the web view stops loading the sound.
    sound.removeAttribute('src')
    sound.load()
  }
}
