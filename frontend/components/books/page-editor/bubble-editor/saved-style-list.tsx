/*
 * Lists saved bubble styles under a title, each row pairing a button that applies the style with
 * one that removes it. It keeps no state: the mark and the pending removal come from the parent,
 * and presses go back through the callbacks. It is the parent that decides whether a removing
 * press only marks.
 */
import { Trash2 } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { BubbleStyle } from '@/frontend/lib/books/bubbles/bubble-styles'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { bubbleGround, BubbleThumbnail } from './bubble-thumbnail'

interface SavedStyleListProps {
  title: string
  styles: readonly BubbleStyle[]
  /**
   * While this is undefined no row matches. The id may belong to a style of another list, and then
   * nothing is marked here.
   */
  markedId: string | undefined
  /**
   * Blocks the bins of all rows, not just the pressed one, so a second removal cannot start while
   * one runs.
   */
  isRemoving: boolean
  onApply: (style: BubbleStyle) => void
  /**
   * Gets a single click (detail 1) and a press by keyboard (detail 0). The second click of a
   * double-click has detail 2 and is held back, so marking and removing take two separate presses.
   */
  onRemove: (style: BubbleStyle) => void
}

/** The first press on a bin marks its style, the second one removes it. */
export function SavedStyleList({
  title,
  styles,
  markedId,
  isRemoving,
  onApply,
  onRemove,
}: SavedStyleListProps) {
  const copy = useStudioCopy()
  return (
    <div role="group" aria-label={title}>
      <h4 className="mb-1 text-ui-12 text-ink-2">{title}</h4>
      {styles.length === 0 && <p className="text-ui-12">{copy('No saved styles yet.')}</p>}
      {styles.map((style) => {
        const { id, name, settings } = style
        const isMarked = id === markedId
        return (
          <div key={id} className="flex items-center gap-1">
            <button
              type="button"
              onClick={() => onApply(style)}
              className="flex min-w-0 flex-1 items-center gap-3 rounded-control px-2 py-1.5 text-left text-ui-13 hover:bg-ink/7"
            >
              <span className={cn('shrink-0 overflow-clip rounded-control p-1', bubbleGround)}>
                <BubbleThumbnail settings={settings} className="w-9" />
              </span>
              <span className="truncate">{name}</span>
            </button>
            <StudioButton
              variant={isMarked ? 'danger' : 'ghost'}
              size="sm"
              iconOnly={!isMarked}
              disabled={isRemoving}
              aria-label={copy(isMarked ? 'Confirm removing {0}' : 'Remove {0}', name)}
              // A double-click confirms nothing.
              onClick={({ detail: clicks }) => clicks < 2 && onRemove(style)}
            >
              {isMarked ? copy('OK') : <Trash2 aria-hidden />}
            </StudioButton>
          </div>
        )
      })}
    </div>
  )
}
