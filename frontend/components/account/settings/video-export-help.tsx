/*
 * Shows a fixed explanation of export minutes in a panel with a summary line, translated when it
 * is drawn.
 */
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

/**
 * Each text is also its own React key, so no two may be the same. The figures are plain words, not
 * read from the person's allowance, and must be kept in step with billing by hand. In the example,
 * a 3-minute film exported twice is 2 × 3 = 6 minutes at the standard rate; 90 extra seconds would
 * cost 1.5 × $0.05 = $0.075.
 */
const paragraphs = [
  text(
    '1 minute of finished video uses 1 export minute at Standard 1080p / 30 fps. Rendering and waiting time are not counted.',
  ),
  text(
    'For example, exporting a 3-minute film twice uses 6 minutes. Higher resolution, frame rate or quality uses more; your quote shows the adjustment.',
  ),
  text(
    'After your allowance, extra export minutes cost $0.05/min from Tembrel credits, billed by the second. You see the price before confirming.',
  ),
  text(
    'Renews on the first of each month (UTC). Unused minutes do not roll over. Each new export uses minutes.',
  ),
  text(
    'Export on your Mac for free, without using export minutes or credits. Local exports require macOS 15+.',
  ),
  text('AI generation is separate: these minutes export an edited film, not generate new clips.'),
]

/** How the month's export minutes are counted and charged. */
export function VideoExportHelp({ className }: { className?: string }) {
  const copy = useStudioCopy()
  return (
    <EmptyStatePanel summary={copy('How video export minutes work')} className={className}>
      <div className="flex max-w-[68ch] flex-col gap-2 px-2 py-1 text-ui-12 text-ink-2">
        {paragraphs.map((paragraph) => (
          <p key={paragraph}>{copy(paragraph)}</p>
        ))}
      </div>
    </EmptyStatePanel>
  )
}
