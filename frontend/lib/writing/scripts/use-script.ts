/*
 * Reads one script through the query cache, where it stays fresh for ten seconds, and fetches
 * nothing until someone is signed in.
 */
import { useQuery } from '@tanstack/react-query'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { fetchScript, scriptKey, type ScriptPlace } from './script-requests'

export function useScript(place: ScriptPlace, enabled: boolean) {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: scriptKey(place),
    queryFn: () => fetchScript(place),
    staleTime: 10_000,
    enabled: enabled && isSignedIn,
  })
}
