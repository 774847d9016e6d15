/*
 * Links to the headings found in an article's body, with those of level 3 set in; a link lands
 * only if the rendered heading carries the same id.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { wikiHeadingOutline } from '@/frontend/lib/wiki/heading-outline'

export function WikiTableOfContents({ body }: { body: string }) {
  const copy = useStudioCopy()
  const headings = wikiHeadingOutline(body)
  // A body without headings gets no navigation, rather than a title above nothing.
  if (headings.length === 0) return null
  return (
    <nav aria-label={copy('On this page')} className="sticky top-4 flex flex-col gap-0.5 text-ui-12">
      <p className="mb-1 font-semibold">{copy('On this page')}</p>
      {headings.map(({ id, level, title }, index) => (
        <a
          key={index}
          href={`#${id}`}
          className={cn('py-0.5 text-ink-2 hover:text-ink', level === 3 && 'pl-3 text-ui-11')}
        >
          {title}
        </a>
      ))}
    </nav>
  )
}
