/*
 * Lists the generated texts as a row of buttons that scrolls sideways. The texts arrive ready for
 * display, so a click reports only a position and leaves it to the parent to find the text as it
 * was written. An empty list shows a hint instead, and its count disappears from the heading
 * because 0 is turned into undefined.
 */
import { pressableCardClass } from '@/frontend/components/ui/card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { TraySection } from '../tray-section'

interface TextResultsProps {
  /** As they are shown, the newest first. */
  results: readonly { id: string; text: string }[]
  /**
   * Marks the card of the text on the stage; undefined marks none.
   */
  shownId?: string
  /**
   * Gets the position in `results` counted from zero: the button labelled 2 passes 1. The parent's
   * own list must keep the same order.
   */
  onUse: (index: number) => void
}

/** One click takes a text over to where it was asked for. */
export function TextResults({ results, shownId, onUse }: TextResultsProps) {
  const copy = useStudioCopy()
  return (
    <TraySection label={copy('Made so far')} meta={results.length || undefined}>
      {results.length === 0 ? (
        <p className="text-ui-13 text-ink-2">{copy('Your generated text will appear here.')}</p>
      ) : (
        <ul className="flex gap-2 -m-1 overflow-x-auto p-1 pb-2">
          {results.map(({ id, text }, index) => (
            <li key={id} className="shrink-0">
              <button
                type="button"
                aria-label={copy('Use text result {0}', index + 1)}
                onClick={() => onUse(index)}
                className={cn(
                  pressableCardClass,
                  'flex h-20 w-52 p-3 text-left text-ui-13',
                  id === shownId && 'chosen',
                )}
              >
                <span className="line-clamp-3 wrap-anywhere">{text}</span>
              </button>
            </li>
          ))}
        </ul>
      )}
    </TraySection>
  )
}
