import { X } from 'lucide-react'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { Input } from '@/frontend/components/ui/input'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** The only form that a browser's color field takes. */
const hexColor = /^#[\da-f]{6}$/i

export interface ColorRowsProps {
  colors: readonly string[]
  onChange: (index: number, color: string) => void
  onRemove: (index: number) => void
  /** What to say below a color's row, if anything. */
  note?: (color: string) => string | false
}

/** A palette that takes any word: whoever writes "rust" instead of a code keeps it. */
export function ColorRows({ colors, onChange, onRemove, note }: ColorRowsProps) {
  const copy = useStudioCopy()
  return colors.map((color, index) => (
    // Rows have nothing but their place to be known by, and their fields hold no state of their own.
    // oxlint-disable-next-line react/no-array-index-key
    <div key={index} className="flex flex-col gap-1">
      <div className="flex items-center gap-2">
        <input
          type="color"
          aria-label={copy('Palette color {0}', index + 1)}
          value={hexColor.test(color) ? color : '#ffffff'}
          onChange={(event) => onChange(index, event.target.value)}
          className="size-8 shrink-0 cursor-pointer overflow-hidden rounded-full border border-hairline bg-transparent [&::-webkit-color-swatch]:border-0 [&::-webkit-color-swatch-wrapper]:p-0"
        />
        <Input
          aria-label={copy('Palette color {0} hex code', index + 1)}
          placeholder="#000000"
          value={color}
          onChange={(event) => onChange(index, event.target.value)}
          className="min-w-0"
        />
        <ActionClusterButton
          title={copy('Remove palette color {0}', index + 1)}
          onClick={() => onRemove(index)}
        >
          <X aria-hidden />
        </ActionClusterButton>
      </div>
      {note?.(color) && <p className="text-ui-11 text-ink-2">{note(color)}</p>}
    </div>
  ))
}
