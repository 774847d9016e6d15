/*
 * Shows the sections of a form one at a time next to a list of tabs, and provides the button that
 * leads there. The caller decides whether the workspace is mounted: leaving by the back button or
 * the escape layer calls onBack and then gives the focus back. For this the same ref can go to the
 * settings button as buttonRef and to the workspace as triggerRef. The one piece of state is the
 * key of the chosen tab; titles and contents come from the caller.
 */
import { ArrowLeft, ChevronRight } from 'lucide-react'
import { type ReactNode, type RefObject, useEffect, useId, useRef, useState } from 'react'
import { pressableCardClass } from '@/frontend/components/ui/card'
import { useEscapeLayer } from '@/frontend/components/ui/escape-layer'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'

export interface DirectionSectionTab {
  /**
   * Has to be unique among the sections, since it finds the open one and is the React key of both
   * tab and content.
   */
  key: string
  /** English, marked with `text`. */
  label: string
  content: ReactNode
}

interface DirectionWorkspaceProps {
  title: string
  description: string
  sections: readonly DirectionSectionTab[]
  onBack: () => void
  /** Gets the focus back; it may come into the page only as the workspace goes. */
  triggerRef?: RefObject<HTMLElement | null>
}

/** All that can be said about the next result, one subject at a time, in the place of stage and tray. */
export function DirectionWorkspace({
  title,
  description,
  sections,
  onBack,
  triggerRef,
}: DirectionWorkspaceProps) {
  const copy = useStudioCopy()
  // Undefined until a tab is clicked, which leaves the first section open.
  const [activeKey, setActiveKey] = useState<string>()
  // A key that is no longer in the list falls back as well: with sections a and b and the key c, a
  // is shown. Without sections this is undefined, and the content area is left out.
  const active = sections.find(({ key }) => key === activeKey) ?? sections[0]
  const workspace = useRef<HTMLDivElement>(null)
  const back = useRef<HTMLButtonElement>(null)
  const titleId = useId()

  const leave = () => {
    onBack()
    // The trigger may be mounted only after onBack has taken effect, so the ref is read a frame
    // later and not before. If it is still empty by then, nothing is focused.
    requestAnimationFrame(() => triggerRef?.current?.focus({ preventScroll: true }))
  }
  useEscapeLayer(workspace, leave)
  // Brings keyboard users into the workspace as it opens. The empty dependency list matters: run
  // after later renders, this would pull the focus out of a field that is being filled in.
  useEffect(() => back.current?.focus({ preventScroll: true }), [])

  const open = (key: string, tab: HTMLElement) => {
    // The content is keyed by the open section, so another tab mounts it anew. It starts at the
    // top, and state that lived inside the former content is gone; what must last belongs to the
    // caller.
    setActiveKey(key)
    // In a narrow window the tabs stand in one long row.
    tab.scrollIntoView({ block: 'nearest', inline: 'center' })
  }
  return (
    <div ref={workspace} className="flex min-h-0 flex-1 flex-col">
      <header className="flex shrink-0 flex-wrap items-center gap-x-4 gap-y-2 px-4 pt-4 pb-3 lg:px-6">
        <StudioButton ref={back} size="sm" onClick={leave}>
          <ArrowLeft aria-hidden />
          {copy('Back to preview')}
        </StudioButton>
        <div className="min-w-0 max-sm:basis-full">
          <h3 id={titleId} className="text-ui-15 font-semibold">
            {title}
          </h3>
          <p className="text-ui-12 text-ink-2">{description}</p>
        </div>
      </header>
      <div className="flex min-h-0 flex-1 flex-col lg:flex-row">
        <nav
          aria-label={copy('{0} sections', title)}
          className="flex shrink-0 gap-1 overflow-x-auto border-hairline px-3 pb-3 [scrollbar-width:none] max-lg:border-b lg:w-60 lg:flex-col lg:overflow-x-visible lg:overflow-y-auto lg:pt-2"
        >
          {sections.map(({ key, label }) => (
            <button
              key={key}
              type="button"
              aria-current={key === active?.key || undefined}
              onClick={({ currentTarget }) => open(key, currentTarget)}
              className={cn(
                'min-h-9 shrink-0 rounded-control px-3 py-1.5 text-left text-ui-13 font-medium transition-colors duration-150 motion-reduce:transition-none max-lg:whitespace-nowrap',
                key === active?.key ? 'bg-ink/10 text-ink' : 'text-ink-2 hover:bg-ink/5 hover:text-ink',
              )}
            >
              {copy(label)}
            </button>
          ))}
        </nav>
        {active && (
          <section
            key={active.key}
            aria-label={copy(active.label)}
            data-ai-generate-modal-scroll="direction"
            className="min-h-0 min-w-0 flex-1 overflow-y-auto overscroll-contain p-4 [scrollbar-gutter:stable] lg:p-6"
          >
            <div className="mx-auto flex max-w-3xl flex-col gap-6">{active.content}</div>
          </section>
        )}
      </div>
    </div>
  )
}

/** Opens the workspace, and says what the next result is made with. */
export function DirectionSettingsButton({
  onClick,
  model,
  details = text('model, look, references, output'),
  buttonRef,
}: {
  onClick: () => void
  /**
   * Shown as it is given, whereas the details are passed through `copy` and so have to be English
   * marked with `text`.
   */
  model: string
  details?: string
  buttonRef?: RefObject<HTMLButtonElement | null>
}) {
  const copy = useStudioCopy()
  return (
    <button
      ref={buttonRef}
      type="button"
      onClick={onClick}
      className={cn(pressableCardClass, 'flex w-full items-center gap-3 px-3 py-2.5 text-left')}
    >
      <span className="flex min-w-0 flex-1 flex-col gap-0.5">
        <span className="text-ui-13 font-medium">{copy('Direction & settings')}</span>
        <span className="text-ui-12 text-ink-2">
          {model} · {copy(details)}
        </span>
      </span>
      <ChevronRight aria-hidden className="size-4 shrink-0 text-ink-2" />
    </button>
  )
}
