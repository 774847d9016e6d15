import { apiRequest } from '@/frontend/lib/api/api-client'
import type { InferredShotSuggestion } from './shot-suggestion'
import { useShotChange } from './use-shot-change'

interface InferenceInput {
  universeId: string
  sceneId: string
  shotName?: string
  /** The shot’s direction. */
  panelScript: string
  /** Whom and what the shot shows. */
  sceneEntities: { entity_type: string; entity_id: string; name: string }[]
}

/** Reads framing, light, acting and the rest out of a shot’s direction. Nothing changes by it. */
export function useInferDirection() {
  return useShotChange('infer the direction of a shot', async (body: InferenceInput) => {
    const answer = await apiRequest<{ suggestion?: InferredShotSuggestion }>(
      '/ai/storyboard-shots/infer-params',
      { body },
    )
    return answer.suggestion ?? {}
  })
}
