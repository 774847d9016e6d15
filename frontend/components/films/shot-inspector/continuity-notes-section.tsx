/*
 * Shows four free-text continuity notes of a shot as inputs side by side. Typing does two things
 * at once: it updates the text that the input shows and passes a patch for that one field up to
 * the owner of the shot. Leaving an input calls leave, which was given the flush function, so the
 * saving itself is left to the parent.
 */
import { Input } from '@/frontend/components/ui/input'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { DirectField } from './direct-field'
import { useFollowedText } from './use-followed-text'

/**
 * The const assertion keeps the names as literals, so shot[name] is checked against the fields of
 * Shot. A plain string type would not allow that lookup.
 */
const fields = [
  { name: 'start_state', label: text('Start state') },
  { name: 'end_state', label: text('End state') },
  { name: 'action_timing', label: text('Action timing') },
  { name: 'positive_locks', label: text('Keep the same') },
] as const

interface ContinuityNotesProps {
  shot: Shot
  onPatch: (patch: Partial<Shot>) => void
  onFlush: () => Promise<unknown>
}

/** What has to be the same at both ends of a shot, in the director’s words. */
export function ContinuityNotesSection({ shot, onPatch, onFlush }: ContinuityNotesProps) {
  return (
    <div className="grid gap-3 sm:grid-cols-2">
      {fields.map(({ name, label }) => (
        <Note
          key={name}
          label={label}
          stored={shot[name] ?? ''}
          onType={(words) => onPatch({ [name]: words })}
          onFlush={onFlush}
        />
      ))}
    </div>
  )
}

function Note({
  label,
  stored,
  onType,
  onFlush,
}: {
  label: string
  stored: string
  onType: (text: string) => void
  onFlush: () => Promise<unknown>
}) {
  // The input shows the hook's value and not the stored text directly, since the two can differ
  // while somebody types.
  const copy = useStudioCopy()
  const { value, type, leave } = useFollowedText(stored, onFlush)
  return (
    <DirectField label={copy(label)}>
      {(id) => (
        <Input
          id={id}
          value={value}
          onChange={(event) => {
            // Both calls are needed: the first changes what the input shows, the second hands the
            // words over to be saved.
            type(event.target.value)
            onType(event.target.value)
          }}
          onBlur={() => void leave()}
        />
      )}
    </DirectField>
  )
}
