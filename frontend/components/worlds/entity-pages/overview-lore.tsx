import { ArrowRight } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import './overview-lore.css'

interface OverviewLoreProps {
  heading: string
  paragraphs: readonly string[]
  onReadAll?: () => void
}

/** How the lore begins. Beside a cover it takes the room that is left, and ends there. */
export function OverviewLore({ heading, paragraphs, onReadAll }: OverviewLoreProps) {
  const copy = useStudioCopy()
  if (paragraphs.length === 0) {
    return (
      <p className="mt-6 max-w-[52ch] text-ui-15 text-pretty text-ink-2">
        {copy('Nothing written yet. Add a few words so Ravo and your collaborators know what this is.')}
      </p>
    )
  }
  return (
    <section
      aria-label={copy('Lore preview')}
      className="mt-6 flex min-h-40 flex-col items-start gap-2 md:flex-[1_1_0px]"
    >
      <h3 className="text-ui-13 font-medium text-ink-2">{copy(heading)}</h3>
      <div
        id="entity-summary"
        // In the style sheet, the build would join it with the animation, and browsers refuse that.
        style={{ animationTimeline: 'scroll(self)' }}
        className="overview-lore flex max-w-[64ch] min-h-0 flex-col gap-3 overflow-hidden text-ui-15 text-pretty wrap-anywhere"
      >
        {paragraphs.map((paragraph) => (
          <p key={paragraph}>{paragraph}</p>
        ))}
      </div>
      {onReadAll && (
        <button
          type="button"
          onClick={onReadAll}
          className="flex shrink-0 items-center gap-1.5 rounded-control py-1 text-ui-13 font-medium text-ink-2 transition-colors duration-150 hover:text-ink motion-reduce:transition-none"
        >
          {copy('Read full lore')}
          <ArrowRight aria-hidden className="size-3.5" />
        </button>
      )}
    </section>
  )
}
