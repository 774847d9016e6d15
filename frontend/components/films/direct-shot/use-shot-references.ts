/*
 * Holds the reference selection of a Shot in an autosave that writes only when asked. Stored
 * references flow in through receive, edits through select, and both come out as the selected
 * value from which the entities are resolved. The Shot's updated_at travels along as the version,
 * so a save can tell the server which state it was based on.
 */
import { useEffect, useLayoutEffect, useMemo, useSyncExternalStore } from 'react'
import { recordInRefusal } from '@/frontend/lib/api/seen-state'
import { createAutosave } from '@/frontend/lib/autosave/autosave'
import { joinValues } from '@/frontend/lib/autosave/join-changes'
import { useOpenWork } from '@/frontend/lib/autosave/open-work'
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
 * No selection gives 'all' and an empty one gives '', so the two never compare as equal. The keys
 * are joined in order, so a reordered selection counts as changed.
 */
const keysOf = (references: EntityReference[] | undefined) =>
  references?.map(entityReferenceKey).join() ?? 'all'

/**
 * What a Shot shows of its story world. A selection counts as soon as it is on the screen: price and next Take follow it,
 * and whoever makes a Take saves it first.
 */
export function useShotReferences(storyboard: StoryboardAddress, scene: Scene, shot: Shot) {
  const { mutateAsync, isPending } = useSetShotReferences()
  // Memoized so that the receive effect below runs when the references change and not after each
  // render.
  const stored = useMemo(
    () => filterShotReferences(shot.references) as EntityReference[] | undefined,
    [shot.references],
  )
  const options = {
    delay: false as const,
    isSame: (one: EntityReference[] | undefined, other: EntityReference[] | undefined) =>
      keysOf(one) === keysOf(other),
    join: joinValues,
    heldIn: referencesInRefusal,
    // An undefined selection is sent as an empty list. The returned updated_at becomes the version
    // that the next save builds on.
    save: async (references: EntityReference[] = [], seen?: string) =>
      (await mutateAsync({ ...storyboard, shotId: shot.id, references, seen })).updated_at,
  }
  const work = useOpenWork(`shot/${shot.id}/references`, () =>
    createAutosave<EntityReference[] | undefined, string>(stored, options, shot.updated_at),
  )
  // Without a dependency list this runs after each render, so the long-lived autosave uses the
  // current callbacks instead of those of the render that created it.
  useLayoutEffect(() => work.use(options))
  const { value: selected, status } = useSyncExternalStore(work.subscribe, work.read)

  const version = shot.updated_at
  useEffect(() => void work.receive({ value: stored, version }), [work, stored, version])

  const references = useMemo(
    () => resolveEntityReferenceCandidates(scene.context, selected),
    [scene.context, selected],
  )
  return {
    /** The entities themselves. */
    references,
    stored,
    selected,
    select: work.write,
    isSaving: isPending,
    // flush answers false when the selection could not be stored; throwing then stops a caller
    // that would go on to make a Take.
    async save() {
      if (!(await work.flush())) throw work.readFailure()
    },
    hasConflict: status === 'conflict',
    choose: work.choose,
  }
}

/**
 * Reads the server's current Shot out of a refused save, in the value and version form the
 * autosave works with. A refusal without a record gives undefined.
 */
function referencesInRefusal(refusal: unknown) {
  const shot = recordInRefusal(refusal) as unknown as Shot | undefined
  const references = filterShotReferences(shot?.references) as EntityReference[] | undefined
  return shot && { value: references, version: shot.updated_at }
}
