/*
 * Shows a modal sheet for picking Shots and making their clips, or for looking at a batch that
 * exists. The options held here go into useClipBatches, whose inspection feeds useBatchView; that
 * view decides whether the body shows a batch or the selection. Body and footer share the same
 * view, so a choice made in one shows in the other. Failures of reading and of actions meet in a
 * single alert above the content.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { DirectField } from '@/frontend/components/films/shot-inspector/direct-field'
import { DirectSelect } from '@/frontend/components/films/shot-inspector/direct-select'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { WorkspaceSheet } from '@/frontend/components/ui/workspace-sheet'
import { batchStatusWords, clipCount } from '@/frontend/lib/films/clip-batches/batch-words'
import type { ClipBatchEntry, ClipBatchOptions } from '@/frontend/lib/films/clip-batches/clip-batch'
import { useClipBatches } from '@/frontend/lib/films/clip-batches/use-clip-batches'
import { stepFailure, translatedStepError } from '@/frontend/lib/films/keyframe-sheets/keyframe-step-error'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { BatchClips } from './batch-clips'
import { BatchFooter } from './batch-footer'
import { BatchSelection } from './batch-selection'
import { useBatchView } from './use-batch-view'

interface ClipBatchDialogProps {
  open: boolean
  onClose: () => void
  universeId: string
  projectId: string
  storyboardId: string
  sequence: readonly Shot[]
  /**
   * Takes precedence over resumeLatest. The view jumps to it once it is in the inspection, and not
   * again while the dialog stays open with the same id.
   */
  initialBatchId?: string
  /**
   * Without an initialBatchId, shows the first entry of the inspected batches.
   */
  resumeLatest?: boolean
  /** Saves what is still being written in the Shots: the clips are made from what the service knows. */
  saveShots: () => Promise<void>
  /** Shows a Shot in place of the dialog. */
  onOpenShot: (shotId: string) => void
}

/** Makes the clips of many Shots at once, after showing what that makes and costs. */
export function ClipBatchDialog({
  open,
  onClose,
  universeId,
  projectId,
  storyboardId,
  sequence,
  initialBatchId,
  resumeLatest,
  saveShots,
  onOpenShot,
}: ClipBatchDialogProps) {
  const { copy, language } = useLanguage()
  // An empty model and empty settings override nothing. The options live here because the query,
  // the footer and the selection all need them, and they outlast closing for as long as this
  // component stays mounted.
  const [options, setOptions] = useState<ClipBatchOptions>({ model: '', settings: {} })
  const batches = useClipBatches(universeId, projectId, storyboardId, open, options)
  // After the options change, the query can still hold placeholder data from before. The footer
  // learns this through isCurrent.
  const { query } = batches
  const inspection = query.data
  const view = useBatchView({ open, inspection, initialBatchId, resumeLatest })
  const { shown } = view

  const readFailure = query.error && stepFailure(query.error, text('Could not load clips.'))
  // An error from an action hides a failure to read, so one message shows at a time.
  const error = batches.error || readFailure
  // Drafts are left out of the list of batches. While a draft is shown, the select stands on 'New
  // selection', whose value is ''.
  const started = inspection?.batches.filter(({ batch }) => batch.status !== 'draft') ?? []
  return (
    <WorkspaceSheet
      modal
      open={open}
      onClose={onClose}
      title={copy('Generate clips')}
      width={1280}
      bodyClassName="@container flex flex-col gap-4"
      footer={
        inspection && (
          <BatchFooter
            view={view}
            batches={batches}
            options={options}
            isCurrent={!query.isPlaceholderData}
            saveShots={saveShots}
          />
        )
      }
    >
      <p className="max-w-[75ch] text-ui-13 text-ink-2">
        {copy(
          'Use each Shot’s selected start frame and optional end frame with its saved direction, camera, references, audio and duration. Clips become Takes for review.',
        )}
      </p>
      {error && (
        <p
          role="alert"
          className="sticky top-1 z-10 rounded-control shadow-[0_0_0_8px_var(--color-surface-1)] bg-[color-mix(in_srgb,var(--color-fault)_12%,var(--color-surface-1))] px-3 py-2 text-ui-13 text-fault"
        >
          {translatedStepError(error, copy)}
        </p>
      )}
      {started.length > 0 && (
        <DirectField label={copy('Batch')} className="max-w-md">
          {(id) => (
            <DirectSelect
              id={id}
              aria-label={copy('Clip batch')}
              value={shown?.batch.status === 'draft' ? '' : (shown?.batch.id ?? '')}
              onChange={view.showBatch}
              options={[{ value: '', label: copy('New selection') }, ...started.map(batchOption)]}
            />
          )}
        </DirectField>
      )}
      {!inspection && !error && <LabeledSpinner text={copy('Loading…')} className="m-auto" />}
      {inspection && (
        <SwappedContent key={shown?.batch.id ?? 'selection'}>
          {shown ? (
            <BatchClips entry={shown} shots={inspection.shots} view={view} />
          ) : (
            <BatchSelection
              storyboard={{ universeId, projectId, storyboardId }}
              sequence={sequence}
              shots={inspection.shots}
              view={view}
              isBusy={batches.busy}
              options={options}
              onOpenShot={onOpenShot}
              onChange={(next) => {
                setOptions(next)
                // Called without ids, this keeps the ticked Shots and clears the batch id, preview
                // and approvals. The view therefore stays on the selection while the inspection
                // for the new options loads.
                view.selectAnew()
              }}
            />
          )}
        </SwappedContent>
      )}
    </WorkspaceSheet>
  )

  // Labels a batch by its time of creation in the user's language, its number of clips and its
  // status, which tells apart batches made from the same Shots.
  function batchOption({ batch, items }: ClipBatchEntry) {
    const created = new Date(batch.created_at).toLocaleString(language, {
      dateStyle: 'medium',
      timeStyle: 'short',
    })
    // A status that has no words yet appears as its raw name.
    const status = copy(batchStatusWords[batch.status] ?? batch.status)
    return { value: batch.id, label: `${created} · ${clipCount(items.length, copy)} · ${status}` }
  }
}

/** Whoever pressed a button that is gone reads on in what took its place. */
function SwappedContent({ children }: { children: ReactNode }) {
  const content = useRef<HTMLDivElement>(null)
  // Runs once per mount. The caller's key changes with the shown batch, so a swap mounts this
  // component anew and the effect runs again.
  useEffect(() => {
    // The browser moves the focus to the body when the focused element is removed. Focus that
    // rests elsewhere, for example on the batch select, is left alone.
    if (document.activeElement === document.body) content.current?.focus()
  }, [])
  return (
    <div ref={content} tabIndex={-1} className="flex flex-col gap-4 outline-none">
      {children}
    </div>
  )
}
