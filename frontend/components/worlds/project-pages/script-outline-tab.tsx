/*
 * Shows the scenes or chapters of a project as an outline with a header, a link to go on writing,
 * a button to add a row, and a search. The outer component deals with the reading: it passes the
 * counts to the header and lets ReadList choose between waiting, failed, empty and filled. The
 * rows themselves, with the search text and the moving, live in an inner component that gets the
 * same props. Reading the rows and reading their scripts are tracked apart, so failed scripts
 * bring a notice while the outline stays usable.
 */
import { Plus, ScrollText } from 'lucide-react'
import { useState } from 'react'
import { EmptyStateMessage, StudioEmptyStateCta } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { StudioSearchField } from '@/frontend/components/ui/studio-search-field'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { SceneRowsSkeleton } from '@/frontend/components/writing/outlines/scene-rows-skeleton'
import {
  ScriptOutline,
  ScriptOutlineHeader,
  type ScriptOutlineRow,
} from '@/frontend/components/writing/outlines/script-outline'
import type { Reading } from '@/frontend/lib/cache/reading'
import { nextSceneToWrite } from '@/frontend/lib/films/scenes/scene-outline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { Link } from '@/frontend/lib/navigation/navigation'
import { OrderFailure } from './order-failure'
import { useMoves } from './use-moves'

export interface WrittenRow extends ScriptOutlineRow {
  /**
   * Feeds the header's count of started rows.
   */
  started: boolean
  /** All that a search looks through, in small letters. */
  searchText: string
}

interface ScriptOutlineTabProps {
  kind: 'scene' | 'chapter'
  rows: readonly WrittenRow[]
  /** What became of reading the scenes or chapters. */
  reading: Reading
  /** What became of reading their scripts. */
  scripts: { loading: boolean; error: unknown; refetch: () => unknown }
  onCreate: () => void
  /**
   * Disables both ways of adding while one creation is under way, so a second click doesn't start
   * another.
   */
  isCreating: boolean
  onDelete: (id: string) => void
  /**
   * Has to reject when the new order can't be saved: useMoves learns of a failure only from the
   * rejected promise, and the notice above the rows hangs on it.
   */
  moveOne: (from: number, to: number) => Promise<void>
}

/** So many rows are seen at a glance. */
const searchedFrom = 6

/**
 * The kind picks the row. The {0} in notFound is filled with what was typed, trimmed but in its
 * original case.
 */
const words = {
  scene: {
    add: text('New scene'),
    unread: text('Couldn’t load scenes'),
    none: text('No scenes yet'),
    hint: text('Start with a scene, then write its beats in the script editor.'),
    search: text('Search scenes'),
    placeholder: text('Search scenes…'),
    notFound: text('No scenes match “{0}”.'),
  },
  chapter: {
    add: text('New chapter'),
    unread: text('Couldn’t load chapters'),
    none: text('No chapters yet'),
    hint: text('Start with a chapter, then write its panel script.'),
    search: text('Search chapters'),
    placeholder: text('Search chapters…'),
    notFound: text('No chapters match “{0}”.'),
  },
}

/** The scenes of a movie or the chapters of a comic as an outline, which tells how far the script of each has come. */
export function ScriptOutlineTab(props: ScriptOutlineTabProps) {
  const { kind, rows, reading, scripts, onCreate, isCreating } = props
  const copy = useStudioCopy()
  // No row is picked while scripts are loading, so "Continue writing" stays away until they have
  // been read. A failed read doesn't hold it back, as only loading is checked here.
  const next = scripts.loading ? undefined : nextSceneToWrite(rows)
  // Until the scripts are read, or if reading them failed, the header is given a total of 0 in
  // place of the real one. With 12 rows it gets 0 first and 12 once the scripts are there.
  const isKnown = !scripts.loading && !scripts.error
  // The add text serves two buttons that don't show together: the one in the header needs at least
  // one row, the one in the empty state needs none.
  const { add, unread, none, hint } = words[kind]
  return (
    <section className="flex flex-col gap-4">
      <ScriptOutlineHeader
        kind={kind}
        totalCount={isKnown ? rows.length : 0}
        startedCount={rows.filter(({ started }) => started).length}
        actions={
          <>
            {next && (
              <Link href={next.href} className={studioButtonVariants({ variant: 'primary' })}>
                {copy('Continue writing')}
              </Link>
            )}
            {rows.length > 0 && (
              <StudioButton disabled={isCreating} onClick={onCreate}>
                <Plus aria-hidden />
                {copy(isCreating ? 'Adding…' : add)}
              </StudioButton>
            )}
          </>
        }
      />
      <ReadList
        query={reading}
        isEmpty={rows.length === 0}
        waiting={<SceneRowsSkeleton />}
        failed={copy(unread)}
        empty={
          <EmptyStateMessage
            className="min-h-56"
            icon={<ScrollText />}
            title={copy(none)}
            hint={copy(hint)}
            action={
              <StudioEmptyStateCta
                tone={kind === 'scene' ? 'scene' : 'book'}
                spaced={false}
                disabled={isCreating}
                onClick={onCreate}
              >
                {copy(add)}
              </StudioEmptyStateCta>
            }
          />
        }
      >
        <OutlinedRows {...props} />
      </ReadList>
    </section>
  )
}

function OutlinedRows({ kind, rows, scripts, moveOne, onDelete }: ScriptOutlineTabProps) {
  const copy = useStudioCopy()
  // Kept just as typed, so that the field doesn't swallow spaces or capitals; the cleaned form is
  // derived below on each render.
  const [typed, setTyped] = useState('')
  const { move, hasFailed } = useMoves(moveOne)
  // A search that nobody sees any more narrows nothing.
  const hasSearch = rows.length >= searchedFrom
  // " Storm " becomes "storm", which suits searchText, as that is in small letters already. With 6
  // rows the field is there; delete one, and the 5 left are all shown even if text is still held
  // in typed.
  const query = hasSearch ? typed.trim().toLowerCase() : ''
  // An empty query is contained in every string, so all rows pass. While a query narrows the list,
  // reordering is switched off below: rows at positions 3 and 7 would stand at 0 and 1 in found,
  // and a move by those numbers would hit the wrong rows.
  const found = rows.filter(({ searchText }) => searchText.includes(query))
  const { search, placeholder, notFound } = words[kind]
  return (
    <div>
      {hasSearch && (
        <StudioSearchField
          query={typed}
          onQueryChange={setTyped}
          label={copy(search)}
          placeholder={copy(placeholder)}
          className="mb-4"
        />
      )}
      {Boolean(scripts.error) && (
        <UnreadNotice query={scripts} className="mb-4">
          {copy('Some scripts couldn’t be loaded.')}
        </UnreadNotice>
      )}
      {hasFailed && <OrderFailure kind={kind} />}
      {found.length > 0 ? (
        <ScriptOutline
          rows={found}
          kind={kind}
          onReorder={move}
          reorderDisabled={query !== '' || rows.length < 2}
          onDelete={({ id }) => onDelete(id)}
        />
      ) : (
        <p className="py-12 text-center text-ui-13 wrap-anywhere text-ink-2">
          {copy(notFound, typed.trim())}
        </p>
      )}
    </div>
  )
}
