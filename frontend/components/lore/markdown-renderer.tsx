import type { Components } from 'react-markdown'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { cn } from '@/frontend/lib/styling/cn'
import { Markdown } from './markdown'
import { MARKDOWN_COMPACT_ELEMENTS, MARKDOWN_FULL_ELEMENTS } from './markdown-elements'

interface MarkdownRendererProps {
  content: string
  createdAt?: string
  updatedAt?: string
  showMetadata?: boolean
  className?: string
  /** Small type without pictures, for panels. */
  compact?: boolean
  /** Written elsewhere than in the Studio, by all the rules of markdown. */
  isArticle?: boolean
  /** In place of the usual elements. */
  elements?: Components
}

/** Lore, descriptions, scripts and articles, as they are to be read. */
export function MarkdownRenderer({
  content,
  createdAt,
  updatedAt,
  showMetadata = true,
  className,
  compact = false,
  isArticle,
  elements,
}: MarkdownRendererProps) {
  return (
    <div
      className={cn(
        'wrap-break-word [&>:first-child]:mt-0 [&>:last-child]:mb-0',
        compact ? 'text-ui-13' : 'text-ui-15 leading-[1.65]',
        className,
      )}
    >
      <Markdown
        components={{ ...(compact ? MARKDOWN_COMPACT_ELEMENTS : MARKDOWN_FULL_ELEMENTS), ...elements }}
        isArticle={isArticle}
      >
        {content}
      </Markdown>
      {showMetadata && (createdAt || updatedAt) && (
        <div className="mt-6 text-ui-12 text-ink-2">
          {createdAt && <p>{`Created ${new Date(createdAt).toLocaleDateString()}`}</p>}
          {updatedAt && <p>{`Last updated ${new Date(updatedAt).toLocaleDateString()}`}</p>}
        </div>
      )}
    </div>
  )
}

export function MarkdownSkeleton() {
  return (
    <div className="flex flex-col gap-4">
      <Skeleton className="h-7 w-1/2" />
      <Skeleton className="h-4 w-full" />
      <Skeleton className="h-4 w-5/6" />
      <Skeleton className="h-4 w-2/3" />
    </div>
  )
}
