/*
 * Narrows a Shot's stored references and resolves them against the context of its scene, handing
 * back both results.
 */
import { useMemo } from 'react'
import {
  type EntityReference,
  resolveEntityReferenceCandidates,
} from '@/frontend/lib/generations/entity-references'
import type { Scene } from '@/frontend/lib/scenes/scene'
import type { Shot } from '@/frontend/lib/storyboards/shot'
import { filterShotReferences } from '@/frontend/lib/storyboards/shot-labels'

/** What a Shot shows of its story world. */
export function useShotReferences(scene: Scene, shot: Shot) {
  // One memo holds both values, so they change together and keep their identity while the context
  // and references stay the same.
  return useMemo(() => {
    const chosen = filterShotReferences(shot.references) as EntityReference[] | undefined
    return { chosen, references: resolveEntityReferenceCandidates(scene.context, chosen) }
  }, [scene.context, shot.references])
}
