import { Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { bringIntoView } from '@/frontend/components/studio-frame/studio-layout/bring-into-view'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { OutlineReorderHandle } from './outline-reorder-handle'
import type { OutlineReorder } from './use-outline-reorder'

interface Row {
  id: string
  number: number
  title: string
}

interface OutlineEntryProps {
  row: Row
  /** "scene" or "chapter". */
  kind: string
  /** With it, the row has a handle by which it can be moved. */
  reorder?: OutlineReorder
  onDelete?: () => void
  isHighlighted?: boolean
  /** The link to the row's page. */
  children: ReactNode
}

/** One row of an outline. */
export function OutlineEntry({ row, kind, reorder, onDelete, isHighlighted, children }: OutlineEntryProps) {
  const copy = useStudioCopy()
  const { title, number } = row
  const side = reorder?.dropSide(row)
  return (
    <li
      // Whoever goes from page to page by key would otherwise leave the outline behind.
      ref={isHighlighted ? bringIntoView : undefined}
      {...reorder?.dropRowProps(row)}
      className={cn(
        'group/row relative flex items-center gap-2 rounded-control px-2 hover:bg-ink/5',
        isHighlighted && 'bg-ink/8',
        // Hundreds of rows open at once when only those in the window are laid out. Rings lie a little outside.
        reorder &&
          '[contain-intrinsic-height:auto_3.5rem] [content-visibility:auto] [overflow-clip-margin:0.5rem]',
        side &&
          'after:pointer-events-none after:absolute after:inset-x-0 after:h-0.5 after:rounded-full after:bg-ink',
        side === 'top' && 'after:-top-px',
        side === 'bottom' && 'after:-bottom-px',
      )}
    >
      {reorder && (
        <OutlineReorderHandle
          kind={kind}
          title={title}
          number={number}
          enabled={reorder.enabled}
          dragProps={reorder.dragHandleProps(row)}
        />
      )}
      {children}
      {onDelete && (
        <StudioButton
          size="sm"
          variant="ghost"
          iconOnly
          aria-label={copy('Delete {0}', title)}
          title={copy('Delete {0}', title)}
          onClick={onDelete}
          className="opacity-0 group-focus-within/row:opacity-100 group-hover/row:opacity-100 pointer-coarse:opacity-100"
        >
          <Trash2 aria-hidden />
        </StudioButton>
      )}
    </li>
  )
}
