import { skipToken, useQuery } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { readRecord, saidIn } from '@/frontend/lib/api/record-request'
import { orderGeneration } from '@/frontend/lib/making/generations/order-once'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { type ShotAddress, shotPath } from './direct-shot-addresses'
import { directShotKeys } from './direct-shot-keys'
import { directShotFetch } from './direct-shot-request'
import type {
  AgentOperation,
  ImageModelCapability,
  ShotGenerationPreferences,
  ShotGenerationPreview,
  VideoModelCapability,
} from './shot-generation'
import { useShotChange } from './use-shot-change'

export const useDirectShotVideoCapabilities = () =>
  useModels<VideoModelCapability>('video', directShotKeys.videoModels())

export const useDirectShotImageCapabilities = () =>
  useModels<ImageModelCapability>('image', directShotKeys.imageModels())

function useModels<Model>(medium: 'video' | 'image', queryKey: string[]) {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey,
    async queryFn() {
      const failure = saidIn([], `Failed to load ${medium} model capabilities`)
      const answer = await readRecord<{ models: Model[] }>(`/api/ai/${medium}-model-capabilities`, failure)
      return answer.models
    },
    staleTime: 60 * 60_000,
    enabled: isSignedIn,
  })
}

export function useSetShotGenerationPreferences() {
  return useShotChange(
    'set generation preferences',
    ({ patch, ...shot }: ShotAddress & { patch: ShotGenerationPreferences }) =>
      directShotFetch<ShotGenerationPreferences>(`${shotPath(shot)}/generation-preferences`, {
        method: 'PUT',
        body: patch,
      }),
    (client, stored, { projectId, shotId, patch }) =>
      client.setQueryData<ShotGenerationPreferences>(
        directShotKeys.generationPreferences(projectId, shotId),
        (cached = stored) => ({ ...cached, ...patch }),
      ),
  )
}

export interface ShotGenerationInput extends ShotAddress {
  mediaType: 'image' | 'video'
  model: string
  settings?: Record<string, unknown>
  /** For this take only, in place of the shot's own direction. */
  directionOverride?: string
}

/** An empty version asks for nothing. */
interface WantedPreview {
  input: ShotGenerationInput
  /** Stands for all on which the answer depends. */
  version: string
  /** Saves what the service has to know first. */
  prepare: () => Promise<unknown>
}

const previewKey = (shotId: string, version: string) => ['shot-generation-preview', shotId, version]

/** What would be sent to the model, and what that would cost. */
export function usePreviewShotGeneration({ input, version, prepare }: WantedPreview) {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: previewKey(input.shotId, version),
    async queryFn() {
      await prepare()
      const path = `${shotPath(input)}/generate/preview`
      return directShotFetch<ShotGenerationPreview>(path, generationRequest(input))
    },
    staleTime: 60_000,
    retry: false,
    enabled: isSignedIn && version !== '',
  })
}

/** The preview of this version, if somebody has asked for it. */
export function useKnownShotPreview(shotId: string, version: string) {
  return useQuery<ShotGenerationPreview>({ queryKey: previewKey(shotId, version), queryFn: skipToken }).data
}

interface OrderedTake extends ShotGenerationInput {
  /** Stands for all that the service makes it from. */
  version: string
  /** Is given the id under which it can be followed, before it is ordered. */
  keepKey: (key: string) => void
}

/** Starts a take, which `useAgentOperation` then follows. */
export function useGenerateShotMedia() {
  return useShotChange('generate media for a shot', ({ version, keepKey, ...input }: OrderedTake) => {
    const path = `${shotPath(input)}/generate`
    const { method, body } = generationRequest(input)
    return orderGeneration(
      [path, body, version],
      (key) =>
        directShotFetch<{ operation_id: string }>(path, { method, body: { ...body, idempotency_key: key } }),
      { keepKey },
    )
  })
}

function generationRequest({ mediaType, model, settings = {}, directionOverride }: ShotGenerationInput) {
  return {
    method: 'POST',
    body: { media_type: mediaType, model, settings, direction_override: directionOverride },
  }
}

/** Follows an operation until it has ended. */
export function useAgentOperation(operationId = '') {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: directShotKeys.agentOperation(operationId),
    queryFn: () => directShotFetch<AgentOperation>(apiPath`/api/agent/operations/${operationId}`),
    staleTime: 0,
    refetchInterval: ({ state }) => isUnderWay(state.data) && 2000,
    enabled: isSignedIn && operationId !== '',
  })
}

function isUnderWay(operation: AgentOperation | undefined): boolean {
  return !operation || operation.status === 'queued' || operation.status === 'running'
}
