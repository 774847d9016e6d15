import { useEffect, useEffectEvent, useState } from 'react'
import type { AiGeneration } from '@/frontend/lib/making/generations/ai-generation'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { generationResults, isUnderWay } from '@/frontend/lib/making/generations/generation-outcome'
import { useAiGeneration, useAiGenerations } from '@/frontend/lib/making/generations/use-ai-generations'

/** Tells of entries of the history whether they were made here: whatever the page names has to agree. */
export function useIsMadeHere() {
  const { entityId, universeId, projectId } = useGenerationContext()
  const scope = { entity_id: entityId, universe_id: universeId, project_id: projectId }
  return (entry: AiGeneration) =>
    Object.entries(scope).every(([field, id]) => !id || Reflect.get(entry, field) === id)
}

/**
 * Whether something is still being made that was asked for before this dialog opened, as when the window was loaded
 * anew meanwhile. Its results are handed over once they are there.
 */
export function useEarlierRequest(kind: 'image' | 'video', onMade: (urls: string[]) => void): boolean {
  const isMadeHere = useIsMadeHere()
  const [openedAt] = useState(Date.now)
  const [id, setId] = useState<string>()
  const underWay = useAiGenerations({
    typeFilter: `${kind}_generation`,
    statusFilter: 'generating',
    enabled: id === undefined,
  })
  const found = underWay.data?.generations.find(
    (entry) => isMadeHere(entry) && Date.parse(entry.created_at) < openedAt,
  )
  if (found && id === undefined) setId(found.id)

  const { data: request } = useAiGeneration(id)
  const hasEnded = request !== undefined && !isUnderWay(request)
  const handOver = useEffectEvent(() => {
    const results = request ? generationResults(request) : []
    if (results.length > 0) onMade(results)
  })
  useEffect(() => {
    if (hasEnded) handOver()
  }, [hasEnded])
  return id !== undefined && !hasEnded
}
