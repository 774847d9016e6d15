/*
 * Reads a signed-in user's saved voices through one cached query, and adds, renames or deletes
 * them. The three changes go through a common hook that asks for the session before it sends, and
 * marks the cached list as outdated after a success. What the screen shows therefore comes from
 * the query, not from the answer to a change.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { fetchWithTimeout, type TimedRequest } from '@/frontend/lib/api/fetch-with-timeout'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { generateQueryKey } from '@/frontend/lib/cache/query-keys'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { withTexts } from '@/frontend/lib/values/stored-values'
import { type CustomVoice, resolveCustomVoiceProvider } from './custom-voices'

const voicesPath = '/api/user/custom-voices'
const voicesKey = generateQueryKey('customVoices')
/**
 * One constant array, so that `customVoices` keeps its identity between renders while there is no
 * data.
 */
const none: CustomVoice[] = []

/** Every answer, also that of a change, holds all voices. */
async function requestVoices(path: string, request: TimedRequest, timeLimit: number): Promise<CustomVoice[]> {
  const answer = await fetchWithTimeout<{ customVoices?: CustomVoice[] }>(path, request, timeLimit)
  // Other clients may have saved one without a name.
  return (answer.customVoices ?? none).map((voice) =>
    withTexts(voice, ['name', 'voice_id', 'provider', 'preview_url']),
  )
}

export function useCustomVoices() {
  const { isSignedIn } = useSessionGate()
  const query = useQuery({
    ...defaultQueryOptions,
    queryKey: voicesKey,
    // Gives up after 5 seconds; the changes below get 10.
    queryFn: () => requestVoices(voicesPath, {}, 5_000),
    staleTime: 5 * 60_000,
    enabled: isSignedIn,
  })
  return {
    customVoices: query.data ?? none,
    loading: query.isLoading,
    isFetching: query.isFetching,
    error: query.error && (query.error.message || 'Failed to fetch custom voices'),
    refetch: query.refetch,
    isError: query.isError,
    isSuccess: query.isSuccess,
  }
}

export const useCreateCustomVoice = () =>
  useVoiceChange('add', (voice: Pick<CustomVoice, 'name' | 'voice_id' | 'provider'>) => {
    // Trimmed before the provider is derived: with a space in front, 'ttv-voice-abc' would miss
    // the prefix test and count as a Kling voice.
    const voiceId = voice.voice_id.trim()
    // With `||`, an empty provider is derived from the id as well, not sent as it is.
    const provider = voice.provider || resolveCustomVoiceProvider({ voice_id: voiceId })
    return requestVoices(
      voicesPath,
      { method: 'POST', body: { name: voice.name.trim(), voice_id: voiceId, provider } },
      10_000,
    )
  })

export const useUpdateCustomVoice = () =>
  useVoiceChange('update', ({ id, name }: Pick<CustomVoice, 'id' | 'name'>) =>
    requestVoices(voicesPath + apiPath`/${id}`, { method: 'PUT', body: { name } }, 10_000),
  )

export const useDeleteCustomVoice = () =>
  useVoiceChange('delete', (id: string) =>
    requestVoices(voicesPath + apiPath`/${id}`, { method: 'DELETE' }, 10_000),
  )

function useVoiceChange<Input>(action: string, send: (input: Input) => Promise<CustomVoice[]>) {
  const { requireSignedIn } = useSessionGate()
  return useMutation({
    async mutationFn(input: Input) {
      // Comes before `send`, so that an error thrown here fails the mutation without a request.
      requireSignedIn(`${action} custom voices`)
      return send(input)
    },
    // The voices in the answer aren't put into the cache; the query is invalidated and loads them
    // anew. `void` leaves that reload unawaited, so the mutation is done before the list is.
    onSuccess: (_voices, _input, _shown, { client }) => {
      void client.invalidateQueries({ queryKey: voicesKey })
    },
  })
}
