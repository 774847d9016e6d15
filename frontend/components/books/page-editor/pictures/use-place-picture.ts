import { toast } from '@/frontend/components/ui/toast'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { placePicture } from '@/frontend/lib/books/page-editor/place-picture'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Puts a new picture into its layer, which takes its time. Where that is impossible by now, it says where the picture is. */
export function usePlacePicture(address: PagesAddress) {
  const copy = useStudioCopy()
  return async (...[layerId, imageUrl, origin]: [string, string, Readonly<Record<string, unknown>>?]) => {
    try {
      if (await placePicture(address, layerId, imageUrl, origin)) return true
      toast(copy('The place of this picture is gone. You find the picture among the media of the book.'))
    } catch (failure) {
      console.error('Failed to attach image:', failure)
      toast.error(copy('This picture couldn’t be put on its page. You find it among the media of the book.'))
    }
    return false
  }
}
