import { useQuery } from '@tanstack/react-query'
import { universeQuery } from '../entities/entity-queries'
import { useDesktopSession } from '../session/desktop-session'

export function useUniverse(universeId = '', enabled = true) {
  const isSignedIn = useDesktopSession().status === 'authenticated'
  return useQuery({ ...universeQuery(universeId), enabled: enabled && isSignedIn && universeId !== '' })
}
