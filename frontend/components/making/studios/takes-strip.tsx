/*
 * Draws takes as a row of tiles that scrolls sideways, with the chosen one marked. The parent owns
 * both list and selection: a click reports a take's normalizedUrl, and the mark moves when that
 * comes back as selectedOutputUrl. Preview reports a position in `items`, while delete reports the
 * take itself. Nothing is sorted here, so the parent must pass the takes in the order they should
 * stand.
 */
import { Maximize2, Trash2 } from 'lucide-react'
import type { ComponentProps, ReactNode } from 'react'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { TakeItem } from '@/frontend/lib/making/generations/takes'
import { cn } from '@/frontend/lib/styling/cn'
import { TraySection } from './tray-section'

interface TakesStripProps {
  /**
   * Each normalizedUrl is also the React key, so no two takes in the list may share one.
   */
  items: readonly TakeItem[]
  /**
   * Compared with === to normalizedUrl, so it has to be in the same normalized form or no tile is
   * marked. Null marks none.
   */
  selectedOutputUrl: string | null
  /**
   * A double click sends two clicks before it opens the preview, so this runs twice with the same
   * URL. It must select, not toggle.
   */
  onSelect: (url: string) => void
  /** Shows a take as large as the window. */
  onPreview?: (index: number) => void
  /**
   * Without it the tiles have no delete button. One click calls it without a question, and the
   * take stays in the row until the parent passes a list that lacks it.
   */
  onDelete?: (item: TakeItem) => void
  /** Says what comes here while there is nothing; without it, the strip appears with the first take. */
  emptyHint?: string
  /** Where takes have names of their own. */
  nameOf?: (item: TakeItem) => string
  /** Of a take's tile, which may name itself. */
  tileClassName: string
  /**
   * What it returns is put inside a button, so it must not hold buttons or links of its own.
   */
  renderTile: (item: TakeItem, index: number) => ReactNode
}

/** Everything made since the dialog opened, the newest first. */
export function TakesStrip(props: TakesStripProps) {
  const { items, selectedOutputUrl, onSelect, onPreview, onDelete, tileClassName, renderTile } = props
  const { emptyHint, nameOf } = props
  const copy = useStudioCopy()
  // Has to stay below useStudioCopy: the hook must run on the empty render too, or the order of
  // hooks would change when the first take arrives.
  if (items.length === 0) {
    return (
      emptyHint && (
        <TraySection label={copy('Made so far')}>
          <p className="text-ui-13 text-ink-2">{emptyHint}</p>
        </TraySection>
      )
    )
  }
  return (
    <TraySection label={copy('Made so far')} meta={items.length}>
      <ul className="-m-2 flex gap-2 overflow-x-auto p-2">
        {items.map((item, index) => (
          <li key={item.normalizedUrl} className="group relative shrink-0">
            <button
              type="button"
              aria-label={nameOf?.(item)}
              title={nameOf?.(item)}
              aria-pressed={item.normalizedUrl === selectedOutputUrl}
              onClick={() => onSelect(item.normalizedUrl)}
              onDoubleClick={() => onPreview?.(index)}
              className={cn(
                'block overflow-hidden rounded-control bg-surface-2 transition-shadow duration-150 motion-reduce:transition-none',
                tileClassName,
                item.normalizedUrl === selectedOutputUrl && 'chosen',
              )}
            >
              {renderTile(item, index)}
            </button>
            {onPreview && (
              <TileButton
                label={nameOf ? copy('Preview {0}', nameOf(item)) : copy('Preview')}
                className="left-1"
                onClick={() => onPreview(index)}
              >
                <Maximize2 className="size-3" aria-hidden />
              </TileButton>
            )}
            {onDelete && (
              <TileButton
                label={nameOf ? copy('Delete {0}', nameOf(item)) : copy('Delete')}
                className="right-1"
                onClick={() => onDelete(item)}
              >
                <Trash2 className="size-3" aria-hidden />
              </TileButton>
            )}
          </li>
        ))}
      </ul>
    </TraySection>
  )
}

/** Shows itself under the pointer, and always where there is none. */
function TileButton({ label, className, ...button }: ComponentProps<'button'> & { label: string }) {
  // Stands beside the tile's button and not inside it, so a click here doesn't select the take as
  // well. It is hidden by opacity alone, which keeps it in the tab order, and keyboard focus makes
  // it visible.
  return (
    <Tooltip label={label}>
      <button
        type="button"
        aria-label={label}
        className={cn(
          'absolute top-1 grid size-6 place-items-center rounded-full bg-glass text-white opacity-0 backdrop-blur-md transition-opacity duration-150 group-hover:opacity-100 focus-visible:opacity-100 hover:bg-black/75 motion-reduce:transition-none pointer-coarse:opacity-100',
          className,
        )}
        {...button}
      />
    </Tooltip>
  )
}
