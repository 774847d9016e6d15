/*
 * Offers the choice between two versions of a Shot, once for its patched fields and once for its
 * references. The two conflicts are independent and are settled separately.
 */
import { useSyncExternalStore } from 'react'
import { JoinedConflict } from '@/frontend/components/ui/joined-conflict'
import type { ShotPatches } from '@/frontend/lib/films/shots/shot-patches'
import type { ShotReferences } from './use-shot-references'

interface ShotConflictProps {
  shotId: string
  patches: ShotPatches
  references: ShotReferences
}

/** Somebody else directs the same Shot, and has changed the same in it. */
export function ShotConflict({ shotId, patches, references }: ShotConflictProps) {
  // Reads the answer again whenever patches notifies, so the conflict appears and goes without the
  // parent rendering.
  const hasConflict = useSyncExternalStore(patches.subscribe, () => patches.hasConflict(shotId))
  return (
    <>
      <JoinedConflict hasConflict={hasConflict} choose={(whose) => patches.choose(shotId, whose)} />
      <JoinedConflict hasConflict={references.hasConflict} choose={references.choose} />
    </>
  )
}
