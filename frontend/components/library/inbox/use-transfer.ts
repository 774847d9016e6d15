import { useEffect, useEffectEvent, useMemo } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useMediaDestinations } from '@/frontend/lib/library/use-media-destinations'
import type { InboxPromoteRequest } from '@/frontend/lib/media/inbox-api'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { type TransferDestination, transferDestinations, type TransferFilter } from './transfer-destinations'

export type SceneTarget = NonNullable<InboxPromoteRequest['scene_target']>

export interface TransferSelection {
  destination: TransferDestination
  /** Of a scene. */
  sceneTarget?: SceneTarget
}

interface TransferState extends TransferFilter {
  universeId: string
  selection?: TransferSelection
  status: 'idle' | 'sending' | 'done' | 'error'
}

const start: TransferState = { universeId: '', type: 'all', search: '', status: 'idle' }

/** How long a person can read that it is done. */
const closesAfter = 1400

export interface TransferOptions {
  asset: MediaAsset
  open: boolean
  onClose: () => void
  /** Rejects when the asset stays where it is. */
  onConfirm: (request: InboxPromoteRequest) => Promise<unknown>
  /** Whether a request is under way, also one of an earlier opening. */
  isPending: boolean
}

/** The choice of a universe and a place in it, until the asset is there. */
export function useTransfer({ asset, open, onClose, onConfirm, isPending }: TransferOptions) {
  const copy = useStudioCopy()
  // Each opening begins afresh, and what is answered after it was closed changes nothing.
  const [state, change] = useStateOf(`${asset.id} ${open}`, start)
  const { universeId, status } = state
  const set = (changes: Partial<TransferState>) => change((now) => ({ ...now, ...changes }))

  const places = useMediaDestinations(universeId, open)
  const destinations = useMemo(
    () => transferDestinations(places.destinations, asset.type),
    [places.destinations, asset.type],
  )
  // A selected record may have been deleted meanwhile.
  const selection = destinations.some((destination) => isSame(destination, state.selection?.destination))
    ? state.selection
    : undefined
  const isBusy = status === 'sending' || isPending
  const isLocked = isBusy || status === 'done'

  const close = useEffectEvent(onClose)
  useEffect(() => {
    if (status !== 'done') return undefined
    const timer = setTimeout(() => close(), closesAfter)
    return () => clearTimeout(timer)
  }, [status])

  async function send() {
    if (!selection || isLocked) return
    const { destination, sceneTarget } = selection
    set({ status: 'sending' })
    try {
      await onConfirm({
        universe_id: universeId,
        entity_type: destination.type,
        entity_id: destination.id,
        ...(sceneTarget && { scene_target: sceneTarget }),
      })
      set({ status: 'done' })
    } catch (failure) {
      toast.error(copy(humanizeError(failure)))
      set({ status: 'error' })
    }
  }
  return {
    ...state,
    selection,
    destinations,
    query: places.query,
    isBusy,
    isLocked,
    chooseUniverse: (id: string) => change(() => ({ ...start, universeId: id })),
    select: (selection: TransferSelection) => {
      if (!isLocked) set({ selection, status: 'idle' })
    },
    narrow: (filter: Partial<TransferFilter>) => set(filter),
    send,
  }
}

export type Transfer = ReturnType<typeof useTransfer>

export const isSame = (one: TransferDestination, other: TransferDestination | undefined) =>
  one.id === other?.id && one.type === other.type
