import { ConflictNotice } from '@/frontend/components/ui/conflict-notice'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { WrittenScript } from '@/frontend/lib/writing/scripts/use-script-draft'

/** Two have changed the same lines of a script. */
export function ScriptConflict({ hasConflict, choose }: Pick<WrittenScript, 'hasConflict' | 'choose'>) {
  const copy = useStudioCopy()
  if (!hasConflict) return null
  return (
    <ConflictNotice
      onTakeStored={() => choose('theirs')}
      onKeepOwn={() => choose('own')}
      className="sticky top-2 z-10 mx-0 mb-4 bg-surface-2"
    >
      {copy(
        'Somebody else has changed the same lines. Your choice concerns only those, and the other text stays as a version.',
      )}
    </ConflictNotice>
  )
}
