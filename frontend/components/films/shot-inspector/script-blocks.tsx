/*
 * Shows the blocks of a script as a scrollable list in the order of their position, each with its
 * type above its text. The list can take the focus, and whitespace in the text is kept.
 */
import { ReadList } from '@/frontend/components/ui/read-list'
import type { Reading } from '@/frontend/lib/cache/reading'
import { humanizedKey } from '@/frontend/lib/films/shots/key-words'
import type { ScriptBlock } from '@/frontend/lib/films/shots/shot-details'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** The script to choose from, as it was approved. */
export function ScriptBlocks({ query, blocks }: { query: Reading; blocks: readonly ScriptBlock[] }) {
  const copy = useStudioCopy()
  // Emptiness is judged by the blocks, as the query is passed on only as a Reading. The sort makes
  // a new array, so the caller's readonly one keeps its order.
  return (
    <ReadList
      query={query}
      isEmpty={blocks.length === 0}
      room="lines"
      empty={copy('The approved script is empty.')}
    >
      <ol
        // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex -- So that the keyboard can scroll it.
        tabIndex={0}
        aria-label={copy('Approved script')}
        className="flex max-h-52 flex-col gap-2.5 overflow-y-auto overscroll-contain rounded-control border border-hairline p-3 text-ui-12"
      >
        {blocks
          .toSorted((one, other) => one.position - other.position)
          .map(({ block_id, type, content }) => (
            <li key={block_id}>
              <span className="text-ink-2">{copy(humanizedKey(type))}</span>
              <p className="whitespace-pre-wrap">{content}</p>
            </li>
          ))}
      </ol>
    </ReadList>
  )
}
