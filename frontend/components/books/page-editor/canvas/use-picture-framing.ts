import { type RefObject, useEffect, useRef } from 'react'
import { usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { type Frame, isFrame } from '@/frontend/lib/books/pages/frame-outline'
import { getImageZoom, pictureAddress, pictureFit } from '@/frontend/lib/books/pages/picture-frame'
import type { PageLayer } from '@/frontend/lib/records/page'
import { clamp } from '@/frontend/lib/values/clamp'

/** How long the wheel rests before it begins another step. */
const wheelRest = 180

/** In a locked frame, the pointer and the wheel move and zoom the picture. */
export function usePictureFraming(frame: RefObject<HTMLElement | null>) {
  const { handleLayerPatch, endStep } = usePageEditorActions()
  const wheel = useRef<{ layerId: string; zoom: number; timer: ReturnType<typeof setTimeout> }>(undefined)

  const rest = () => {
    if (!wheel.current) return
    clearTimeout(wheel.current.timer)
    wheel.current = undefined
    endStep()
  }
  const restAtLast = useRef(rest)
  useEffect(() => restAtLast.current, [])

  /** The size of the layer's picture, if it can be moved. As long as it is unknown, that of its frame will do. */
  const framedPicture = (layer: PageLayer) => {
    if (!hasFreePicture(layer)) return undefined
    const address = pictureAddress(layer.settings)
    const pictures = [...(frame.current?.querySelectorAll('img') ?? [])]
    const picture = pictures.find((image) => image.getAttribute('src') === address)
    return {
      naturalWidth: picture?.naturalWidth || layer.width,
      naturalHeight: picture?.naturalHeight || layer.height,
    }
  }

  const zoomPicture = (layer: PageLayer, deltaY: number): boolean => {
    if (!hasFreePicture(layer)) return false
    if (wheel.current?.layerId !== layer.id) rest()
    // Turned gently, each step is too small to be seen alone.
    const before = wheel.current?.zoom ?? getImageZoom(layer.settings)
    const zoom = clamp(before * Math.exp(-0.0015 * deltaY), 1, 4)
    clearTimeout(wheel.current?.timer)
    wheel.current = { layerId: layer.id, zoom, timer: setTimeout(rest, wheelRest) }
    const imageZoom = Math.round(zoom * 100) / 100
    if (imageZoom !== getImageZoom(layer.settings)) {
      const settings = { ...layer.settings, imageZoom }
      handleLayerPatch(layer.id, { settings }, { key: `zoom of the picture in ${layer.id}` })
    }
    return true
  }

  return { framedPicture, zoomPicture }
}

export const hasFreePicture = (layer: PageLayer): layer is Frame =>
  layer.locked &&
  isFrame(layer) &&
  pictureAddress(layer.settings) !== '' &&
  pictureFit(layer.settings) !== 'stretch'
