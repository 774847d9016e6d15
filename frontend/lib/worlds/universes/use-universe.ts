/*
 * Reads one universe, but only while the caller allows it, the session is signed in and the id
 * isn't empty.
 */
import { useQuery } from '@tanstack/react-query'
import { universeQuery } from '@/frontend/lib/records/entity-queries'
import { useSessionGate } from '@/frontend/lib/session/session-gate'

export function useUniverse(universeId = '', enabled = true) {
  const { isSignedIn } = useSessionGate()
  return useQuery({ ...universeQuery(universeId), enabled: enabled && isSignedIn && universeId !== '' })
}
