/*
 * Shows how far each frame of one sheet version has got on its way into its Shot, and holds the
 * one choice of this step, whether inserted start frames are approved as well. It starts no
 * insertion itself. The checkbox writes into the shared workflow, and the list is drawn from
 * version.frames, with frameStatusWord putting each status into words.
 */
import { Check } from 'lucide-react'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { Spinner } from '@/frontend/components/ui/spinner'
import type { KeyframeSheetVersion } from '@/frontend/lib/films/keyframe-sheets/keyframe-sheet'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { frameStatusWord } from './sheet-words'
import type { SheetWorkflow } from './use-sheet-workflow'

interface InsertStepProps {
  workflow: SheetWorkflow
  version: KeyframeSheetVersion
}

/** How the reviewed frames reach their Shots. */
export function InsertStep({ workflow, version }: InsertStepProps) {
  const copy = useStudioCopy()
  // The choice lives in the workflow, because this component is unmounted when another step opens
  // and local state would be lost with it.
  const { approvesFrames, setApprovesFrames } = workflow
  // A role other than start_frame is labelled as an end. Both inserted and preserved get the check
  // mark, so a slot that kept its existing selection counts as done too.
  return (
    <div className="flex max-w-3xl flex-col gap-4 text-ui-13">
      <div>
        <label className="flex cursor-pointer items-center gap-3">
          <CheckboxInput
            checked={approvesFrames}
            onChange={(event) => setApprovesFrames(event.target.checked)}
          />
          {copy('Approve inserted start frames')}
        </label>
        <p className="mt-1 text-ui-12 text-ink-2">
          {copy('Existing Frame approvals are kept. End frames stay selected as endings.')}
        </p>
      </div>
      <p className="text-ink-2">
        {copy(
          'Crystal upscales each reviewed crop. Finished frames are fitted to the exact output size and inserted into empty slots.',
        )}
      </p>
      <ul className="divide-y divide-hairline rounded-surface border border-hairline">
        {version.frames.map(({ id, label, role, status, error }) => (
          <li key={id} className="flex min-h-11 flex-wrap items-center gap-x-4 px-4 py-2">
            <span className="min-w-0 flex-1 truncate">
              {label} · {role === 'start_frame' ? copy('Start') : copy('End')}
            </span>
            <span className="flex items-center gap-2 text-ink-2">
              {status === 'upscaling' && <Spinner size="xs" />}
              {(status === 'inserted' || status === 'preserved') && <Check aria-hidden className="size-4" />}
              {copy(frameStatusWord(status))}
            </span>
            {error && <span className="w-full text-ui-12 text-fault">{copy(error)}</span>}
          </li>
        ))}
      </ul>
    </div>
  )
}
