/*
 * Edits what a shot must achieve: a single purpose, and a list of objectives for the audience.
 * Unsaved words are held by useKeptWords under separate keys for the purpose and the new
 * objective, and are let go once onAction reports that they were stored. The list of objectives
 * keeps no copy and shows what the shot holds. All changes to the shot go through the one
 * onAction, and busy disables the buttons that call it.
 */
import { X } from 'lucide-react'
import { useState } from 'react'
import { ChipButton } from '@/frontend/components/ui/chip'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useKeptWords } from '@/frontend/lib/autosave/use-kept-words'
import { type StoryboardAddress, wordsOfShot } from '@/frontend/lib/films/shots/direct-shot-addresses'
import { directionWord } from '@/frontend/lib/films/shots/direction-words'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { ShotObjective, ShotPurposeKey } from '@/frontend/lib/films/shots/shot-intents'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { EntityReferenceCandidate } from '@/frontend/lib/making/generations/entity-references'
import { cn } from '@/frontend/lib/styling/cn'
import { DirectField } from './direct-field'
import { DirectSelect } from './direct-select'
import type { OnShotAction } from './inspector-props'

const kinds: ShotPurposeKey[] = ['establishing', 'reveal', 'reaction', 'insert']

const strengths: ShotObjective['strength'][] = ['subtle', 'present', 'strong']

interface PurposeSectionProps {
  storyboard: StoryboardAddress
  shot: Shot
  references: readonly EntityReferenceCandidate[]
  busy: boolean
  onAction: OnShotAction
}

/** What a shot must achieve, and what the audience should take from it. */
export function PurposeSection({ storyboard, shot, references, busy, onAction }: PurposeSectionProps) {
  return (
    <>
      <Purpose storyboard={storyboard} shot={shot} busy={busy} onAction={onAction} />
      <Objectives objectives={shot.objectives ?? []} busy={busy} onAction={onAction} />
      <NewObjective
        storyboard={storyboard}
        shot={shot}
        references={references}
        busy={busy}
        onAction={onAction}
      />
    </>
  )
}

/**
 * The unsaved form of the purpose. The statement and the kind are kept together, since one action
 * saves both.
 */
interface PurposeWords {
  statement: string
  kind?: ShotPurposeKey | null
  /** The stored purpose over which they were written. */
  over: string
}

function Purpose({ storyboard, shot, busy, onAction }: Omit<PurposeSectionProps, 'references'>) {
  const copy = useStudioCopy()
  // A shot without a purpose gives an empty statement and no kind, so the form below needs no
  // separate case for it.
  const { statement = '', recognized_key: kind } = shot.purpose ?? {}
  // A fingerprint of the stored purpose. The statement 'She leaves' without a kind becomes '["She
  // leaves",null]'; an unset kind and a null one give the same string.
  const over = JSON.stringify([statement, kind ?? null])
  const [words, keep] = useKeptWords<PurposeWords>(wordsOfShot(storyboard, shot, 'purpose'))
  // Kept words count only over the purpose they were written on. If the stored purpose has changed
  // since, the fingerprints differ and the stored one is shown, so old words can't silently
  // replace it on saving.
  const shown = words?.over === over ? words : { statement, kind, over }
  const edit = (changes: Partial<PurposeWords>) => {
    // Built on what is shown, so changing the kind keeps the typed statement. The over value comes
    // along and ties the words to the current purpose.
    const next = { ...shown, ...changes }
    // Words that equal the stored purpose again are dropped. Typing one letter and deleting it
    // leaves nothing kept. The array must have the same order and null handling as over, or this
    // comparison would never match.
    keep(JSON.stringify([next.statement, next.kind ?? null]) === over ? undefined : next)
  }
  const save = async () => {
    // A kind that was switched off is sent as null. The button is disabled for a blank statement,
    // so the trimmed text is not empty here.
    const patch = { recognized_key: shown.kind ?? null, statement: shown.statement.trim() }
    const isSaved = await onAction(
      'shot.set_purpose',
      patch,
      text('Set Shot purpose'),
      text('Define the dramatic outcome this Shot must achieve.'),
    )
    // onAction resolves to false when nothing was stored. The words are then kept, and a person
    // can try again without typing them anew.
    if (isSaved) keep(undefined)
  }
  return (
    <>
      <DirectField label={copy('What must this Shot accomplish?')}>
        {(id) => (
          <Textarea
            id={id}
            rows={2}
            className="min-h-0 resize-y"
            placeholder={copy('The outcome, in a sentence')}
            value={shown.statement}
            onChange={(event) => edit({ statement: event.target.value })}
          />
        )}
      </DirectField>
      <div className="flex flex-wrap items-center justify-between gap-3">
        <div role="group" aria-label={copy('Kind of Shot')} className="flex flex-wrap gap-1.5">
          {kinds.map((key) => (
            <ChipButton
              key={key}
              label={copy(directionWord(key))}
              selected={key === shown.kind}
              onClick={() => edit({ kind: key === shown.kind ? null : key })}
            />
          ))}
        </div>
        <StudioButton size="sm" disabled={busy || !shown.statement.trim()} onClick={() => void save()}>
          {copy('Save purpose')}
        </StudioButton>
      </div>
    </>
  )
}

function Objectives({
  objectives,
  busy,
  onAction,
}: Pick<PurposeSectionProps, 'busy' | 'onAction'> & { objectives: readonly ShotObjective[] }) {
  const copy = useStudioCopy()
  // toSorted returns a new array and leaves the one in the shot as it is. Lower priority numbers
  // come first and equal ones go by id: c with priority 2, then b and a with 1, become a, b, c.
  // The id makes the order the same on each render.
  const inOrder = objectives.toSorted(
    (one, other) => one.priority - other.priority || (one.id < other.id ? -1 : 1),
  )
  // The result is not awaited, because there is nothing local to reset: the row goes when the shot
  // arrives without the objective.
  const remove = (objective_id: string) =>
    void onAction(
      'shot.remove_objective',
      { objective_id },
      text('Remove objective'),
      text('Remove a directing objective from this Shot.'),
    )
  return (
    <section className="flex flex-col gap-2 border-t border-hairline pt-4">
      <h4 className="text-ui-13 font-semibold">{copy('What should the audience feel or learn?')}</h4>
      {inOrder.length === 0 && (
        <p className="text-ui-12 text-ink-2">
          {copy('Nothing yet. This guides the work; it never blocks it.')}
        </p>
      )}
      <ul className="flex flex-col gap-1 empty:hidden">
        {inOrder.map(({ id, strength, statement }) => (
          <li key={id} className="flex items-start gap-2.5 text-ui-13">
            <span
              className={cn(
                'w-16 shrink-0 pt-1 text-ui-12',
                strength === 'strong' ? 'font-semibold' : 'text-ink-2',
              )}
            >
              {copy(directionWord(strength))}
            </span>
            <span className="min-w-0 flex-1 pt-1 break-words">{statement}</span>
            <StudioButton
              variant="ghost"
              size="sm"
              iconOnly
              disabled={busy}
              aria-label={copy('Remove objective: {0}', statement)}
              onClick={() => remove(id)}
            >
              <X aria-hidden />
            </StudioButton>
          </li>
        ))}
      </ul>
    </section>
  )
}

function NewObjective({ storyboard, shot, references, busy, onAction }: PurposeSectionProps) {
  const copy = useStudioCopy()
  // Just the statement is kept as unsaved words. Strength and target are plain component state and
  // start afresh when the form is mounted again.
  const [words, keep] = useKeptWords<{ statement: string }>(wordsOfShot(storyboard, shot, 'objective'))
  const { statement = '' } = words ?? {}
  const [strength, setStrength] = useState<ShotObjective['strength']>('present')
  // The target is a string of type and id, as the select needs it, and an empty string means no
  // target.
  const [target, setTarget] = useState('')
  // Looked up on each render instead of being stored. If the chosen reference leaves the list, aim
  // becomes undefined, the select goes back to no specific target, and the objective is sent with
  // null for both target fields.
  const aim = references.find(({ entity_type, entity }) => `${entity_type}:${entity.id}` === target)

  // The type and the id both come from aim, so they are either set together or null together.
  const add = async () => {
    const isAdded = await onAction(
      'shot.add_objective',
      {
        statement: statement.trim(),
        recognized_key: null,
        strength,
        target_type: aim?.entity_type ?? null,
        target_id: aim?.entity.id ?? null,
      },
      text('Add directing objective'),
      text('Add a prioritized directing objective in the director’s own language.'),
    )
    // After a failure the statement, the strength and the target all stay as they were for another
    // try.
    if (!isAdded) return
    keep(undefined)
    // The strength is not reset, so the next objective starts with the one used last.
    setTarget('')
  }
  // An emptied statement is kept as undefined and not as an empty string, so no blank draft is
  // held. Text of spaces alone is kept while typing, but the button stays disabled for it.
  return (
    <>
      <DirectField label={copy('Objective')}>
        {(id) => (
          <Textarea
            id={id}
            rows={2}
            className="min-h-0 resize-y"
            placeholder={copy('Guide attention, emotion or information')}
            value={statement}
            onChange={(event) => keep(event.target.value ? { statement: event.target.value } : undefined)}
          />
        )}
      </DirectField>
      <div className="flex flex-wrap items-end gap-3">
        <DirectField label={copy('Strength')} className="min-w-32 flex-1">
          {(id) => (
            <DirectSelect
              id={id}
              value={strength}
              options={strengths.map((value) => ({ value, label: copy(directionWord(value)) }))}
              onChange={(next) => setStrength(next as ShotObjective['strength'])}
            />
          )}
        </DirectField>
        <DirectField label={copy('Target')} className="min-w-40 flex-1">
          {(id) => (
            <DirectSelect
              id={id}
              value={aim ? target : ''}
              options={[
                { value: '', label: copy('No specific target') },
                ...references.map(({ entity_type, entity }) => ({
                  value: `${entity_type}:${entity.id}`,
                  label: `${entity.name} · ${copy(directionWord(entity_type))}`,
                })),
              ]}
              onChange={setTarget}
            />
          )}
        </DirectField>
        <StudioButton
          size="sm"
          className="mb-1.25"
          disabled={busy || !statement.trim()}
          onClick={() => void add()}
        >
          {copy('Add objective')}
        </StudioButton>
      </div>
    </>
  )
}
