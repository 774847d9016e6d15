/*
 * Ties a shot to a stretch of the approved script: a kind of coverage, a starting anchor and an
 * optional end. The stored resolution fills a local form, the three selects change that form, and
 * saving turns it into one coverage row for the selected revision. A shot can also be marked as
 * unbound on purpose, which skips the form. The anchors are read for the same revision that the
 * row names, so what is picked and what is stored refer to the same script.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import {
  anchorOptions,
  type CoverageForm,
  coverageFormOf,
  coverageKinds,
  coverageRow,
} from '@/frontend/lib/films/shots/coverage-form'
import type { MovieAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import { directionWord } from '@/frontend/lib/films/shots/direction-words'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { ShotCoverageResolution, ShotCoverageRow } from '@/frontend/lib/films/shots/shot-details'
import { useNarrativeAnchors } from '@/frontend/lib/films/shots/use-direct-shot'
import { useSetShotCoverage } from '@/frontend/lib/films/shots/use-shot-direction'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { CoverageStatus } from './coverage-status'
import { DirectField } from './direct-field'
import { DirectSelect } from './direct-select'
import { ScriptBlocks } from './script-blocks'

interface ScriptCoverageSectionProps extends MovieAddress {
  shot: Shot
  resolution: ShotCoverageResolution
}

/** Which moments of the approved script a shot shows. */
export function ScriptCoverageSection({ shot, resolution, ...movie }: ScriptCoverageSectionProps) {
  const copy = useStudioCopy()
  // This one id goes into the read of the anchors, the key of the form and the saved row. They
  // must stay in step, or anchors of one revision would be stored under another.
  const revisionId = resolution.selected_revision?.id ?? ''
  const script = useNarrativeAnchors(movie.universeId, movie.projectId, shot.scene_id, revisionId)
  const stored = coverageFormOf(resolution)
  // The key is text made from the revision and the stored values, so it changes with their content
  // and not merely because an object was built anew.
  const [form, change] = useStateOf(JSON.stringify([revisionId, stored]), stored)
  const { mutateAsync: setCoverage, isPending } = useSetShotCoverage()

  // Merges into the newest form, so fields that aren't named stay. Choosing a new start passes {
  // start: 'a2', end: '' }: the kind is kept, while the end picked for the former start falls back
  // to the end of the same block.
  const edit = (changes: Partial<CoverageForm>) => change((now) => ({ ...now, ...changes }))
  // Sends a list of one row. A failed request ends in a toast instead of a rejection, which is why
  // the buttons can call this with void. The form isn't touched, so the choices are still there
  // for another try.
  const save = async (row: ShotCoverageRow, done: string, failed: string) => {
    try {
      await setCoverage({ ...movie, shotId: shot.id, coverage: [row] })
      toast.success(copy(done))
    } catch (failure) {
      toast.error(copy(humanizeError(failure, failed)))
    }
  }
  // Until the script has been read, both lists are empty and no start can be found.
  const { blocks = [], anchors = [] } = script.data ?? {}
  // Undefined while the script loads, or when the form names an anchor that isn't in it; mapping
  // is then disabled, as coverageRow needs the anchor itself. Marking the shot as unbound needs no
  // anchor and stays possible. A start of the kind 'moment' locks the choice of an end.
  const start = anchors.find(({ id }) => id === form.start)
  return (
    <>
      <CoverageStatus resolution={resolution} />
      <ScriptBlocks query={script} blocks={blocks} />
      <div className="grid items-end gap-3 sm:grid-cols-3">
        <DirectField label={copy('Kind of coverage')}>
          {(id) => (
            <DirectSelect
              id={id}
              value={form.kind}
              options={coverageKinds.map((kind) => ({ value: kind, label: copy(directionWord(kind)) }))}
              onChange={(kind) => edit({ kind: kind as CoverageForm['kind'] })}
            />
          )}
        </DirectField>
        <DirectField label={copy('Starts at (or a named moment)')}>
          {(id) => (
            <DirectSelect
              id={id}
              value={form.start}
              options={anchorOptions(script.data, 'start', form.start, copy)}
              onChange={(anchorId) => edit({ start: anchorId, end: '' })}
            />
          )}
        </DirectField>
        <DirectField label={copy('Ends at (optional)')}>
          {(id) => (
            <DirectSelect
              id={id}
              value={form.end}
              disabled={start?.kind === 'moment'}
              options={[
                { value: '', label: copy('End of the same block') },
                ...anchorOptions(script.data, 'end', form.end, copy),
              ]}
              onChange={(end) => edit({ end })}
            />
          )}
        </DirectField>
      </div>
      <div className="flex flex-wrap justify-end gap-2">
        <StudioButton
          variant="ghost"
          size="sm"
          disabled={isPending}
          onClick={() =>
            void save(
              { scene_script_revision_id: revisionId, coverage_kind: 'unbound' },
              text('Shot marked intentionally unbound'),
              text('Could not update coverage'),
            )
          }
        >
          {copy('Intentionally unbound')}
        </StudioButton>
        <StudioButton
          size="sm"
          disabled={isPending || !start}
          onClick={() =>
            start &&
            void save(
              coverageRow(revisionId, form, start),
              text('Coverage mapped'),
              text('Could not map coverage'),
            )
          }
        >
          {resolution.state === 'stale_revision' ? copy('Rebind coverage') : copy('Save coverage')}
        </StudioButton>
      </div>
    </>
  )
}
