import { ConflictNotice } from '@/frontend/components/ui/conflict-notice'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { WrittenScript } from '@/frontend/lib/writing/scripts/use-script-draft'

/** Two have changed the same lines of a script. */
export function ScriptConflict({ hasConflict, choose }: Pick<WrittenScript, 'hasConflict' | 'choose'>) {
  const copy = useStudioCopy()
  if (!hasConflict) return null
  return (
    // It lies above the text and takes no room, so that no line moves away from whoever is typing.
    <div className="sticky top-33 z-10 flex h-0 items-end">
      <ConflictNotice
        onTakeStored={() => choose('theirs')}
        onKeepOwn={() => choose('own')}
        className="mx-0 mb-4 grow bg-popover shadow-floating"
      >
        {copy(
          'Somebody else has changed the same lines. Your choice concerns only those, and the other text stays as a version.',
        )}
      </ConflictNotice>
    </div>
  )
}
