/*
 * Shows the matching templates as a listbox that mounts just the rows in and around the visible
 * part. The parent owns the highlight and the selection: pointer moves and clicks are reported
 * through onPoint and onChoose, and the results come back as props. The virtualizer turns the
 * scroll position into row indexes and offsets, while an effect scrolls in the other direction,
 * bringing a highlighted row into view.
 */
import { useVirtualizer } from '@tanstack/react-virtual'
import { Check } from 'lucide-react'
import { memo, useEffect, useRef } from 'react'
import { Badge } from '@/frontend/components/ui/badge'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { promptEntityTypeLabel } from '@/frontend/lib/making/prompts/prompt-entity-types'
import { templatePreviewText, type AnyTemplate } from '@/frontend/lib/making/prompts/template-prompts'
import { cn } from '@/frontend/lib/styling/cn'
import { TemplateTypeIcon } from './template-type-icon'

/**
 * In pixels, and used both as the virtualizer's estimate and as the drawn height. The two must
 * agree because rows are never measured: 20 templates give a height of 960, and the row at index
 * 10 starts at 480.
 */
const rowHeight = 48

interface TemplateListProps {
  id: string
  templates: readonly AnyTemplate[]
  selected: readonly AnyTemplate[]
  /**
   * Index into templates, not into the mounted rows; a negative value means that no row is
   * highlighted.
   */
  highlighted: number
  /** The highlighted row lies under the pointer. */
  isPointed: boolean
  onPoint: (index: number) => void
  onChoose: (template: AnyTemplate) => void
}

/** Writes out and draws only the rows near the view: people keep thousands of prompts. */
export function TemplateList({
  id,
  templates,
  selected,
  highlighted,
  isPointed,
  onPoint,
  onChoose,
}: TemplateListProps) {
  const copy = useStudioCopy()
  const list = useRef<HTMLDivElement>(null)
  // oxlint-disable-next-line react/incompatible-library -- Only React's own compiler can't take it, which isn't used.
  const rows = useVirtualizer({
    count: templates.length,
    getScrollElement: () => list.current,
    estimateSize: () => rowHeight,
    overscan: 4,
  })
  useEffect(() => {
    // Skipped for the pointer, since that row is already in view and scrolling would slide another
    // one under the pointer. For other highlights it also gets the row mounted, so that the id in
    // the input's aria-activedescendant exists.
    if (highlighted >= 0 && !isPointed) rows.scrollToIndex(highlighted)
  }, [rows, highlighted, isPointed])

  // Has to come after the hooks above, because React needs the same hooks in the same order on
  // each render.
  if (templates.length === 0) {
    return <p className="px-3.5 py-3 text-ui-13 text-ink-2">{copy('No matching templates')}</p>
  }
  return (
    <div ref={list} className="min-h-0 overflow-y-auto overscroll-contain p-1">
      <div
        id={id}
        role="listbox"
        aria-label={copy('Templates')}
        className="relative"
        style={{ height: rows.getTotalSize() }}
      >
        {rows.getVirtualItems().map(({ index, start }) => {
          const template = templates[index]
          // An index without a template draws nothing.
          if (!template) return null
          // Compared by id, because a selected template may be an older object than the one now on
          // offer.
          const isSelected = selected.some((other) => other.id === template.id)
          return (
            // The field keeps the focus and hears the keys.
            // oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/interactive-supports-focus
            <div
              key={template.id}
              id={`${id}-${index}`}
              role="option"
              aria-selected={isSelected}
              aria-setsize={templates.length}
              aria-posinset={index + 1}
              onPointerMove={() => onPoint(index)}
              onMouseDown={(event) => event.preventDefault()}
              onClick={() => onChoose(template)}
              style={{ height: rowHeight, translate: `0 ${start}px` }}
              className={cn(
                'absolute inset-x-0 top-0 flex cursor-pointer items-center gap-2.5 rounded-control px-2.5 select-none',
                index === highlighted && 'bg-ink/10',
              )}
            >
              <TemplateRow template={template} />
              {isSelected && <Check aria-hidden className="size-4 shrink-0" />}
            </div>
          )
        })}
      </div>
    </div>
  )
}

/**
 * Scrolling and highlight changes render the list again, but a row's content depends on its
 * template alone, so memo skips it while that object stays the same.
 */
const TemplateRow = memo(function TemplateRow({ template }: { template: AnyTemplate }) {
  const copy = useStudioCopy()
  // The id prefix tells the two sources apart: 'preset-noir' gets no badge, any id without the
  // prefix gets 'Custom'.
  const isSaved = !template.id.startsWith('preset-')
  return (
    <>
      <TemplateTypeIcon promptType={template.type} />
      <span className="min-w-0 flex-1">
        <span className="flex items-center gap-2">
          <span className="truncate text-ui-13 font-medium">{template.title}</span>
          {isSaved && <Badge variant="secondary">{copy('Custom')}</Badge>}
          <span className="ml-auto shrink-0 text-ui-12 text-ink-2 max-sm:hidden">
            {copy(promptEntityTypeLabel(template.entityType))}
          </span>
        </span>
        <span className="block truncate text-ui-12 text-ink-2">{templatePreviewText(template)}</span>
      </span>
    </>
  )
})
