import { Plus } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ChipListInput, type ChipListProps } from './chip-list-input'

/** Colors by any name: what the browser knows as one is also shown. */
export function ColorPaletteInput(props: ChipListProps) {
  const copy = useStudioCopy()
  return (
    <ChipListInput
      {...props}
      clearsBlanks
      placeholder={props.placeholder ?? copy('Type or pick a color')}
      Mark={Swatch}
      Extra={ExactColor}
    />
  )
}

const isColor = (entry: string) => /^\S+$/.test(entry) && CSS.supports('color', entry)

function Swatch({ entry }: { entry: string }) {
  if (!isColor(entry)) return null
  return (
    <span
      aria-hidden
      className="mr-1.5 size-3.5 shrink-0 rounded-full inset-ring inset-ring-ink/20"
      style={{ backgroundColor: entry }}
    />
  )
}

function ExactColor({ onAdd }: { onAdd: (color: string) => void }) {
  const label = useStudioCopy()('Pick an exact color')
  return (
    <span className="relative grid size-6 shrink-0 place-items-center rounded-full bg-ink/8 text-ink-2 hover:bg-ink/14 hover:text-ink">
      <Plus aria-hidden className="size-3.5" />
      <input
        type="color"
        title={label}
        aria-label={label}
        defaultValue="#7f7f7f"
        // React's own event comes with every move of the hand, and each color on the way would join the list.
        ref={(input) => {
          const pick = () => input && onAdd(input.value)
          input?.addEventListener('change', pick)
          return () => input?.removeEventListener('change', pick)
        }}
        className="absolute inset-0 size-full cursor-pointer rounded-full opacity-0"
      />
    </span>
  )
}
