/*
 * Draws one picture in the middle of a viewer, under a transform that carries its zoom and offset,
 * with a marker at the focal point. The outer element takes the pointer events and hands itself to
 * the zoom object, while the inner one wears the resulting view. The picture's own state is keyed
 * by its address, so another address starts over with nothing loaded and no failure. Its load
 * event then settles the rest: the measured size replaces the one known beforehand, and the
 * neighbouring pictures may be fetched.
 */
import { type CSSProperties, type MouseEvent, useState } from 'react'
import { Image } from '@/frontend/components/media/tiles/image'
import { useTransparentPngCheck } from '@/frontend/components/media/tiles/use-transparent-png-check'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { isPngSource, pixelArtDisplaySize } from '@/frontend/lib/media/picture-pixels'
import { smallPicture } from '@/frontend/lib/media/smaller-pictures'
import { cn } from '@/frontend/lib/styling/cn'
import type { FocalPointChoice } from './use-focal-point'
import type { usePictureZoom } from './use-picture-zoom'

interface PictureSize {
  width: number
  height: number
}

interface PictureStageProps {
  imageUrl: string
  title?: string
  /** As far as the asset tells it before the picture has loaded. */
  knownSize?: PictureSize
  zoom: ReturnType<typeof usePictureZoom>
  focal: FocalPointChoice
  /** Those to the left and right are fetched once this one is there. */
  neighbours: readonly string[]
}

/** Where the picture lies, is zoomed and moved. */
export function PictureStage({ zoom, focal, ...picture }: PictureStageProps) {
  const { view, isMoving } = zoom
  return (
    <div
      ref={zoom.setStage}
      {...zoom.stageEvents}
      className={cn(
        'absolute inset-0 touch-none px-8 pt-20 select-none',
        focal.isChoosing ? 'cursor-crosshair pb-8' : 'pb-20',
        !focal.isChoosing && view.zoom > 1 && (isMoving ? 'cursor-grabbing' : 'cursor-grab'),
      )}
    >
      <div
        style={{ transform: `translate(${view.x}px, ${view.y}px) scale(${view.zoom})` }}
        className={cn(
          'grid size-full place-items-center [container-type:size]',
          !isMoving && 'transition-transform duration-120 motion-reduce:transition-none',
        )}
      >
        <ShownPicture key={picture.imageUrl} focal={focal} {...picture} />
      </div>
    </div>
  )
}

function ShownPicture({ imageUrl, title, knownSize, focal, neighbours }: Omit<PictureStageProps, 'zoom'>) {
  const copy = useStudioCopy()
  const [loaded, setLoaded] = useState<PictureSize>()
  const [hasFailed, setFailed] = useState(false)
  const { isTransparentPng, onImageLoad } = useTransparentPngCheck(imageUrl)
  const address = toProxyMediaUrl(imageUrl) || imageUrl
  // The measured size wins once it is there. Until then the known one already gives the box its
  // shape, so nothing shifts on loading if the two agree.
  const size = loaded ?? knownSize
  // Falsy without a size or for anything but a PNG, and then fittingBox shapes the box. Otherwise
  // the result is itself the style of the box, and the picture is drawn with hard pixel edges.
  const enlarged = size && isPngSource(imageUrl) && pixelArtDisplaySize(size.width, size.height, 256, 10)

  // Stands after the hooks, since React needs the same ones to run in every render. Nothing here
  // takes the failure back: only a new mount tries again.
  if (hasFailed) {
    return (
      <div role="alert" data-testid="image-preview-failed" className="text-center">
        <p className="text-ui-15 font-medium">{copy('This picture couldn’t be loaded.')}</p>
        <p className="mt-1 text-ui-13 text-ink-2">{copy('The file may have been moved or removed.')}</p>
      </div>
    )
  }
  // The rectangle is measured on screen with the zoom already in it, so the share holds at any
  // zoom: 150 px into a box 600 px wide gives x = 25, and so does 300 px into the same box at
  // twice the size.
  const choosePoint = ({ currentTarget, clientX, clientY }: MouseEvent) => {
    const box = currentTarget.getBoundingClientRect()
    focal.choose({ x: percent(clientX - box.left, box.width), y: percent(clientY - box.top, box.height) })
  }
  return (
    <div
      className="relative max-h-full max-w-full"
      style={enlarged || fittingBox(size)}
      onClick={focal.isChoosing ? choosePoint : undefined}
    >
      <Image
        src={address}
        alt={title ? copy('{0} preview', title) : copy('Image preview')}
        priority
        draggable={false}
        onLoad={(event) => {
          // The natural size is that of the file, whatever room the picture takes on screen.
          // Storing it also removes the small copy behind the picture.
          const { naturalWidth: width, naturalHeight: height } = event.currentTarget
          setLoaded({ width, height })
          onImageLoad(event)
        }}
        onError={() => setFailed(true)}
        style={{
          imageRendering: enlarged ? 'pixelated' : undefined,
          // The list has this copy already.
          backgroundImage: loaded || !knownSize ? undefined : `url("${smallPicture(address)}")`,
        }}
        className={cn(
          'size-full max-h-[inherit] bg-size-[100%_100%] object-contain',
          isTransparentPng && 'media-transparency-grid drop-shadow-2xl',
        )}
      />
      {focal.point && (
        <span
          aria-hidden
          style={{ left: `${focal.point.x}%`, top: `${focal.point.y}%` }}
          className="pointer-events-none absolute grid size-7 -translate-1/2 place-items-center rounded-full border-2 border-white shadow-floating"
        >
          <span className="size-1.5 rounded-full bg-white" />
        </span>
      )}
      {loaded && neighbours.map((url) => <img key={url} src={toProxyMediaUrl(url)} alt="" hidden />)}
    </div>
  )
}

/**
 * Keeps a point on the picture: -3 of 600 gives 0, and 620 of 600 gives 100.
 */
const percent = (part: number, whole: number) => Math.min(100, Math.max(0, (part / whole) * 100))

/** As large as the picture is, and never larger than the stage, in the picture's own shape. */
function fittingBox(size: PictureSize | undefined): CSSProperties | undefined {
  // A width or height of 0 counts as unknown, as it gives no usable ratio. The box is then held
  // only by its maximum width and height.
  if (!size?.width || !size.height) return undefined
  const ratio = size.width / size.height
  // The units cqw and cqh refer to the container in PictureStage, which is the stage within its
  // padding. A picture of 1600 by 800 has the ratio 2; in a container of 1000 by 400 the width is
  // the least of 1000, 1600 and 800 px, so 800, and the ratio makes the height 400.
  return { width: `min(100cqw, ${size.width}px, ${100 * ratio}cqh)`, aspectRatio: ratio }
}
