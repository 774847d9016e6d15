/*
 * Renders the acting notes of a shot: an action and an emotion input for each character, and above
 * them one field for the group as a whole when the shot has group notes. No note text is held in
 * the component. Values are read through notesOf, typing goes back through edit, and leaving a
 * field calls flush on the same hook, so the hook owns both the text and its saving.
 */
import { useState } from 'react'
import { FallbackImage } from '@/frontend/components/media/tiles/fallback-image'
import { Input } from '@/frontend/components/ui/input'
import { JoinedConflict } from '@/frontend/components/ui/joined-conflict'
import { Textarea } from '@/frontend/components/ui/textarea'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  type EntityReferenceCandidate,
  getEntityReferenceImages,
} from '@/frontend/lib/making/generations/entity-references'
import { DirectField } from './direct-field'
import { useActingNotes } from './use-acting-notes'

interface CharacterDirectionProps {
  address: StoryboardAddress
  shot: Shot
  characters: readonly EntityReferenceCandidate[]
}

/** What the characters of a shot do and feel. */
export function CharacterDirectionSection({ address, shot, characters }: CharacterDirectionProps) {
  const copy = useStudioCopy()
  // What the hook returns besides these three is spread into JoinedConflict, so anything added to
  // its result reaches that component as a prop unless it is taken out here.
  const { notesOf, edit, flush, ...conflict } = useActingNotes(address, shot)
  // Without an id, notesOf gives the notes of the group. The group field writes with
  // edit(undefined, …), which has to stay the matching address.
  const group = notesOf()
  // Its field stays while somebody empties it.
  const [hasGroup, setHasGroup] = useState(false)
  // Setting state while rendering makes React render again at once, and the !hasGroup check stops
  // that from repeating. Nothing sets the flag back, so the field stays until the component is
  // mounted anew.
  if (!hasGroup && (group.action_note || group.emotion_note)) setHasGroup(true)

  // Blur bubbles in React, so the one handler on the wrapper serves all the fields below. It also
  // runs when focus moves from one of them to the next.
  return (
    <div className="flex flex-col gap-4" onBlur={() => void flush()}>
      <JoinedConflict {...conflict} className="mx-0 mb-0" />
      {hasGroup && (
        <DirectField label={copy('Additional group direction')}>
          {(id) => (
            <Textarea
              id={id}
              rows={2}
              className="min-h-0 resize-y"
              value={group.action_note ?? ''}
              onChange={(event) => edit(undefined, { action_note: event.target.value })}
            />
          )}
        </DirectField>
      )}
      {characters.map(({ entity }) => {
        // A note that was never written becomes an empty string, which keeps the inputs controlled
        // from the first render on.
        const { action_note = '', emotion_note = '' } = notesOf(entity.id)
        return (
          <div key={entity.id} className="flex items-start gap-3">
            <span className="grid size-9 shrink-0 place-items-center overflow-hidden rounded-full bg-ink/8 text-ui-13 font-semibold text-ink-2">
              <FallbackImage
                {...getEntityReferenceImages(entity)}
                size={36}
                fallback={entity.name.charAt(0)}
              />
            </span>
            <div className="flex min-w-0 flex-1 flex-col gap-2">
              <p className="truncate text-ui-13 font-medium">{entity.name}</p>
              <div className="grid gap-2 sm:grid-cols-2">
                <Input
                  aria-label={copy('{0}: action', entity.name)}
                  placeholder={copy('What they do')}
                  value={action_note}
                  onChange={(event) => edit(entity.id, { action_note: event.target.value })}
                />
                <Input
                  aria-label={copy('{0}: emotion', entity.name)}
                  placeholder={copy('What they feel')}
                  value={emotion_note}
                  onChange={(event) => edit(entity.id, { emotion_note: event.target.value })}
                />
              </div>
            </div>
          </div>
        )
      })}
    </div>
  )
}
