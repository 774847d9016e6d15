/*
 * Shows the chat store's picture URLs as a row of thumbnails, each with a button that takes its
 * URL out of the store again. It holds no state of its own, so a removal shows once the store has
 * changed. The URL is both the React key and what a removal goes by, so the list counts on no URL
 * being in it twice.
 */
import { X } from 'lucide-react'
import { Image } from '@/frontend/components/media/tiles/image'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { smallerPictures } from '@/frontend/lib/media/smaller-pictures'
import { useOpenRavoChat, useRavoChat } from './use-ravo-chat'

/** The pictures that go with the next message. */
export function SelectedPictures() {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  const pictures = useRavoChat((state) => state.pictures)
  // Without pictures the list goes entirely, and its padding with it.
  if (pictures.length === 0) return null
  return (
    <ul className="flex flex-wrap gap-2 px-3 pt-3">
      {pictures.map((url, at) => (
        <li key={url} className="group relative size-7">
          <Image
            fill
            src={url}
            sizes="28px"
            srcSet={smallerPictures(url)}
            alt={copy('Selected image {0}', at + 1)}
            className="rounded-[8px] object-cover"
          />
          <button
            type="button"
            title={copy('Remove image')}
            aria-label={copy('Remove image')}
            onClick={() => actions.removePicture(url)}
            className="absolute -top-1.5 -right-1.5 grid size-4 place-items-center rounded-full bg-action text-action-foreground"
          >
            <X aria-hidden className="size-3" />
          </button>
        </li>
      ))}
    </ul>
  )
}
