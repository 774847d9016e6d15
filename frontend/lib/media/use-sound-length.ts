import { useQuery } from '@tanstack/react-query'
import { soundLength } from './sound-length'

/** How long a sound is, in seconds: as stored, else as its file tells. 0 until that is known. */
export function useSoundLength(address: string, stored = 0): number {
  const { data = 0 } = useQuery({
    queryKey: ['soundLength', address],
    queryFn: () => soundLength(address),
    enabled: stored === 0,
    staleTime: Infinity,
  })
  return stored || data
}
