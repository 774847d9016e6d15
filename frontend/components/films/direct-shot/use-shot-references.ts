import { useMemo } from 'react'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { filterShotReferences } from '@/frontend/lib/films/shots/shot-labels'
import { useSetShotReferences } from '@/frontend/lib/films/shots/use-shot-direction'
import {
  type EntityReference,
  entityReferenceKey,
  resolveEntityReferenceCandidates,
} from '@/frontend/lib/making/generations/entity-references'
import type { Scene } from '@/frontend/lib/records/scene'

export type ShotReferences = ReturnType<typeof useShotReferences>

/**
 * What a Shot shows of its story world. A selection counts as soon as it is on the screen: price and next Take follow it,
 * and whoever makes a Take saves it first.
 */
export function useShotReferences(storyboard: StoryboardAddress, scene: Scene, shot: Shot) {
  const { mutateAsync, isPending } = useSetShotReferences()
  const stored = filterShotReferences(shot.references) as EntityReference[] | undefined
  const version = stored?.map(entityReferenceKey).join() ?? 'all'
  const [picked, pick] = useStateOf<EntityReference[] | undefined>(`${shot.id} ${version}`, undefined)
  const selected = picked ?? stored
  const references = useMemo(
    () => resolveEntityReferenceCandidates(scene.context, selected),
    [scene.context, selected],
  )
  return {
    /** The entities themselves. */
    references,
    stored,
    selected,
    select: (references: EntityReference[]) => pick(() => references),
    isSaving: isPending,
    async save() {
      if (picked) await mutateAsync({ ...storyboard, shotId: shot.id, references: picked })
    },
  }
}
