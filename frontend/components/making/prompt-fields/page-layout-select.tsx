import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { COMIC_PAGE_LAYOUTS, getComicPageLayout } from '@/frontend/lib/making/prompts/comic-page-layouts'

/** How a picture is divided into panels. A single one needs no words, so it is stored as nothing. */
export function PageLayoutSelect({
  id,
  value,
  onChange,
  className,
}: {
  id?: string
  value?: string
  onChange: (layout: string) => void
  className?: string
}) {
  const copy = useStudioCopy()
  return (
    <PlainSelect
      id={id}
      className={className}
      value={getComicPageLayout(value).id}
      options={COMIC_PAGE_LAYOUTS.map((layout) => ({ value: layout.id, label: copy(layout.label) }))}
      onChange={(layout) => onChange(layout === 'single' ? '' : layout)}
    />
  )
}
