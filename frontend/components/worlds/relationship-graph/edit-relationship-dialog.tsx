/*
 * Edits or deletes the one or two relationships behind a line of the graph, with a section of
 * label and notes for each. The stored relationships are copied into drafts when the dialog opens,
 * and typing changes only those drafts. Saving checks all of them, then sends the changed ones one
 * after another and closes after the last; deleting removes them together. Both run through
 * useDialogTask, and while either is busy the dialog's buttons are locked.
 */
import { Trash2 } from 'lucide-react'
import { useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import type { GraphEntity } from '@/frontend/lib/worlds/relationships/graph-nodes'
import {
  type Relationship,
  useUniverseRelationships,
} from '@/frontend/lib/worlds/universes/use-universe-relationships'
import { GraphDialogOverlay } from './graph-dialog-overlay'
import { RelationshipNotes } from './relationship-notes'
import { RelationshipTypeSelect } from './relationship-type-select'
import { useDialogTask } from './use-dialog-task'

interface EditRelationshipDialogProps {
  universeId: string
  /** One, or the two by which two characters name each other. */
  relationships: readonly Relationship[]
  nameOf: (entity: GraphEntity) => string
  onClose: () => void
}

/** Changes what a line of the graph says, in either direction. */
export function EditRelationshipDialog({
  universeId,
  relationships,
  nameOf,
  onClose,
}: EditRelationshipDialogProps) {
  const copy = useStudioCopy()
  const { updateRelationship, deleteRelationship } = useUniverseRelationships(universeId)
  // Filled once, on the first render: a later change of the relationships prop doesn't overwrite
  // what is being typed. A missing type or description becomes an empty string for the fields.
  const [drafts, setDrafts] = useState(() =>
    relationships.map((stored) => ({
      stored,
      type: stored.type ?? '',
      description: stored.description ?? '',
    })),
  )
  const saving = useDialogTask(async () => {
    // Checks all drafts before sending the first, so a blank label in the second direction can't
    // leave the first already saved. A label of spaces only counts as blank.
    if (drafts.some(({ type }) => !type.trim())) {
      toast.error(copy('Enter a relationship label.'))
      return
    }
    // Awaited in turn. If one update fails, the error leaves the loop, later ones aren't sent, and
    // the dialog stays open because onClose isn't reached.
    for (const { stored, type, description } of drafts) {
      const change = { type: type.trim(), description: description.trim() }
      // Compares the trimmed texts, so " ally " against a stored "ally" is no change of the label.
      if (change.type === stored.type && change.description === stored.description) continue
      // Say "friend" becomes "ally" in the first direction and the second one fails. The first
      // draft then holds "ally" as stored, so another press on Save skips it and sends only the
      // second.
      await updateRelationship.mutateAsync({ relationshipId: stored.id, ...change })
      // Should the other direction fail, this one may still be changed back.
      setDrafts((shown) =>
        shown.map((draft) =>
          draft.stored === stored ? { ...draft, stored: { ...stored, ...change } } : draft,
        ),
      )
    }
    // Also reached when no draft differed: the dialog then closes with the same message and
    // without a request.
    toast.success(copy('Link updated.'))
    onClose()
  }, text('Could not update link.'))
  // What is shown here goes, even if the line on the canvas has changed meanwhile.
  const deletion = useDialogTask(async () => {
    // The ids of both directions go out in one call, unlike saving.
    await deleteRelationship.mutateAsync(drafts.map(({ stored }) => stored.id))
    onClose()
  }, text('Could not delete link.'))
  const isBusy = saving.isBusy || deletion.isBusy

  return (
    <GraphDialogOverlay
      title={copy('Edit relationship')}
      width={380}
      submitLabel={copy('Save')}
      isBusy={isBusy}
      onSubmit={saving.run}
      onCancel={onClose}
      aside={
        <StudioButton variant="ghost" disabled={isBusy} onClick={deletion.run}>
          <Trash2 aria-hidden />
          {copy('Delete')}
        </StudioButton>
      }
    >
      {drafts.map((draft, index) => {
        const { stored, type, description } = draft
        // Puts a changed copy of one draft into a new array. The stored object is carried over as
        // it is, and has to be, since saving finds its draft by that very object.
        const change = (fields: Partial<typeof draft>) =>
          setDrafts(drafts.with(index, { ...draft, ...fields }))
        const { source, target } = relationshipEnds(stored)
        // Tells the two directions apart, on screen and as the section's accessible name: "Mira →
        // Tom" above one set of fields, "Tom → Mira" above the other.
        const names = `${nameOf(source)} → ${nameOf(target)}`
        return (
          <section
            key={stored.id}
            aria-label={names}
            className="flex flex-col gap-4 not-first-of-type:border-t not-first-of-type:border-hairline not-first-of-type:pt-4"
          >
            <p className="-mb-1 text-ui-13 wrap-anywhere text-ink-2">{names}</p>
            <RelationshipTypeSelect
              value={type}
              onChange={(next) => change({ type: next })}
              sourceKind={source.kind}
              targetKind={target.kind}
            />
            <RelationshipNotes
              rows={drafts.length > 1 ? 2 : 3}
              value={description}
              onChange={(next) => change({ description: next })}
            />
          </section>
        )
      })}
    </GraphDialogOverlay>
  )
}

/** Only relationships between the kinds that stand on the graph are shown there. */
const relationshipEnds = (link: Relationship) => ({
  source: { kind: link.source_type as ConnectedKind, id: link.source_id },
  target: { kind: link.target_type as ConnectedKind, id: link.target_id },
})
