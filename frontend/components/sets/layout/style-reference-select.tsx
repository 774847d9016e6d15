/*
 * Lets people pick the picture whose style the scene takes, or none. The choice is stored in the
 * layout document as style_image_id and written through the editor's edit. The list joins the
 * references passed in with the chosen picture, if that is missing from them, which is fetched on
 * its own. When the references could not be read, a disabled entry says so, and the current choice
 * can still be cleared.
 */
import { useQuery } from '@tanstack/react-query'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { assetQuery } from '@/frontend/lib/media/use-media-asset'
import { useLayoutEditor } from './layout-editor'

/** A picture whose style a layout can take. */
export interface StyleReference {
  id: string
  name: string
  url: string
}

/**
 * Stands for no choice within the select only. Choosing it takes style_image_id out of the layout
 * altogether, so this word is not written to the document.
 */
const noStyle = 'none'

interface StyleReferenceSelectProps {
  /** None when they could not be read. */
  references: readonly StyleReference[] | undefined
}

export function StyleReferenceSelect({ references }: StyleReferenceSelectProps) {
  const copy = useStudioCopy()
  const { document, isLocked, edit } = useLayoutEditor()
  const { style_image_id: chosen } = document
  // The chosen picture is looked up only if the references lack it, so it is not listed twice.
  // Without references, some yields undefined and any chosen id is looked up as well.
  const earlier = useEarlierStyle(references?.some(({ id }) => id === chosen) ? undefined : chosen)
  return (
    <Select
      value={chosen ?? noStyle}
      disabled={isLocked}
      onValueChange={(next) =>
        edit(({ style_image_id: _former, ...layout }) =>
          next === noStyle ? layout : { ...layout, style_image_id: next },
        )
      }
    >
      <SelectTrigger
        aria-label={copy('Scene style reference')}
        className="mr-auto h-9 w-52 min-w-0 studio-wide:w-auto studio-wide:max-w-56"
      >
        <SelectValue placeholder={copy('Style reference')} />
      </SelectTrigger>
      <SelectContent className="dark">
        <SelectItem value={noStyle}>{copy('No style reference')}</SelectItem>
        {[...(earlier ? [earlier] : []), ...(references ?? [])].map(({ id, name, url }) => (
          <SelectItem key={id} value={id}>
            <span className="flex items-center gap-2">
              {url && (
                <img
                  src={normalizeMediaUrl(url)}
                  alt=""
                  loading="lazy"
                  className="size-6 shrink-0 rounded-[6px] object-cover"
                />
              )}
              <span className="truncate">{name}</span>
            </span>
          </SelectItem>
        ))}
        {!references && (
          <SelectItem value="unread" disabled>
            {copy('Could not load reference images')}
          </SelectItem>
        )}
      </SelectContent>
    </Select>
  )
}

/** What was chosen long ago still counts, though only the newest pictures are offered. */
function useEarlierStyle(id: string | undefined): StyleReference | undefined {
  const copy = useStudioCopy()
  // A hook may not be skipped, so the query is set up on every render and merely disabled when
  // there is no id to ask for.
  const { data, error } = useQuery({ ...assetQuery(id ?? ''), enabled: id !== undefined })
  if (id === undefined) return undefined
  // A deleted picture still gets an entry, so that the select has an item for its value and people
  // can see what to replace. Having no url, it is drawn without an image.
  if (isNotFound(error)) return { id, name: copy('Deleted image'), url: '' }
  // While the data is loading, or after another error, these are undefined: the entry is then
  // called 'Image' and has no picture. Once loaded, the thumbnail is preferred to the full image,
  // and the name is that of the first link.
  const { thumbnail_url: thumbnail, canonical_url: url, links = [] } = data ?? {}
  return { id, name: links[0]?.entity_name || copy('Image'), url: thumbnail || url || '' }
}
