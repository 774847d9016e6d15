/*
 * Asks for the type and notes of a new relationship and stores it, between two characters by
 * default together with its counterpart in the other direction. The reverse label follows the main
 * one until somebody picks it. Submitting trims the fields, has the link maker write one or two
 * records and then closes the dialog. Both records carry the same notes, and endsOf swaps their
 * ends.
 */
import { useId, useState } from 'react'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { GraphEntity } from '@/frontend/lib/worlds/relationships/graph-nodes'
import { createLinkMaker } from '@/frontend/lib/worlds/relationships/link-creation'
import { reciprocalRelationshipLabel } from '@/frontend/lib/worlds/relationships/reciprocal-labels'
import { defaultRelationshipType } from '@/frontend/lib/worlds/relationships/relationship-types'
import { useUniverseRelationships } from '@/frontend/lib/worlds/universes/use-universe-relationships'
import { GraphDialogOverlay } from './graph-dialog-overlay'
import { RelationshipNotes } from './relationship-notes'
import { RelationshipTypeSelect } from './relationship-type-select'
import { useDialogTask } from './use-dialog-task'

export interface NamedGraphEntity extends GraphEntity {
  name: string
}

interface NewRelationshipDialogProps {
  universeId: string
  source: NamedGraphEntity
  target: NamedGraphEntity
  onClose: () => void
}

/** Asks what the one from whom a line was drawn is to the other. */
export function NewRelationshipDialog({ universeId, source, target, onClose }: NewRelationshipDialogProps) {
  const copy = useStudioCopy()
  const reverseId = useId()
  // The default is worked out once, on the first render. If source or target changed later, the
  // type would stay, so each pair needs a freshly mounted dialog.
  const [type, setType] = useState(() => defaultRelationshipType(source.kind, target.kind))
  const [notes, setNotes] = useState('')
  const [hasReverse, setHasReverse] = useState(true)
  // Until somebody chooses it, it follows the label.
  const [chosenReverse, setChosenReverse] = useState<string>()
  // An emptied field is an empty string and not undefined, so ?? keeps it empty instead of filling
  // the label in again under the user's hands.
  const reverseType = chosenReverse ?? reciprocalRelationshipLabel(type)
  // hasReverse starts as true for every pair, so it means nothing without this check, both in the
  // form and on submit.
  const joinsCharacters = source.kind === 'character' && target.kind === 'character'

  const { createRelationship, updateRelationship, refetch } = useUniverseRelationships(universeId)
  // Kept in state so that one maker lasts as long as the dialog, and a second try after a failure
  // uses the same one. It holds on to the functions of the first render.
  const [makeLink] = useState(() =>
    createLinkMaker({
      create: createRelationship.mutateAsync,
      update: updateRelationship.mutateAsync,
      // Fetches the list anew, since a list captured on the first render would grow stale inside
      // the maker. A read without data counts as an empty list.
      read: async () => (await refetch()).data ?? [],
    }),
  )
  const { isBusy, run } = useDialogTask(async () => {
    // A label of blanks alone ends the task below, before anything is written and with the dialog
    // still open.
    const label = type.trim()
    if (!label) {
      toast.error(copy('Enter a relationship label.'))
      return
    }
    const description = notes.trim()
    // A blank reverse doesn't stop the submit as a blank main label does; it falls back to the
    // counterpart of the trimmed label.
    const reverseLabel = reverseType.trim() || reciprocalRelationshipLabel(label)
    // For characters A and B the first record runs from A to B with label, the second from B to A
    // with reverseLabel. For a character and a place the second argument is undefined, even though
    // hasReverse is still true.
    await makeLink(
      { type: label, description, ...endsOf(source, target) },
      joinsCharacters && hasReverse
        ? { type: reverseLabel, description, ...endsOf(target, source) }
        : undefined,
    )
    toast.success(copy('Link created.'))
    onClose()
  }, text('Could not create link.'))

  return (
    <GraphDialogOverlay
      title={copy('New relationship')}
      width={380}
      submitLabel={copy('Create link')}
      isBusy={isBusy}
      onSubmit={run}
      onCancel={onClose}
    >
      <p className="-mt-3 text-ui-13 wrap-anywhere text-ink-2">
        {copy('From')} <strong className="font-medium text-ink">{source.name}</strong> →{' '}
        <strong className="font-medium text-ink">{target.name}</strong>
      </p>
      <RelationshipTypeSelect
        value={type}
        onChange={setType}
        sourceKind={source.kind}
        targetKind={target.kind}
      />
      {joinsCharacters && (
        <div className="flex flex-col gap-3 border-y border-hairline py-3.5">
          <label htmlFor={reverseId} className="flex cursor-pointer items-center gap-2 text-ui-13">
            <CheckboxInput
              id={reverseId}
              checked={hasReverse}
              onChange={(event) => setHasReverse(event.target.checked)}
            />
            {copy('Also create reverse character relation')}
          </label>
          {hasReverse && (
            <RelationshipTypeSelect
              value={reverseType}
              onChange={setChosenReverse}
              sourceKind={target.kind}
              targetKind={source.kind}
            />
          )}
        </div>
      )}
      <RelationshipNotes rows={2} value={notes} onChange={setNotes} />
    </GraphDialogOverlay>
  )
}

/**
 * A const below its user works here because it is called only on submit, long after the module has
 * been evaluated.
 */
const endsOf = (source: GraphEntity, target: GraphEntity) => ({
  source_type: source.kind,
  source_id: source.id,
  target_type: target.kind,
  target_id: target.id,
})
