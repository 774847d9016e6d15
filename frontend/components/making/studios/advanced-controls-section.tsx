/*
 * Shows a collapsible section with those groups of registered fields that have something in the
 * given scope, and nothing at all when none has. The toggle records that a person opened it, and
 * the effect after the render then scrolls the section to the top of its panel. The fields are
 * mounted only while the section is open.
 */
import { ChevronRight, SlidersHorizontal } from 'lucide-react'
import { useEffect, useId, useRef, useState } from 'react'
import { FieldOrganizer } from '@/frontend/components/making/generation-fields/field-organizer'
import { useFieldRegistry } from '@/frontend/components/making/generation-fields/use-field-registry'
import { studioCompactFieldsClass } from '@/frontend/components/ui/compact-fields'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { type FieldScope, selectFieldScope } from '@/frontend/lib/making/generation-fields/field-registry'
import type { FieldSection } from '@/frontend/lib/making/generation-fields/generation-field'
import { cn } from '@/frontend/lib/styling/cn'

const allSections: readonly FieldSection[] = ['controls', 'media', 'elements', 'voice']

interface AdvancedControlsProps {
  sections?: readonly FieldSection[]
  fieldsScope?: FieldScope
  defaultOpen?: boolean
  /** English, marked with `text`. */
  title?: string
}

/** The chosen model's own settings, where it has any. */
export function AdvancedControlsSection({
  sections = allSections,
  fieldsScope = 'all',
  defaultOpen = false,
  title = text('Advanced controls'),
}: AdvancedControlsProps) {
  const copy = useStudioCopy()
  const bodyId = useId()
  const section = useRef<HTMLElement>(null)
  const [isOpen, setIsOpen] = useState(defaultOpen)
  // Set by the toggle alone, so a section that starts open through defaultOpen does not scroll the
  // panel when it mounts.
  const wasOpened = useRef(false)

  // What a person opens would else lie below the edge of the panel.
  useEffect(() => {
    // Runs after the commit, when the body is already unhidden and the new layout can be measured.
    if (isOpen && wasOpened.current && section.current) bringToTop(section.current)
  }, [isOpen])

  const { registry } = useFieldRegistry()
  // Filtering allSections keeps its order whatever order the caller gives: sections of ['media',
  // 'controls'] still show controls before media. This early return has to stay below the hooks,
  // which must run in the same order on every render.
  const shown = allSections.filter(
    (name) => sections.includes(name) && selectFieldScope(registry, name, fieldsScope).length > 0,
  )
  if (shown.length === 0) return null

  const toggle = () => {
    wasOpened.current = !isOpen
    setIsOpen(!isOpen)
  }
  // The body element stays in the page while closed, so that aria-controls keeps its target.
  // Closing unmounts the field organizers in it.
  return (
    <section ref={section} aria-label={copy(title)} className="flex flex-col">
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={bodyId}
        onClick={toggle}
        className="-mx-2 flex min-h-9 items-center gap-2 rounded-control px-2 text-left text-ui-13 font-medium transition-colors duration-150 hover:bg-ink/5 motion-reduce:transition-none"
      >
        <SlidersHorizontal aria-hidden className="size-4 text-ink-2" />
        <span className="min-w-0 flex-1 truncate">{copy(title)}</span>
        <ChevronRight
          aria-hidden
          className={cn(
            'size-4 shrink-0 text-ink-2 transition-transform duration-150 motion-reduce:transition-none',
            isOpen && 'rotate-90',
          )}
        />
      </button>
      <div
        id={bodyId}
        hidden={!isOpen}
        className={cn(isOpen && [studioCompactFieldsClass, 'space-y-5 pt-3'])}
      >
        {isOpen &&
          shown.map((name) => <FieldOrganizer key={name} section={name} fieldsScope={fieldsScope} />)}
      </div>
    </section>
  )
}

function bringToTop(section: HTMLElement) {
  // Scrolling by script does not follow the reduced motion setting by itself, so it is asked for
  // here.
  const behavior = matchMedia('(prefers-reduced-motion: reduce)').matches ? 'instant' : 'smooth'
  const panel = section.closest('[data-ai-generate-modal-scroll]')
  if (!panel) return section.scrollIntoView({ block: 'start', behavior })
  // Both tops are relative to the viewport, so their difference is how far the section lies below
  // the panel's upper edge. With the section at 500, the panel at 100 and a scrollTop of 200, the
  // panel scrolls to 200 + 400 = 600. A section above the edge gives a negative distance and
  // scrolls back.
  const distance = section.getBoundingClientRect().top - panel.getBoundingClientRect().top
  return panel.scrollTo({ top: panel.scrollTop + distance, behavior })
}
