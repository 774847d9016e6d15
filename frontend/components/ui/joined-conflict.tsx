import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ConflictNotice } from './conflict-notice'

interface JoinedConflictProps {
  hasConflict: boolean
  choose: (whose: 'own' | 'theirs') => unknown
  className?: string
}

/** Two have worked on one thing, and all is joined but what both changed. */
export function JoinedConflict({ hasConflict, choose, className }: JoinedConflictProps) {
  const copy = useStudioCopy()
  if (!hasConflict) return null
  return (
    <ConflictNotice
      onTakeStored={() => choose('theirs')}
      onKeepOwn={() => choose('own')}
      className={className}
    >
      {copy('Somebody else has changed the same. Your choice concerns only that; everything else stays.')}
    </ConflictNotice>
  )
}
