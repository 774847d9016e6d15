/*
 * Shows a picture with a crop frame over it and turns pointer drags into new frames. The image
 * stays invisible behind a spinner until it loads and hands its natural size to crop.begin; the
 * frame and its handles appear once crop has a picture. The frame is drawn twice: a clipped layer
 * casts a huge shadow that darkens what lies outside it, and an unclipped one takes the pointer,
 * so that handles can reach over the picture's edge. The frame itself is held by crop, and a drag
 * computes the next one for setFrame.
 */
import { type PointerEvent, type Ref, useRef } from 'react'
import { followDrag } from '@/frontend/components/ui/follow-drag'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { type CropHandle, moveFrame, resizeFrame } from '@/frontend/lib/media/crop-frame'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'
import type { CropState } from './use-crop-frame'

/**
 * The classes put a handle's top left on a corner of the frame, and the shared -translate-1/2 then
 * centres it there. Corners that face each other diagonally share a cursor.
 */
const handles: [CropHandle, string][] = [
  ['tl', 'top-0 left-0 cursor-nwse-resize'],
  ['tr', 'top-0 left-full cursor-nesw-resize'],
  ['bl', 'top-full left-0 cursor-nesw-resize'],
  ['br', 'top-full left-full cursor-nwse-resize'],
]

interface CropStageProps {
  imageUrl: string
  crop: CropState
  pictureRef: Ref<HTMLImageElement>
  /**
   * Owned by the parent, which learns of a failed load through onFail. While true, a message
   * replaces the stage, image included.
   */
  hasFailed: boolean
  onFail: () => void
}

/** The whole picture, with the frame that can be moved over it and pulled at its corners. */
export function CropStage({ imageUrl, crop, pictureRef, hasFailed, onFail }: CropStageProps) {
  const copy = useStudioCopy()
  const stage = useRef<HTMLDivElement>(null)
  const { picture, frame, shape, setFrame } = crop
  const address = toProxyMediaUrl(imageUrl)
  // The stage takes the picture's shape, so that percentages of one are percentages of the other;
  // 1.5 holds the place until the size is known. A 1600 by 900 picture has ratio 1.78: in a
  // container of 1000 by 450 the width is min(1000, 450 * 1.78), about 800, and the height 450.
  const ratio = picture ? picture.width / picture.height : 1.5

  // The pull callback keeps the frame from the render in which the press happened, although
  // setFrame causes new renders during the drag. Movement is therefore added to that starting
  // frame and has to be counted from the press, not from the last step.
  const drag = (pull: (moved: { x: number; y: number }) => void) => (press: PointerEvent<HTMLElement>) =>
    followDrag(press, stage.current, pull)
  return (
    <div className="grid min-h-0 flex-1 place-items-center overflow-hidden rounded-surface bg-ink/5 p-4">
      <div className="grid size-full place-items-center [container-type:size]" data-no-sheet-drag="">
        {hasFailed ? (
          <p role="alert" className="text-ui-13 text-fault">
            {copy('Failed to load image')}
          </p>
        ) : (
          <div
            ref={stage}
            style={{ width: `min(100cqw, 100cqh * ${ratio})`, aspectRatio: ratio }}
            className="relative grid touch-none place-items-center select-none"
          >
            {!picture && <Spinner />}
            <img
              ref={pictureRef}
              src={address}
              alt=""
              // Pixels of foreign files can be read only when they were asked for like this.
              crossOrigin={/^https?:/.test(address) ? 'anonymous' : undefined}
              draggable={false}
              onLoad={({ currentTarget: { naturalWidth: width, naturalHeight: height } }) =>
                crop.begin({ width, height })
              }
              onError={onFail}
              className={cn(
                'media-transparency-grid absolute inset-0 size-full rounded-[4px]',
                !picture && 'opacity-0',
              )}
            />
            {picture && (
              <div className="absolute inset-0 overflow-hidden rounded-[4px]">
                <div style={frameStyle(frame)} className="absolute shadow-[0_0_0_9999px_rgb(0_0_0/45%)]" />
              </div>
            )}
            {picture && (
              <div
                data-testid="crop-frame"
                style={frameStyle(frame)}
                onPointerDown={drag(({ x, y }) => setFrame(moveFrame(frame, frame.x + x, frame.y + y)))}
                className="absolute cursor-grab outline-2 outline-white active:cursor-grabbing"
              >
                <span className="pointer-events-none absolute inset-x-0 inset-y-1/3 border-y border-white/45" />
                <span className="pointer-events-none absolute inset-x-1/3 inset-y-0 border-x border-white/45" />
                {handles.map(([handle, place]) => (
                  <span
                    key={handle}
                    data-testid={`crop-${handle}`}
                    onPointerDown={drag((moved) => setFrame(resizeFrame(frame, handle, moved, shape)))}
                    className={cn('absolute grid size-7 -translate-1/2 place-items-center', place)}
                  >
                    <span className="size-3 rounded-[3px] bg-white shadow-raised" />
                  </span>
                ))}
              </div>
            )}
          </div>
        )}
      </div>
    </div>
  )
}

/**
 * A frame is kept in percent of the picture, so it stays right when the stage changes size: x 25
 * and width 50 cover 200 to 600 px of an 800 px stage.
 */
const frameStyle = ({ x, y, width, height }: CropState['frame']) => ({
  left: `${x}%`,
  top: `${y}%`,
  width: `${width}%`,
  height: `${height}%`,
})
