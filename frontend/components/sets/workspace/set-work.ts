import { createContext, useContext, useMemo, useState } from 'react'
import { useKeptWords } from '@/frontend/lib/autosave/use-kept-words'
import {
  type AtlasJob,
  type AtlasJobView,
  type SetBuildScope,
  type SetQuality,
  wordsOfSet,
} from '@/frontend/lib/sets/building/set-job'
import type { AtlasJobRequest } from '@/frontend/lib/sets/building/set-job-request'
import {
  chosenFrames,
  type SetSelection,
  shownJob,
  viewsAt,
} from '@/frontend/lib/sets/building/set-selection'
import { useSetJobs } from '@/frontend/lib/sets/building/use-set-jobs'
import { type SetOrders, useSetOrders } from '@/frontend/lib/sets/building/use-set-orders'
import { type EditMarks, noMarks } from '@/frontend/lib/sets/building/view-edit'
import { toggled } from '@/frontend/lib/values/toggled'

/** What somebody has set for the next step. */
interface SetChoices {
  /** They have looked at the views and found them right. */
  looksRight: boolean
  isEditing: boolean
  /** What is to change in the views. */
  marks: EditMarks
  quality: SetQuality
  /** How far beside the first view the outermost new cameras stand, as typed. */
  offset: string
}

/** The jobs of a place or a scene, and what somebody is about to do with one of them. */
export interface SetWork extends SetOrders {
  scope: SetBuildScope
  jobs: ReturnType<typeof useSetJobs>
  job: AtlasJob | undefined
  /** Its chosen views, and their numbers in it. */
  views: readonly AtlasJobView[]
  frames: readonly number[]
  chooseFrame: (frame: number) => void
  choices: SetChoices
  choose: (choices: Partial<SetChoices>) => void
  /** What is to become of the marked views. It stays until somebody has it made. */
  editPrompt: string
  describeEdit: (prompt: string) => void
  /** A request runs, a price waits for its answer, or something else needs the set as it is. */
  isLocked: boolean
  /** Shows a job with all of its views, or with some of them, and tells whether it is shown. */
  openVersion: (job: AtlasJob, frames?: readonly number[]) => Promise<boolean>
}

const SetWorkContext = createContext<SetWork | undefined>(undefined)
export const SetWorkProvider = SetWorkContext.Provider

export function useSetWork(): SetWork {
  const work = useContext(SetWorkContext)
  if (!work) throw new Error('The work on a set is missing.')
  return work
}

interface SetWorkOptions {
  /** Another place or scene needs a workspace of its own. */
  scope: SetBuildScope
  initialJobId?: string
  /** The set with which somebody begins. */
  initialSplatUrl?: string
  isShown?: boolean
  isHeld?: boolean
  /** Asked before another version is shown: what is open may have unsaved changes. */
  mayOpen?: (job: AtlasJob) => Promise<boolean>
  onOpen?: (job: AtlasJob) => void
  onStart?: (request: AtlasJobRequest) => void
}

export function useOpenSetWork({
  scope,
  initialJobId,
  initialSplatUrl,
  isShown,
  isHeld = false,
  mayOpen,
  onOpen,
  onStart,
}: SetWorkOptions): SetWork {
  const jobs = useSetJobs(scope, isShown)
  const [selection, select] = useState<SetSelection>({ jobId: initialJobId })
  const [choices, setChoices] = useState<SetChoices>({
    looksRight: false,
    isEditing: false,
    marks: noMarks,
    quality: 'draft',
    offset: '0.4',
  })
  const choose = (next: Partial<SetChoices>) => setChoices((before) => ({ ...before, ...next }))
  const show = ({ id }: AtlasJob, frames?: readonly number[]) => {
    select({ jobId: id, frames })
    choose({ looksRight: false, isEditing: false, marks: noMarks })
  }
  const [edit, keepEdit] = useKeptWords<{ prompt: string }>(wordsOfSet(scope, 'view edit'))
  const orders = useSetOrders(scope, (started, request) => {
    show(started)
    if (request.task === 'atlasChisel' && request.edit_mode !== 'layout') keepEdit(undefined)
    onStart?.(request)
  })

  const job = shownJob(jobs.data ?? [], selection, initialSplatUrl)
  // The same for as long as they show the same: the layout editor takes its cameras from them.
  const frames = useMemo(() => chosenFrames(job, selection), [job, selection])
  const views = useMemo(() => viewsAt(job, frames), [job, frames])
  return {
    ...orders,
    scope,
    jobs,
    job,
    frames,
    views,
    chooseFrame(frame) {
      select({ jobId: job?.id, frames: toggled(frames, frame) })
      choose({ looksRight: false })
    },
    choices,
    choose,
    editPrompt: edit?.prompt ?? '',
    describeEdit: (prompt) => keepEdit(prompt ? { prompt } : undefined),
    isLocked: orders.isBusy || orders.quote !== undefined || isHeld,
    async openVersion(version, chosen) {
      if (mayOpen && !(await mayOpen(version))) return false
      show(version, chosen)
      onOpen?.(version)
      return true
    },
  }
}
