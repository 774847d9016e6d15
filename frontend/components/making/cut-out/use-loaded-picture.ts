/*
 * Loads an image element from an address, turns it into an ImageBitmap and hands that to the
 * component, or a message if either step fails. The effect owns the bitmap: its cleanup closes it
 * when the address changes or the component goes.
 */
import { useEffect, useState } from 'react'
import { text } from '@/frontend/lib/language/text'
import { loadImageElement } from '@/frontend/lib/media/canvas'

/** Holds a picture's pixels for as long as its editor is open. The editor begins afresh with another picture. */
export function useLoadedPicture(address: string): { picture?: ImageBitmap; loadingError: string } {
  const [picture, setPicture] = useState<ImageBitmap>()
  const [loadingError, setLoadingError] = useState('')
  useEffect(() => {
    // Cleanup can run while the load is still waiting. The bitmap that arrives afterwards is then
    // closed at once and isn't put into state.
    let isCurrent = true
    let loaded: ImageBitmap | undefined
    const load = async () => {
      loaded = await createImageBitmap(await loadImageElement(address))
      if (isCurrent) setPicture(loaded)
      else loaded.close()
    }
    load().catch((failure: unknown) => {
      console.warn('Could not load the source image:', failure)
      if (isCurrent) setLoadingError(text('Could not load the source image.'))
    })
    return () => {
      isCurrent = false
      // Still undefined if the load hasn't finished, in which case load closes the bitmap itself.
      loaded?.close()
    }
  }, [address])
  return { picture, loadingError }
}
