import { useState } from 'react'
import { missingClips } from '@/frontend/lib/films/clip-batches/batch-selection'
import type {
  ClipBatchEntry,
  ClipBatchInspection,
  ClipBatchItem,
} from '@/frontend/lib/films/clip-batches/clip-batch'

interface BatchViewOptions {
  open: boolean
  inspection: ClipBatchInspection | undefined
  initialBatchId?: string
  /** Shows the latest batch at once. */
  resumeLatest?: boolean
}

interface BatchView {
  /** Ids of Shots; some may have been deleted since. */
  selected: readonly string[]
  /** Empty while Shots are selected. */
  batchId: string
  /** The batch that was just reviewed, until the list has it. */
  preview?: ClipBatchEntry
  /** Ids of the clips that are about to be approved. */
  approving: readonly string[]
  /** The batch that the page last asked for. */
  applied?: string
}

const isWaiting = ({ status, approved }: ClipBatchItem) => status === 'ready' && !approved

const nothingShown = { batchId: '', preview: undefined, approving: [] }

/** What somebody looks at: a batch, or the Shots for the next one. It outlives the closing of the dialog. */
export function useBatchView({ open, inspection, initialBatchId, resumeLatest = false }: BatchViewOptions) {
  const [stored, setView] = useState<BatchView>()
  const view = stored ?? { selected: [], ...nothingShown }
  const change = (next: Partial<BatchView>) => setView({ ...view, ...next })

  const listed = inspection?.batches.find(({ batch }) => batch.id === view.batchId)
  const target = initialBatchId || (resumeLatest ? inspection?.batches[0]?.batch.id : undefined)
  if (open && inspection && !stored) {
    const started = inspection.batches.find(({ batch }) => batch.status !== 'draft')
    change({ selected: missingClips(inspection.shots), batchId: started?.batch.id ?? '' })
  } else if (open && target && target !== view.applied) {
    const isThere = inspection?.batches.some(({ batch }) => batch.id === target)
    if (isThere) change({ ...nothingShown, batchId: target, applied: target })
  } else if (view.preview && listed && listed.batch.status !== 'draft') {
    // It has begun, even if nobody heard the answer. Whoever selects again shouldn't pay for its Shots twice.
    change({ preview: undefined, selected: [] })
  } else if (!open && view.applied) {
    change({ applied: undefined })
  }

  const shown = listed ?? (view.preview?.batch.id === view.batchId ? view.preview : undefined)
  return {
    shown,
    /** In the order of the sequence. */
    selected: inspection?.shots.filter(({ shot_id }) => view.selected.includes(shot_id)) ?? [],
    /** Finished clips that nobody has approved yet. */
    waiting: shown?.items.filter(isWaiting).map(({ id }) => id) ?? [],
    approving: shown?.items.filter((item) => isWaiting(item) && view.approving.includes(item.id)) ?? [],
    select: (selected: readonly string[]) => change({ selected }),
    selectAnew: (selected: readonly string[] = view.selected) => change({ ...nothingShown, selected }),
    showBatch: (batchId: string) => change({ ...nothingShown, batchId }),
    showPreview: (preview: ClipBatchEntry) => change({ ...nothingShown, preview, batchId: preview.batch.id }),
    approve: (approving: readonly string[]) => change({ approving }),
  }
}

export type BatchViewState = ReturnType<typeof useBatchView>
