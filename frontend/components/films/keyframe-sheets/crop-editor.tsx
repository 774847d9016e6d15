/*
 * Draws the crop boxes over a sheet's image and lets the user select, move and resize them by
 * pointer or arrow keys. Positions and sizes are fractions of the sheet, so the boxes fit at
 * whatever size the image is displayed. The crops belong to the parent: each change goes out as a
 * whole new list and comes back through the props. Once the image has loaded, its pixel size fixes
 * the proportions for resizing and is passed on to the parent.
 */
import { type KeyboardEvent, type PointerEvent, useRef, useState } from 'react'
import { followArrowKeys } from '@/frontend/components/ui/follow-arrow-keys'
import { followDrag } from '@/frontend/components/ui/follow-drag'
import type { KeyframeSheetVersion } from '@/frontend/lib/films/keyframe-sheets/keyframe-sheet'
import { moveCrop, resizeCrop, type SheetCrop } from '@/frontend/lib/films/keyframe-sheets/sheet-crops'
import { formatRatio } from '@/frontend/lib/films/keyframe-sheets/sheet-options'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PixelSize } from '@/frontend/lib/making/models/image-sizes'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'

interface KeyframeCropEditorProps {
  version: KeyframeSheetVersion
  crops: readonly SheetCrop[]
  selectedId?: string
  isLocked: boolean
  onChange: (crops: SheetCrop[]) => void
  onSelect: (id: string) => void
  onSize: (size: PixelSize) => void
}

/**
 * Turns a fraction of the sheet into CSS: 0.25 becomes "25%".
 */
const percent = (part: number) => `${part * 100}%`

/** The sheet with a box around each frame, to be moved and drawn to the right size. */
export function KeyframeCropEditor(props: KeyframeCropEditorProps) {
  const { version, crops, selectedId, isLocked, onChange, onSelect, onSize } = props
  const copy = useStudioCopy()
  // Wraps the image tightly, so distances measured against it are distances on the sheet.
  const area = useRef<HTMLDivElement>(null)
  const [aspect, setAspect] = useState(1)
  // Swaps in the one crop with the same id and keeps the order, on which the numbers in the boxes
  // depend.
  const replace = (next: SheetCrop) => onChange(crops.map((crop) => (crop.id === next.id ? next : crop)))

  // The crop stays the one from the moment of pressing, so x and y have to be the whole way since
  // then, in percent of the area: an x of 10 moves the box by 0.1 of the sheet's width. Selecting
  // still works when locked; only the change is held back.
  const drag = (event: PointerEvent<HTMLButtonElement>, crop: SheetCrop) => {
    onSelect(crop.id)
    if (isLocked) return
    // The press may land on a child of the button. Only the corner handle resizes; a press on the
    // number moves the box like one on the button itself.
    const isHandle =
      event.target !== event.currentTarget && (event.target as Element).matches('[data-handle]')
    // Some browsers don't focus a button on press, and without focus the arrow keys would not
    // reach this box after a drag.
    event.currentTarget.focus()
    followDrag(event, area.current, ({ x, y }) =>
      replace(isHandle ? resizeCrop(crop, crop.w + x / 100, aspect) : moveCrop(crop, x / 100, y / 100)),
    )
  }
  const nudge = (event: KeyboardEvent, crop: SheetCrop) => {
    // Finer than dragging: a step of 1 moves the box by 0.001, a tenth of a percent of the sheet.
    if (!isLocked) followArrowKeys(event, ({ x, y }) => replace(moveCrop(crop, x / 1000, y / 1000)))
  }
  return (
    <div className="grid min-w-0 place-items-center rounded-surface bg-ink/5 p-3">
      <div ref={area} className={cn('relative', !isLocked && 'touch-none')}>
        <img
          src={toProxyMediaUrl(version.url ?? '')}
          alt={copy('Generated keyframe sheet with adjustable crop boundaries')}
          draggable={false}
          className="block max-h-[62vh] max-w-full"
          onLoad={({ currentTarget: { naturalWidth: width, naturalHeight: height } }) => {
            // The ratio of width to height that a box needs in sheet fractions, not in pixels. For
            // 16:9 frames on a 2000 × 1000 image it is 1.778 × 1000 / 2000 = 0.889, so a box 0.4
            // wide is 0.45 high, which is 800 × 450 pixels. An unknown format counts as square.
            setAspect(((formatRatio(version.sheet.format) ?? 1) * height) / width)
            // The image's own pixels, not its displayed size, so that crops can be reckoned in
            // real pixels.
            onSize({ width, height })
          }}
        />
        {crops.map((crop, index) => {
          // The selected box lies above its neighbours, so its handle stays within reach where
          // boxes touch or overlap.
          const isSelected = crop.id === selectedId
          return (
            <button
              key={crop.id}
              type="button"
              aria-label={copy('Select crop {0}', index + 1)}
              aria-pressed={isSelected}
              onPointerDown={(event) => drag(event, crop)}
              onClick={() => onSelect(crop.id)}
              onKeyDown={(event) => nudge(event, crop)}
              style={{
                left: percent(crop.x),
                top: percent(crop.y),
                width: percent(crop.w),
                height: percent(crop.h),
              }}
              className={cn(
                'absolute rounded-[2px] border border-white/60 shadow-[0_0_0_1px_rgb(0_0_0/35%)]',
                isSelected && 'z-10 border-2 border-white shadow-[0_0_0_2px_rgb(0_0_0/60%)]',
                !isLocked && 'cursor-move',
              )}
            >
              <span className="absolute top-1 left-1 grid h-5 min-w-5 place-items-center rounded-[5px] bg-glass px-1 text-ui-11 font-medium text-white tabular-nums">
                {index + 1}
              </span>
              {isSelected && !isLocked && (
                <span
                  data-handle
                  className="absolute -right-2 -bottom-2 size-4 cursor-nwse-resize rounded-full border-2 border-white bg-black"
                />
              )}
            </button>
          )
        })}
      </div>
    </div>
  )
}
