/*
 * Holds the state of a workspace and ties together its jobs, references, stage and the question
 * before leaving. Starting a job picks a room; in a place, opening one does so too and stages its
 * set if it has one. Whoever closes the workspace or swaps the staged set first passes through
 * `leaving`, since both could lose work. The order of the hooks matters: the set comes from the
 * jobs, its record from the set, and `leaving` needs the media id of that record.
 */
import { useState } from 'react'
import { text } from '@/frontend/lib/language/text'
import { jobIdFromSplatUrl } from '@/frontend/lib/sets/building/job-lineage'
import { isSameSplat } from '@/frontend/lib/sets/building/set-selection'
import { useSetReferences } from '@/frontend/lib/sets/building/use-set-references'
import { shownSplat, useSplatRecord } from '@/frontend/lib/sets/building/use-shown-set'
import type { PlaceSetWorkspaceProps } from './place-set-workspace-props'
import { firstRoom, type SetRoom, type ShownRoom } from './rooms/workspace-room'
import { useOpenSetWork } from './set-work'
import { useLeaving } from './use-leaving'

export type PlaceSetWorkspace = ReturnType<typeof usePlaceSetWorkspace>

/** For whatever lies in an open workspace. */
export interface OpenWorkspaceProps extends PlaceSetWorkspaceProps {
  workspace: PlaceSetWorkspace
}

/** All that a workspace keeps, also while it is closed. */
export function usePlaceSetWorkspace(props: PlaceSetWorkspaceProps) {
  const { scope, isOpen, initialSplatURL, initialImageURL, onUseSet, onClose } = props
  const isPlace = scope.entity_type === 'place'
  const [shown, setShown] = useState<ShownRoom>(() =>
    firstRoom({ isPlace, hasSplat: Boolean(initialSplatURL), hasPicture: Boolean(initialImageURL) }),
  )
  /** Stays on the stage, whatever is built meanwhile, until somebody opens another one. */
  const [staged, setStaged] = useState(initialSplatURL)
  const [isFilming, setFilming] = useState(false)
  const [opening, setOpening] = useState({ isOpen, count: 0 })

  const work = useOpenSetWork({
    scope,
    initialJobId: props.initialJobID,
    initialSplatUrl: initialSplatURL,
    isShown: isOpen,
    isHeld: isFilming,
    // Asks only if a different set would take the stage; a job without a set leaves the staged one
    // alone. `leaving` is declared further down, which works because this runs after the render.
    mayOpen: async ({ output }) =>
      !output?.splat_url || !staged || isSameSplat(output.splat_url, staged) || leaving.mayOpenOther(),
    onOpen({ output }) {
      if (!isPlace) return
      if (output?.splat_url) setStaged(output.splat_url)
      setShown({ room: 'picture', view: output?.splat_url ? 'splat' : 'views' })
    },
    onStart({ task }) {
      if (task === 'atlasTextToImage') references.spendPrompt()
      setShown({ room: isPlace ? 'picture' : 'references', view: 'views' })
    },
  })
  const references = useSetReferences({
    scope,
    initialFormat: props.initialFormat,
    initialPrompt: props.initialPrompt,
    initialImageUrl: initialImageURL,
    isShown: isOpen,
    opening: opening.count,
  })
  const builder = staged && jobIdFromSplatUrl(staged)
  // The set was deleted while the workspace was closed.
  if (work.jobs.data?.some(({ id, output }) => id === builder && !output?.splat_url)) setStaged(undefined)
  const splat = isPlace ? shownSplat(work.jobs.data ?? [], work.job, staged) : undefined
  const record = useSplatRecord(splat, isOpen)
  const leaving = useLeaving(scope, staged && record.mediaId)

  // Set during the render, so the body gets its new key at once. If closed at first, `count` goes
  // from 0 to 1 on opening, stays 1 on closing and becomes 2 on the next opening.
  if (opening.isOpen !== isOpen) setOpening({ isOpen, count: opening.count + Number(isOpen) })
  const hasStage = shown.room === 'video' || (shown.room === 'picture' && shown.view === 'splat')
  const isStageShown = hasStage && splat !== undefined
  // The first set to be shown is fixed as the staged one, so that a later build doesn't replace it
  // under somebody's work.
  if (isStageShown && !staged) setStaged(splat)

  /** Whoever has just had a set built wants to see that one, and not the one that stood there before. */
  const showStage = async (next: ShownRoom) => {
    const built = work.job?.output?.splat_url
    // With set A on the stage and B built by the chosen job, B is staged once `leaving` allows it.
    // If somebody refuses, the room doesn't change either.
    if (built && staged && !isSameSplat(built, staged)) {
      if (!(await leaving.mayOpenOther())) return
      setStaged(built)
    }
    setShown(next)
  }

  const show = (room: SetRoom) => {
    const { splat_url: built, views } = work.job?.output ?? {}
    // What has built a set holds no pictures of its own.
    if (isPlace && room === 'picture' && built && !views?.length) void showStage({ room, view: 'splat' })
    else if (room === 'video') void showStage({ ...shown, room })
    else setShown({ ...shown, room })
  }

  // While a film is rendered, closing is refused without a question. The rejected run leaves its
  // reason with the work, and `tellFilming` drops it when the film ends.
  const close = () => {
    if (isFilming) {
      const reason = text('Cancel video rendering before closing the workspace.')
      void work.run(() => Promise.reject(new Error(reason)))
    } else void leaving.leave(onClose)
  }
  return {
    work,
    references,
    leaving,
    opening: opening.count,
    room: shown.room,
    view: shown.view,
    show,
    showSet: () => void showStage({ room: 'picture', view: 'splat' }),
    splat,
    record,
    isStageShown,
    isInitialSplat: isSameSplat(splat, initialSplatURL),
    tellFilming: (isNow: boolean) => {
      // Nothing keeps anybody from closing any more, and the footer needn't say so.
      if (isFilming && !isNow) work.drop()
      setFilming(isNow)
    },
    close,
    useSet: onUseSet && ((splatUrl: string, jobId: string) => leaving.leave(() => onUseSet(splatUrl, jobId))),
  }
}
