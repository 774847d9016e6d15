/*
 * Reads one universe, but only while the caller allows it, someone is signed in and an id is
 * given.
 */
import { useQuery } from '@tanstack/react-query'
import { universeQuery } from '../entities/entity-queries'
import { useSessionGate } from '../session/session-gate'

export function useUniverse(universeId = '', enabled = true) {
  const { isSignedIn } = useSessionGate()
  return useQuery({ ...universeQuery(universeId), enabled: enabled && isSignedIn && universeId !== '' })
}
