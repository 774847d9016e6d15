/*
 * Shows token usage and cost in a bubble that is anchored to an element and goes after a fixed
 * time. The bubble keeps no open state: it is open as long as it is mounted, and when its timer
 * calls onHide the parent has to stop rendering it. TokenUsageSummary lays out the text by the
 * kind that formatTokenCount returns, and needs nothing from the bubble around it.
 */
import { Tooltip } from '@base-ui/react/tooltip'
import { useEffect, type RefObject } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { GenerationUsage } from '@/frontend/lib/making/generations/generation-request'
import { formatTokenCount } from '@/frontend/lib/making/generations/usage-summary'

/**
 * In milliseconds: ten seconds.
 */
const shownFor = 10_000

/** The Studio's header would lie over a bubble near the top. */
const headerHeight = 60

interface UsageBubbleProps {
  usage: GenerationUsage
  /** The button that has sent the request. */
  anchor: RefObject<HTMLElement | null>
  /**
   * Should be the same function from render to render, since a new one starts the time over.
   */
  onHide: () => void
}

/** Tells for a moment what the last request has used and cost. */
export function UsageBubble({ usage, anchor, onHide }: UsageBubbleProps) {
  // New usage under the same onHide doesn't prolong the time. The cleanup keeps onHide from being
  // called after an unmount.
  useEffect(() => {
    const timer = setTimeout(onHide, shownFor)
    return () => clearTimeout(timer)
  }, [onHide])

  return (
    <Tooltip.Root
      open
      onOpenChange={(_isOpen, details) => {
        // It goes by itself: Escape is for the dialog before it.
        details.cancel()
        // Cancelling alone keeps the bubble open, but the key press would still end here.
        details.allowPropagation()
      }}
    >
      <Tooltip.Portal>
        <Tooltip.Positioner
          anchor={anchor}
          side="top"
          sideOffset={8}
          collisionPadding={{ top: headerHeight, bottom: 8, left: 8, right: 8 }}
          className="pointer-events-none z-100"
        >
          <Tooltip.Popup
            role="status"
            className="rounded-control bg-black/85 px-3 py-2 text-ui-12 text-white shadow-floating backdrop-blur-md"
          >
            <TokenUsageSummary usage={usage} />
          </Tooltip.Popup>
        </Tooltip.Positioner>
      </Tooltip.Portal>
    </Tooltip.Root>
  )
}

export function TokenUsageSummary({ usage }: { usage: GenerationUsage }) {
  const copy = useStudioCopy()
  const summary = formatTokenCount(usage, copy)
  // A plain summary is one label; the other kinds have a cost and two lines above it.
  if (summary.kind === 'plain') return copy(summary.label)
  return (
    <span className="flex flex-col gap-0.5">
      <span className="font-medium">
        {summary.kind === 'tokens' ? copy('{0} tokens', summary.tokens) : summary.title}
      </span>
      <span className="text-white/75">
        {summary.kind === 'tokens'
          ? `${copy('In:')} ${summary.promptTokens} · ${copy('Out:')} ${summary.completionTokens}`
          : copy(summary.subtitle)}
      </span>
      <span className="text-[#7fe0a3]">{summary.cost}</span>
    </span>
  )
}
