/*
 * Collects the settings for a production and creates it on submit. The values on screen are worked
 * out on each render by fillNewRun from the project and the caller's partial chosen, so nothing
 * typed is stored here. Edits, also those from BudgetGuardrails and ExecutionPolicy, are merged
 * into chosen and come back as props. On submit orderNewRun turns the filled run into the request,
 * and onCreated follows if the mutation succeeds.
 */
import { useId } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useOneAtATime } from '@/frontend/lib/cache/use-one-at-a-time'
import { errorText } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  fillNewRun,
  hasClearBudget,
  type NewRun,
  newRunRanges,
  orderNewRun,
  type RunProject,
} from '@/frontend/lib/production/new-run'
import { productionKindLabel } from '@/frontend/lib/production/production-labels'
import type { ProductionKind } from '@/frontend/lib/production/production-run'
import { aspectRatioOptionsForFormat, pageFormatOptionsForKind } from '@/frontend/lib/production/run-choices'
import type { useCreateProductionRun } from '@/frontend/lib/production/use-production-changes'
import { FactorySelectField } from '../choice-fields'
import { FactoryField } from '../factory-field'
import { FactorySection } from '../factory-section'
import { BudgetGuardrails } from './budget-guardrails'
import { ExecutionPolicy } from './execution-policy'
import { TypedNumberField } from './typed-number-field'

interface NewRunFormProps {
  projectId: string
  project: RunProject
  /** What somebody has set, which outlives the closed form. */
  chosen: Partial<NewRun>
  /**
   * Replaces the whole set of choices, unlike the onChoose of the two inner sections, which takes
   * just what changed.
   */
  onChoose: (chosen: Partial<NewRun>) => void
  /**
   * Held by the caller, so a running creation or the reason of a failed one is still shown after
   * the form was hidden and opened again.
   */
  creation: ReturnType<typeof useCreateProductionRun>
  onCreated: () => void
}

/**
 * The kinds on offer when the project has no format of its own. The Record type makes the compiler
 * ask for an entry when a shelf is added.
 */
const kindsOf: Record<RunProject['shelf'], readonly ProductionKind[]> = {
  book: ['book', 'comic', 'manga'],
  movie: ['movie'],
}

/** Begins a production, as a draft whose plan can still be arranged. */
export function NewRunForm({ projectId, project, chosen, onChoose, creation, onCreated }: NewRunFormProps) {
  const copy = useStudioCopy()
  const nameId = useId()
  // Fields nobody has set stay out of chosen, so fillNewRun can work them out anew when the
  // project changes, for instance once usualFormat has loaded.
  const run = fillNewRun(project, chosen, copy)
  const isMovie = run.kind === 'movie'
  // A name of spaces counts as empty. This guards both the button and the submit handler.
  const isReady = run.name.trim() !== '' && hasClearBudget(run)
  // A project with a format leaves one option, the kind that fillNewRun settled on. Without a
  // format, the book shelf offers three kinds and the movie shelf one.
  const kinds = project.format ? [run.kind] : kindsOf[project.shelf]
  // Later keys win: { name: 'A', kind: 'comic' } with { name: 'B' } gives { name: 'B', kind:
  // 'comic' }. It builds on the chosen of this render, so fields that change together belong in
  // one call.
  const choose = (choice: Partial<NewRun>) => onChoose({ ...chosen, ...choice })
  const create = useOneAtATime(async () => {
    try {
      // A failed creation rejects here, which skips onCreated and leaves the form open with its
      // values. The catch is needed because the submit handler drops the promise.
      await creation.mutateAsync(orderNewRun(projectId, run))
      onCreated()
    } catch {
      // Its reason stands below the form.
    }
  })
  return (
    <FactorySection title={copy('New production run')}>
      <form
        onSubmit={(event) => {
          // Otherwise the browser would submit the form itself and load a page anew.
          event.preventDefault()
          // Checked here too, so that a submit event that doesn't come from the button can't send
          // an unready run.
          if (isReady) void create()
        }}
      >
        <div className="grid gap-x-8 gap-y-6 lg:grid-cols-2">
          <div className="min-w-0 space-y-4">
            <FactoryField
              label={copy('Plan name')}
              hint={copy('Shown on the run dashboard and activity log.')}
              htmlFor={nameId}
            >
              <Input
                id={nameId}
                aria-label={copy('Production plan name')}
                placeholder={copy('Production plan')}
                value={run.name}
                onChange={(event) => choose({ name: event.target.value })}
              />
            </FactoryField>
            <div className="grid gap-4 sm:grid-cols-2 [&>:last-child]:col-span-full">
              <FactorySelectField
                label={copy('Format')}
                hint={copy('Matches your project type and controls the workflow template.')}
                value={run.kind}
                options={kinds.map((value) => ({ value, label: productionKindLabel(value, copy) }))}
                onChange={(kind) => {
                  // A page preset belongs to the kind it was chosen for, so it is taken out and
                  // fillNewRun settles it for the new kind. { kind: 'manga', pagePreset, name: 'A'
                  // } becomes { name: 'A', kind: 'comic' }. choose can't do this, as merging adds
                  // or replaces keys but removes none.
                  const { pagePreset: _formerKind, ...rest } = chosen
                  onChoose({ ...rest, kind })
                }}
              />
              <TypedNumberField
                label={isMovie ? copy('Scenes to produce') : copy('Chapters to produce')}
                hint={
                  isMovie
                    ? copy(
                        'Placeholder scenes are created on publish if your movie does not have enough yet.',
                      )
                    : copy('Placeholder chapters with a starter page are created on publish if needed.')
                }
                name={isMovie ? copy('Scene count') : copy('Chapter count')}
                value={run.count}
                range={newRunRanges.count}
                onChange={(count) => choose({ count })}
              />
              {isMovie ? (
                <FactorySelectField
                  label={copy('Aspect ratio')}
                  hint={copy('Target frame for generated clips.')}
                  value={run.aspectRatio}
                  options={aspectRatioOptionsForFormat(project.format).map(translate)}
                  onChange={(aspectRatio) => choose({ aspectRatio })}
                />
              ) : (
                <FactorySelectField
                  label={copy('Page format')}
                  hint={copy('Default page size for new chapter placeholders.')}
                  value={run.pagePreset}
                  options={pageFormatOptionsForKind(run.kind, run.pagePreset).map(translate)}
                  onChange={(pagePreset) => choose({ pagePreset })}
                />
              )}
            </div>
            <BudgetGuardrails run={run} onChoose={choose} />
          </div>
          <ExecutionPolicy run={run} onChoose={choose} />
        </div>
        <footer className="mt-6 flex flex-wrap items-center justify-between gap-3">
          <p className="text-ui-13 text-ink-2">
            {copy('Opens as an editable draft. Publish inside the run when you are ready.')}
          </p>
          <StudioButton type="submit" variant="primary" disabled={creation.isPending || !isReady}>
            {creation.isPending && <Spinner size="xs" />}
            {creation.isPending ? copy('Creating…') : copy('Create draft')}
          </StudioButton>
        </footer>
        {creation.error && (
          <p role="alert" className="mt-3 text-ui-13 text-fault">
            {copy(errorText(creation.error))}
          </p>
        )}
      </form>
    </FactorySection>
  )

  // A function declaration is hoisted, so the markup above can use it although it stands after the
  // return. A const in this place would not be initialised yet.
  function translate<Value extends string>({ value, label }: { value: Value; label: string }) {
    return { value, label: copy(label) }
  }
}
