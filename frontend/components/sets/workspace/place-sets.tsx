import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { invalidate3DQueries } from '@/frontend/lib/making/generations/model-3d-request'
import type { SetBuildScope } from '@/frontend/lib/sets/building/set-job'
import { useSetJobs } from '@/frontend/lib/sets/building/use-set-jobs'
import { uploadEntityMedia } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { invalidateEntityMedia } from '@/frontend/lib/worlds/entity-media/invalidate-entity-media'
import type { PlaceSetWorkspaceProps } from './place-set-workspace-props'

const PlaceSetWorkspace = lazyScreen(() => import('./place-set-workspace'), 'PlaceSetWorkspace', '')

export interface PlaceSetsProps extends Pick<
  PlaceSetWorkspaceProps,
  'isOpen' | 'onClose' | 'initialImageURL'
> {
  placeId: string
  placeName?: string
  universeId: string
  /** Opens the workspace on a set that the place has already. */
  set?: { url: string; label: string; download: () => void }
}

/**
 * The workspace of a place as its own page opens it. Pictures of a set join those of the place, and what was built is
 * shown in the place's gallery, also when the workspace was closed meanwhile.
 */
export function PlaceSets({ placeId, placeName, universeId, set, isOpen, ...workspace }: PlaceSetsProps) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  const scope = useMemo<SetBuildScope>(
    () => ({ universe_id: universeId, entity_type: 'place', entity_id: placeId }),
    [universeId, placeId],
  )
  const refresh = async () => {
    await invalidateEntityMedia(client, 'place', universeId, placeId)
    await invalidate3DQueries(client, universeId)
  }
  useFinishedJobs(scope, (isSet) => {
    void refresh()
    // A page can hold the place's sets in several ways.
    if (isSet && !isOpen) toast.success(copy('Splat added to the 3D gallery.'), { id: `sets of ${placeId}` })
  })
  /** A workspace that closes still shows what it was opened with. */
  const [shown, setShown] = useState<{ set: typeof set }>()
  if (isOpen && (!shown || shown.set?.url !== set?.url)) setShown({ set })

  const saveSnapshot = async (picture: Blob, name: string) => {
    const file = new File([picture], name, { type: picture.type || 'image/png' })
    await uploadEntityMedia({ entityType: 'place', entityId: placeId, universeId }, file, 'image')
    await refresh()
    toast.success(copy('Snapshot saved to place images.'))
  }
  if (!shown) return null
  return (
    <PlaceSetWorkspace
      key={shown.set?.url}
      {...workspace}
      scope={scope}
      isOpen={isOpen}
      entityName={placeName}
      initialSplatURL={shown.set?.url}
      assetLabel={shown.set?.label}
      onDownload={shown.set?.download}
      onRefresh={refresh}
      onSnapshotCaptured={saveSnapshot}
    />
  )
}

/** Tells when one more step on the way to a set is done, and whether it was the last. */
function useFinishedJobs(scope: SetBuildScope, onFinished: (isSet: boolean) => void) {
  const { data: jobs } = useSetJobs(scope)
  const made = jobs?.filter(({ status, output }) => status === 'completed' && output)
  const count = made?.length
  const sets = made?.filter(({ output }) => output?.splat_url).length ?? 0
  const known = useRef<{ count: number; sets: number }>(undefined)
  const tell = useEffectEvent(onFinished)
  useEffect(() => {
    if (count === undefined) return
    if (known.current && count > known.current.count) tell(sets > known.current.sets)
    known.current = { count, sets }
  }, [count, sets])
}
