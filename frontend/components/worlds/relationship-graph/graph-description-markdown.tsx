import { MarkdownRenderer } from '@/frontend/components/lore/markdown-renderer'
import { cn } from '@/frontend/lib/styling/cn'
import { textIn } from '@/frontend/lib/values/stored-values'

/** More than three lines hold; reading whole books for each of hundreds of cards would hold up the page. */
const shownOnCard = 400

export function GraphDescriptionMarkdown({
  content,
  clamped = false,
}: {
  content?: string | null
  clamped?: boolean
}) {
  const written = textIn(content)?.trim() || 'No description yet.'
  return (
    <MarkdownRenderer
      compact
      content={clamped ? written.slice(0, shownOnCard) : written}
      className={cn('text-ink-2', clamped && 'line-clamp-3 text-ui-11 [&_*]:my-0 [&_*]:text-ui-11')}
    />
  )
}
