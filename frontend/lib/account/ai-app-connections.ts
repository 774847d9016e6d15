import { useMutation, useQuery } from '@tanstack/react-query'
import { text } from '@/frontend/lib/language/text'
import { mediaHost } from '@/settings/addresses'
import { changeRecord, readRecord, saidIn } from '../api/record-request'
import { useSessionGate } from '../session/session-gate'

/** An outside assistant that may look into a person's studio. */
export interface AiAppConnection {
  id: string
  /** The app's name. May be empty. */
  client_name: string
  /** What it may do, as the service names it. */
  scopes?: string[]
}

/** What an AI app is told, to reach the studio. */
export const aiAppConnectionAddress = `https://${mediaHost}/mcp`

const path = '/api/oauth/connections'
const queryKey = ['ai-app-connections']

export function useAiAppConnections() {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey,
    async queryFn() {
      const answer = await readRecord<{ items?: AiAppConnection[] } | undefined>(
        path,
        saidIn(['error'], text('Failed to load connections')),
      )
      return Array.isArray(answer?.items) ? answer.items : []
    },
    // Apps are connected outside of the Studio.
    staleTime: 0,
    enabled: isSignedIn,
  })
}

export function useRevokeAiApp() {
  return useMutation({
    mutationFn: (id: string) =>
      changeRecord(`${path}/${encodeURIComponent(id)}`, {
        method: 'DELETE',
        failure: saidIn(['error'], text('Failed to revoke')),
      }),
    onSuccess(_nothing, id, _shown, { client }) {
      client.setQueryData<AiAppConnection[]>(queryKey, (apps) => apps?.filter((app) => app.id !== id))
    },
  })
}

export function describeScopes(scopes: readonly string[] = []): string {
  const granted = scopes.map((scope) => scope.trim()).filter(Boolean)
  if (granted.length === 0) return 'No access granted'
  return granted.map((scope) => scope.replace(/[:_.]/g, ' ').trim()).join(', ')
}
