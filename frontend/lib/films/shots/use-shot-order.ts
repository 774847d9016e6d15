import { useQueryClient } from '@tanstack/react-query'
import { useMemo, useRef, useState } from 'react'
import { createTurns } from '@/frontend/lib/autosave/in-turn'
import type { StoryboardAddress } from './direct-shot-addresses'
import { directShotKeys } from './direct-shot-keys'
import type { Shot } from './shot'
import { movedOrder, orderedShots, placeInOrder } from './shot-order'
import { useReorderShot } from './use-shots'

const none: Shot[] = []

/** The Shots of a sequence in their order, which shows at once when somebody changes it. */
export function useShotOrder(storyboard: StoryboardAddress, stored: Shot[] = none, onFailure: () => void) {
  const client = useQueryClient()
  const { mutateAsync: reorderShot } = useReorderShot()
  const [wanted, setWanted] = useState<readonly string[]>()
  const [inTurn] = useState(createTurns)
  const lastMove = useRef(0)
  const shots = useMemo(() => orderedShots(stored, wanted), [stored, wanted])

  /** Puts a Shot in the place of another one. */
  const reorder = (shotId: string, targetId: string) => {
    const order = movedOrder(
      shots.map(({ id }) => id),
      shotId,
      targetId,
    )
    if (!order) return
    setWanted(order)
    const move = ++lastMove.current
    void inTurn(async () => {
      await reorderShot({ ...storyboard, shotId, ...placeInOrder(order, shotId) }).catch(onFailure)
      if (move !== lastMove.current) return
      // Whatever the service holds now is true, also where it has put the Shots otherwise.
      const { universeId, projectId, storyboardId } = storyboard
      await client.refetchQueries({
        queryKey: directShotKeys.storyboard(universeId, projectId, storyboardId),
      })
      if (move === lastMove.current) setWanted(undefined)
    })
  }
  return { shots, reorder }
}
