import { useEffect, useRef, useState } from 'react'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { type ExposureDesk, openExposureDesk } from '@/frontend/lib/films/frame-exposure/exposure-desk'
import { newestOnly } from '@/frontend/lib/films/frame-exposure/newest-only'
import { text } from '@/frontend/lib/language/text'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'

interface OpenedFrame {
  /** Once the frame lies on it. */
  desk?: ExposureDesk
  width?: number
  height?: number
  /** Why there is none. */
  failure?: string
}

const couldNotOpen = text('Could not open this Frame.')

/** Opens a frame to change its light. */
export function useExposureDesk(url: string): OpenedFrame {
  const [opened, setOpened] = useState<OpenedFrame>({})
  useEffect(() => {
    const desk = openExposureDesk()
    let isClosed = false
    const tell = (next: OpenedFrame) => isClosed || setOpened(next)
    desk.open(normalizeMediaUrl(url)).then(
      (size) => tell({ desk, ...size }),
      (error: unknown) => tell({ failure: humanizeError(error, couldNotOpen) }),
    )
    return () => {
      isClosed = true
      desk.close()
    }
  }, [url])
  return opened
}

interface Preview {
  url: string
  /** The exposure that it shows. */
  stops: number
}

/** The frame as it looks with so many stops more light. While the number moves, it follows as fast as it can. */
export function useExposurePreview(desk: ExposureDesk | undefined, stops: number) {
  const [preview, setPreview] = useState<Preview>()
  const [failure, setFailure] = useState<string>()
  const draw = useRef<(stops: number) => void>(undefined)

  useEffect(() => {
    if (!desk) return undefined
    let isClosed = false
    let shown = ''
    draw.current = newestOnly(async (next: number) => {
      try {
        const picture = await desk.preview(next)
        if (isClosed) return
        URL.revokeObjectURL(shown)
        shown = URL.createObjectURL(picture)
        setPreview({ url: shown, stops: next })
      } catch (error) {
        if (!isClosed) setFailure(humanizeError(error, couldNotOpen))
      }
    })
    return () => {
      isClosed = true
      URL.revokeObjectURL(shown)
    }
  }, [desk])
  useEffect(() => {
    if (desk) draw.current?.(stops)
  }, [desk, stops])
  return { preview, failure }
}
