/*
 * Offers the comic page layouts in a select and translates between what is stored and what the
 * select shows. A stored value is looked up with getComicPageLayout and shown by the id of the
 * layout found, and a choice goes back through onChange.
 */
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { COMIC_PAGE_LAYOUTS, getComicPageLayout } from '@/frontend/lib/prompts/comic-page-layouts'

/** How a picture is divided into panels. A single one needs no words, so it is stored as nothing. */
export function PageLayoutSelect({
  id,
  value,
  onChange,
  className,
}: {
  id?: string
  value?: string
  /**
   * Choosing "single" calls this with an empty string, and another layout with its id.
   */
  onChange: (layout: string) => void
  className?: string
}) {
  const copy = useStudioCopy()
  return (
    <Select
      value={getComicPageLayout(value).id}
      onValueChange={(layout) => onChange(layout === 'single' ? '' : layout)}
    >
      <SelectTrigger id={id} className={className}>
        <SelectValue />
      </SelectTrigger>
      <SelectContent>
        {COMIC_PAGE_LAYOUTS.map((layout) => (
          <SelectItem key={layout.id} value={layout.id}>
            {copy(layout.label)}
          </SelectItem>
        ))}
      </SelectContent>
    </Select>
  )
}
