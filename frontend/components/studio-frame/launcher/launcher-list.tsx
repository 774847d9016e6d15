/*
 * Draws the entries as a listbox and puts a title above each run of entries with the same section.
 * It keeps no state: the parent says which entry is active and hears of pointer moves and clicks
 * through the two callbacks. A section is compared only with that of the entry before it, so
 * entries must arrive grouped; A, B, A would show the title A twice.
 */
import { Fragment } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import type { LauncherEntry } from './launcher-entry'
import { LauncherEntryIcon } from './launcher-entry-icon'

export const launcherListId = 'launcher-list'

/**
 * The search field refers to the active row by this id, and the arrow keys scroll to it, so the id
 * must be built here for both.
 */
export const launcherRowId = ({ id }: LauncherEntry) => `launcher-${id}`

/** The found rows under the titles of their groups. The focus stays in the search field. */
export function LauncherList({
  entries,
  active,
  onActivate,
  onChoose,
}: {
  entries: readonly LauncherEntry[]
  /**
   * Compared by identity: it has to be one of the objects in entries, as an equal copy would
   * highlight nothing.
   */
  active: LauncherEntry | undefined
  onActivate: (entry: LauncherEntry) => void
  onChoose: (entry: LauncherEntry) => void
}) {
  const copy = useStudioCopy()
  return (
    <div
      id={launcherListId}
      role="listbox"
      aria-label={copy('Results')}
      className="min-h-0 overflow-y-auto overscroll-contain p-2 pt-0"
    >
      {entries.map((entry, index) => (
        <Fragment key={entry.id}>
          {entry.section !== entries[index - 1]?.section && (
            <p aria-hidden className="px-2 pt-3 pb-1 text-ui-12 font-medium text-ink-2">
              {copy(entry.section)}
            </p>
          )}
          <button
            id={launcherRowId(entry)}
            type="button"
            role="option"
            aria-selected={entry === active}
            tabIndex={-1}
            onMouseMove={() => {
              // The pointer fires this again and again within a row; only a move onto another row
              // needs to reach the parent.
              if (entry !== active) onActivate(entry)
            }}
            onClick={() => onChoose(entry)}
            className={cn(
              'flex w-full scroll-mt-9 scroll-mb-2 items-center gap-3 rounded-control p-1.5 pr-3 text-left',
              entry === active && 'bg-ink/8',
            )}
          >
            <LauncherEntryIcon item={entry} />
            <span className="min-w-0 shrink truncate font-medium">{entry.label}</span>
            {entry.sublabel && (
              <span className="ml-auto max-w-1/2 shrink-0 truncate pl-2 text-ui-12 text-ink-2">
                {entry.sublabel}
              </span>
            )}
          </button>
        </Fragment>
      ))}
    </div>
  )
}
