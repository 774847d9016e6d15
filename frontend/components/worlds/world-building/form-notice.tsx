/*
 * Shows at most one of two notices above a form, or nothing while neither a deletion nor a
 * conflict is at hand. It keeps no state: the answers go back through choose and onLeave, and the
 * notice goes away once the props change.
 */
import { ConflictNotice } from '@/frontend/components/ui/conflict-notice'
import { DeletedNotice } from '@/frontend/components/ui/deleted-notice'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { FormKind } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { differencesOf } from '@/frontend/lib/worlds/entity-forms/form-differences'
import type { SavedForm } from './use-saved-form'

/**
 * Picked from SavedForm, so these props follow whatever that form reports.
 */
interface FormNoticeProps extends Pick<SavedForm, 'choice' | 'choose' | 'isDeleted'> {
  kind: FormKind
  onLeave: () => void
}

/** What others have done to a record while it is open here, where that needs an answer. */
export function FormNotice({ kind, choice, choose, isDeleted, onLeave }: FormNoticeProps) {
  const copy = useStudioCopy()
  const className = 'mx-0 mb-0 bg-surface-2'
  // Deletion comes before the conflict, because a choice between two versions means nothing once
  // the record is gone.
  if (isDeleted) return <DeletedNotice onLeave={onLeave} className={className} />
  // From here on choice holds both versions. An empty side is written as a dash: a detail cleared
  // here and "Red" there reads “–” here, “Red” elsewhere.
  if (!choice) return null
  return (
    <ConflictNotice
      onTakeStored={() => choose('theirs')}
      onKeepOwn={() => choose('own')}
      className={className}
    >
      <div>
        {copy('Somebody else has changed the same details. Your choice concerns only those.')}
        <ul className="text-ink-2">
          {differencesOf(kind, choice, copy).map(({ label, own, theirs }) => (
            <li key={`${label} ${theirs}`} className="line-clamp-3">
              {copy('{0}: “{1}” here, “{2}” elsewhere', label, own || '–', theirs || '–')}
            </li>
          ))}
        </ul>
      </div>
    </ConflictNotice>
  )
}
