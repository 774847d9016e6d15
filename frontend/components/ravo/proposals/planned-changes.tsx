/*
 * Lists the changes of a plan in their given order, each with a label and its old and new values,
 * and folds a long list behind a button. The position is part of each row's key, because the same
 * operation can occur more than once on one clip.
 */
import { useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { CutEditPlan } from '@/frontend/lib/ravo/chat/agent-records'
import { changeListClass, ChangeRow } from './card-parts'

/**
 * Labels by operation. An operation without an entry here is labelled "Trim".
 */
const changeNames: Record<string, string> = {
  restore: text('Cut state'),
  insertMedia: text('Add media'),
  setMotion: text('Title entrance'),
  setVolume: text('Volume'),
  move: text('Position'),
  split: text('Split'),
  delete: text('Remove clip'),
}

/**
 * How many rows show before unfolding. Six changes appear without a button; seven give six rows
 * and "Show all 7 changes".
 */
const firstChanges = 6

/** What a plan would do to the clips of its Cut. */
export function PlannedChanges({ changes }: Pick<CutEditPlan['plan'], 'changes'>) {
  const copy = useStudioCopy()
  const [showsAll, setShowsAll] = useState(false)
  return (
    <div className="flex flex-col items-start gap-2">
      <ul className={changeListClass}>
        {(showsAll ? changes : changes.slice(0, firstChanges)).map(
          ({ op, clip_id, media_url, before, after }, at) => (
            <ChangeRow
              key={`${op} ${clip_id ?? ''} ${at}`}
              label={copy(changeNames[op] ?? 'Trim')}
              before={before}
              after={after}
            >
              {media_url && <span className="block text-ui-12 text-ink-2">{media_url}</span>}
            </ChangeRow>
          ),
        )}
      </ul>
      {changes.length > firstChanges && (
        <StudioButton variant="ghost" size="sm" className="-ml-3" onClick={() => setShowsAll(!showsAll)}>
          {showsAll ? copy('Show fewer changes') : copy('Show all {0} changes', changes.length)}
        </StudioButton>
      )}
    </div>
  )
}
