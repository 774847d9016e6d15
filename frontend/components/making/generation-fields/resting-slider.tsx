import { type ComponentProps, useEffect, useRef, useState } from 'react'
import { GenerationSlider } from '@/frontend/components/ui/generation-slider'

type SliderProps = ComponentProps<typeof GenerationSlider>

/** A slider of very many steps: it follows the hand at once, and tells its owner where that rests. */
export function RestingSlider({ value, onChange, ...slider }: SliderProps) {
  const [moved, setMoved] = useState<number>()
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])

  const tell = (next: number) => {
    clearTimeout(timer.current)
    setMoved(undefined)
    onChange(next)
  }
  const letGo = () => moved !== undefined && tell(moved)
  return (
    <GenerationSlider
      {...slider}
      value={moved ?? value}
      onChange={(next) => {
        setMoved(next)
        clearTimeout(timer.current)
        timer.current = setTimeout(() => tell(next), 50)
      }}
      onPointerUp={letGo}
    />
  )
}
