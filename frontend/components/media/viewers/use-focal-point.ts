import { useStateOf } from '@/frontend/components/ui/use-state-of'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'

interface FocalPointOptions {
  imageUrl: string
  isProfileImage: boolean
  currentFocalPoint?: FocalPoint | null
  onFocalPointChange?: (point: FocalPoint) => void
}

/** Lets a person choose around which point a profile picture is cropped. */
export function useFocalPoint({
  imageUrl,
  isProfileImage,
  currentFocalPoint,
  onFocalPointChange,
}: FocalPointOptions) {
  const [{ isChoosing, chosen }, change] = useStateOf<{ isChoosing: boolean; chosen?: FocalPoint }>(
    imageUrl,
    { isChoosing: false },
  )
  const point = chosen ?? currentFocalPoint ?? undefined
  return {
    canChoose: isProfileImage && onFocalPointChange !== undefined,
    isChoosing,
    point: isProfileImage ? point : undefined,
    /** From the last choice on: it may not have been stored. */
    begin: () => change((last) => ({ ...last, isChoosing: true })),
    choose: (next: FocalPoint) => change(() => ({ isChoosing: true, chosen: next })),
    cancel: () => change(() => ({ isChoosing: false })),
    save: () => {
      if (point) onFocalPointChange?.(point)
      // The chosen point stands until the changed record has come.
      change(() => ({ isChoosing: false, chosen: point }))
    },
  }
}

export type FocalPointChoice = ReturnType<typeof useFocalPoint>
