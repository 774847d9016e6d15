/*
 * Lays out the details of one proposed Shot in four sections: how it is now, what is proposed,
 * why, and what that would affect. The comparison rows feed both the list of proposed values and
 * the impact lines. For a removal that has an existing Shot, the last section also offers a
 * checkbox. That choice lives with the caller: the removals list comes in through the props and
 * onToggleRemoval reports a change.
 */
import { ArrowRightLeft, CircleHelp, Image, Sparkles } from 'lucide-react'
import type { ReactNode } from 'react'
import { CharacterFormSection } from '@/frontend/components/ui/character-form-section'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import type { ProposalItem } from '@/frontend/lib/films/sequence-plans/proposal-items'
import type { ShotChangeRow } from '@/frontend/lib/films/sequence-plans/shot-change-rows'
import { describeShotImpact } from '@/frontend/lib/films/sequence-plans/shot-impact'
import { formatSecondsTenth } from '@/frontend/lib/films/storyboards/sequence-timing'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ProposalMark } from './proposal-mark'
import { ShotPreview } from './shot-preview'

export interface ProposedShotProps {
  item: ProposalItem
  /**
   * One row per compared field. Its changed flag decides whether it is listed openly or folded
   * away with the fields that stay.
   */
  rows: readonly ShotChangeRow[]
  /** The version with which the plan is compared. */
  priorNumber: number | undefined
  /** The shots whose removal is included. */
  removals: readonly string[]
  /**
   * Gets the id of the existing Shot, the same kind of id that the removals list holds, not the id
   * of the proposal item.
   */
  onToggleRemoval: (shotId: string) => void
}

/**
 * Keeps the props whole because RemovalChoice needs removals and onToggleRemoval, which are passed
 * on with a spread.
 */
export function ProposedShotChanges(props: ProposedShotProps) {
  const copy = useStudioCopy()
  const { item, rows, priorNumber } = props
  // current is empty for a Shot that doesn't exist yet, and the Current section then explains this
  // instead of showing a preview. changedSincePrior is shown only when it has entries and
  // priorNumber is defined, because the sentence names that version: with 2 it starts "Since v2:".
  const { current, plan, mark, changedSincePrior } = item
  return (
    <div className="flex flex-col gap-3 text-ui-13">
      <p className="flex flex-wrap items-center gap-x-4 gap-y-1 text-ui-12 text-ink-2 tabular-nums">
        <ProposalMark mark={mark} />
        <span>{formatSecondsTenth(item.seconds)}</span>
        {mark === 'moved' && item.currentPosition && <span>{copy('Now at {0}', item.currentPosition)}</span>}
      </p>
      <Section title={copy('Current')} icon={<Image aria-hidden />}>
        {current ? (
          <>
            <ShotPreview
              shot={current}
              emptyLabel={copy('No Take yet')}
              errorLabel={copy('Preview unavailable')}
            />
            <p className="mt-3">{current.purpose?.statement || copy('No purpose set yet.')}</p>
          </>
        ) : (
          <p>{copy('This Shot doesn’t exist yet. Applying the plan adds it, empty.')}</p>
        )}
      </Section>
      <Section title={copy('Proposed')} icon={<Sparkles aria-hidden />}>
        <ProposedRows rows={rows} isNew={mark === 'new'} />
      </Section>
      <Section title={copy('Why')} icon={<CircleHelp aria-hidden />}>
        <p>{plan.rationale ? copy(plan.rationale) : copy('Ravo gave no reason for this Shot.')}</p>
        {priorNumber !== undefined && changedSincePrior.length > 0 && (
          <p className="mt-2 text-ink-2">
            {copy('Since v{0}: {1}', priorNumber, changedSincePrior.map((field) => copy(field)).join(', '))}
          </p>
        )}
      </Section>
      <Section title={copy('Impact')} icon={<ArrowRightLeft aria-hidden />}>
        {describeShotImpact(item, rows, copy).map((line) => (
          <p key={line} className="mb-1">
            {line}
          </p>
        ))}
        {mark === 'removal' && plan.existing_shot_id && (
          <RemovalChoice {...props} shotId={plan.existing_shot_id} />
        )}
      </Section>
    </div>
  )
}

/**
 * The title must already be translated, as it is used both as the visible heading and as the
 * group's accessible name.
 */
interface SectionProps {
  title: string
  icon: ReactNode
  children: ReactNode
}

/**
 * The outer group gives the section an accessible name on its own element, and the form section
 * inside starts open.
 */
const Section = ({ title, icon, children }: SectionProps) => (
  <div role="group" aria-label={title}>
    <CharacterFormSection defaultOpen title={title} icon={icon}>
      {children}
    </CharacterFormSection>
  </div>
)

/**
 * Splits the rows by their changed flag. Changed fields are listed with their old and new values,
 * and the others go into a panel that only states their number. With two changed rows out of
 * seven, two are listed and the panel's meta reads "5 fields".
 */
function ProposedRows({ rows, isNew }: { rows: readonly ShotChangeRow[]; isNew: boolean }) {
  const copy = useStudioCopy()
  // When this is empty, isNew picks the message: a new Shot has nothing to be compared with,
  // whereas an existing one simply has no changes. In the list, an empty before drops the Current
  // line, and a missing after shows as a dash.
  const changed = rows.filter((row) => row.changed)
  // These rows show a single value: after if there is one, otherwise before, otherwise a dash. The
  // panel is left out altogether when no row stays the same.
  const kept = rows.filter((row) => !row.changed)
  return (
    <>
      {changed.length === 0 && <p>{copy(isNew ? 'Nothing to compare.' : 'No changes to this Shot.')}</p>}
      <dl className="flex flex-col gap-4">
        {changed.map(({ label, before, after }) => (
          <div key={label}>
            <dt className="font-medium">{copy(label)}</dt>
            {before && <Value name={copy('Current')} value={before} className="text-ink-2" />}
            <Value name={copy('Proposed')} value={after ?? '—'} />
          </div>
        ))}
      </dl>
      {kept.length > 0 && (
        <EmptyStatePanel
          summary={copy('Stays as it is')}
          meta={kept.length === 1 ? copy('{0} field', kept.length) : copy('{0} fields', kept.length)}
          className="-mx-2 mt-3"
        >
          <dl className="flex flex-col gap-2 px-2 pt-1">
            {kept.map(({ label, before, after }) => (
              <Value key={label} name={copy(label)} value={after ?? before ?? '—'} />
            ))}
          </dl>
        </EmptyStatePanel>
      )}
    </>
  )
}

/**
 * Renders a dd, so it has to stand inside a dl. The fixed first column keeps the values aligned
 * from row to row.
 */
const Value = ({ name, value, className }: { name: string; value: string; className?: string }) => (
  <dd className="mt-1 grid grid-cols-[5.5rem_minmax(0,1fr)] gap-2">
    <span className="text-ui-12 text-ink-2">{name}</span>
    <span className={className}>{value}</span>
  </dd>
)

/**
 * Takes shotId as a separate string because the plan's existing_shot_id can be missing; the caller
 * checks it first. The checkbox is fully controlled: it is ticked when removals contains the id,
 * and a click only asks the owner to toggle it.
 */
function RemovalChoice({ shotId, removals, onToggleRemoval }: ProposedShotProps & { shotId: string }) {
  const copy = useStudioCopy()
  return (
    <label className="mt-3 flex items-start gap-2.5">
      <CheckboxInput
        checked={removals.includes(shotId)}
        onChange={() => onToggleRemoval(shotId)}
        className="mt-0.5"
      />
      <span>
        {copy('Include this removal in the changes')}
        <span className="block text-ui-12 text-ink-2">
          {copy('Until you include it and apply, the Shot stays.')}
        </span>
      </span>
    </label>
  )
}
