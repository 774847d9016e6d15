import {
  animate,
  useDragControls,
  useMotionTemplate,
  useMotionValue,
  useTransform,
  type PanInfo,
} from 'motion/react'
import { type PointerEvent, useRef } from 'react'

const closingTravel = 140
const closingSpeed = 700

/** Whether a sheet that is let go closes. Both figures are the pointer's own: the panel moves far less. */
export function dragCloses({ offset, velocity }: Pick<PanInfo, 'offset' | 'velocity'>) {
  return offset.y > closingTravel || velocity.y > closingSpeed
}

/** The round corners of a sheet at rest, and as far as it may swing beyond. */
const uncovered = '48px'

/** Blur and darkness leave the backdrop as the pointer pulls the sheet down. */
const backdropClearsAt = 360

export const sheetMotion = {
  initial: { y: '100%' },
  animate: { y: 0 },
  exit: { y: '100%' },
  transition: { type: 'spring', stiffness: 300, damping: 25 },
} as const

export const sheetDrag = {
  drag: 'y',
  dragListener: false,
  dragConstraints: { top: 0, bottom: 0 },
  dragElastic: { top: 0, bottom: 0.28 },
} as const

export function useSheetDragToDismiss(onClose: () => void, enabled: boolean) {
  const dragControls = useDragControls()
  const wasPulled = useRef(false)
  const travel = useMotionValue(0)
  const hasArrived = useMotionValue(false)
  const blur = useTransform(travel, [0, backdropClearsAt], [40, 0])
  const darkness = useTransform(travel, [0, backdropClearsAt], [0.55, 0])

  // Below the sheet, the blur would be worked out anew with every frame of a film that plays in it.
  const bottom = useTransform(() =>
    hasArrived.get() && travel.get() === 0 ? `calc(100% - ${uncovered})` : '0%',
  )

  return {
    dragControls,
    onAnimationStart: () => hasArrived.set(false),
    onAnimationComplete: () => hasArrived.set(true),
    onHandlePointerDown: (event: PointerEvent) => {
      if (enabled) dragControls.start(event)
    },
    onHandleClick: () => {
      // Where the sheet is put back to its place, the browser takes the pull for a press.
      if (!wasPulled.current) onClose()
    },
    onDrag: (_event: unknown, { offset }: PanInfo) => {
      wasPulled.current = true
      if (enabled) travel.set(Math.max(0, offset.y))
    },
    onDragEnd: (_event: unknown, info: PanInfo) => {
      // The press that it ends as comes first.
      setTimeout(() => (wasPulled.current = false))
      if (!enabled) return
      if (dragCloses(info)) onClose()
      else animate(travel, 0, { type: 'spring', stiffness: 420, damping: 38 })
    },
    backdropStyle: {
      bottom,
      backdropFilter: useMotionTemplate`blur(${blur}px)`,
      backgroundColor: useMotionTemplate`rgb(0 0 0 / ${darkness})`,
    },
  }
}
