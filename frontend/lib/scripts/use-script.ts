/*
 * Reads one script through the query cache, only while the caller enables it and somebody is
 * signed in; a reading counts as fresh for ten seconds.
 */
import { useQuery } from '@tanstack/react-query'
import { useDesktopSession } from '../session/desktop-session'
import { fetchScript, scriptKey, type ScriptPlace } from './script-requests'

export function useScript(place: ScriptPlace, enabled: boolean) {
  const isSignedIn = useDesktopSession().status === 'authenticated'
  return useQuery({
    queryKey: scriptKey(place),
    queryFn: () => fetchScript(place),
    staleTime: 10_000,
    enabled: enabled && isSignedIn,
  })
}
