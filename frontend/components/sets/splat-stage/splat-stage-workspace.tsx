/*
 * Decides on what work a set’s stage opens: the set’s stored record, work that lasts for the
 * session, or a message while there is neither. A record is loaded by `StoredStage`, then handed
 * to `OpenStage`, whose work saves the changes, while `SessionStage` starts from the initial
 * placements and stores nothing. Both end in the same `WorkspaceStage`, told by `isStored` which
 * kind it has.
 */
import { useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { type HeldWorkspace, useSplatWork, useSplatWorkspace } from '@/frontend/lib/sets/stages/splat-work'
import { readSplatWorkspace } from '@/frontend/lib/sets/stages/splat-workspace'
import { beginSessionWork } from './workspace/session-work'
import { WorkspaceMessage } from './workspace/workspace-message'
import { WorkspaceStage, type WorkspaceStageProps } from './workspace/workspace-stage'

export interface SplatStageWorkspaceProps extends Omit<WorkspaceStageProps, 'work' | 'isStored'> {
  /** The host still looks for the set's record. */
  resolving?: boolean
  /** The record may be there, but couldn't be looked up. */
  hasResolveFailed?: boolean
  /** Asks the host to look for it again. */
  onResolveRetry?: () => void
}

const notLoaded = text('Couldn’t load the saved staging and cameras.')

/** The stage of a set, which keeps what is done there beside the set's file. */
export function SplatStageWorkspace({
  mediaId,
  resolving = false,
  hasResolveFailed = false,
  onResolveRetry,
  ...stage
}: SplatStageWorkspaceProps) {
  const [isForSession, setForSession] = useState(false)
  const openForSession = () => setForSession(true)
  // Asked first, and never set back while this is mounted: a record that turns up later doesn’t
  // replace what is being done for the session.
  if (isForSession) return <SessionStage {...stage} />
  if (mediaId) {
    const retry = { onResolveRetry, onOpenForSession: openForSession }
    // The key gives another set a stage of its own, so no state or unsaved work is carried from
    // one record to the next.
    return <StoredStage key={mediaId} {...stage} {...retry} mediaId={mediaId} />
  }
  if (resolving) return <WorkspaceMessage />
  return (
    <WorkspaceMessage
      problem={hasResolveFailed ? notLoaded : text('This set has no linked media record.')}
      onRetry={() => onResolveRetry?.()}
      onOpenForSession={openForSession}
    />
  )
}

interface StoredStageProps extends Omit<WorkspaceStageProps, 'work' | 'isStored'> {
  mediaId: string
  onResolveRetry?: () => void
  onOpenForSession: () => void
}

function StoredStage({ onResolveRetry, onOpenForSession, ...stage }: StoredStageProps) {
  const { data, isError, isFetching, refetch } = useSplatWorkspace(stage.mediaId)
  // Comes before the error: when a later fetch fails, the stage with the data it has stays open.
  if (data) return <OpenStage {...stage} opened={data} />
  // A retry fetches while the old error still stands, and shows as loading.
  if (!isError || isFetching) return <WorkspaceMessage />
  // Fetches the record again, and lets the host look it up anew as well.
  const retry = () => {
    void refetch()
    onResolveRetry?.()
  }
  return <WorkspaceMessage problem={notLoaded} onRetry={retry} onOpenForSession={onOpenForSession} />
}

const notSaved = text('Couldn’t save set changes.')

function OpenStage({
  opened,
  ...stage
}: Omit<StoredStageProps, 'onResolveRetry' | 'onOpenForSession'> & { opened: HeldWorkspace }) {
  const copy = useStudioCopy()
  const work = useSplatWork(stage.mediaId, opened, () => toast.error(copy(notSaved)))
  return <WorkspaceStage {...stage} work={work} isStored />
}

function SessionStage(stage: Omit<WorkspaceStageProps, 'work' | 'isStored' | 'mediaId'>) {
  const { initialPlacements: placements = [], initialGroundPlane: groundPlane } = stage
  // Made once, by the first render. Initial placements that change later don’t touch the work.
  const [work] = useState(() =>
    beginSessionWork({ ...readSplatWorkspace(undefined), staging: { placements, groundPlane } }),
  )
  return <WorkspaceStage {...stage} work={work} isStored={false} />
}
