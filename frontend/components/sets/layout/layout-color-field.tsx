import { useState } from 'react'
import { useEditRunKey } from '@/frontend/components/ui/edit-run-key'
import { Input } from '@/frontend/components/ui/input'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { isColor } from '@/frontend/lib/sets/building/layout-document'

interface LayoutColorFieldProps {
  color: string
  disabled: boolean
  /** Changes with the same key are one step. */
  onChange: (color: string, key?: string) => void
}

/** A colour, picked or written. */
export function LayoutColorField({ color, disabled, onChange }: LayoutColorFieldProps) {
  const copy = useStudioCopy()
  const run = useEditRunKey()
  /** What is no colour yet, and the one over which it was written: Undo brings that back into the field. */
  const [typed, setTyped] = useState<{ text: string; over: string }>()
  return (
    <div className="flex items-center gap-2" {...run.begins}>
      <input
        type="color"
        aria-label={copy('Object color')}
        value={color}
        disabled={disabled}
        onChange={({ target }) => onChange(target.value, run.key())}
        className="size-9 shrink-0 cursor-pointer rounded-control bg-ink/8 p-1 disabled:opacity-50 [&::-webkit-color-swatch]:rounded-[6px] [&::-webkit-color-swatch]:border-hairline [&::-webkit-color-swatch-wrapper]:p-0"
      />
      <Input
        aria-label={copy('Object color hex')}
        value={typed?.over === color ? typed.text : color}
        maxLength={7}
        spellCheck={false}
        disabled={disabled}
        onChange={({ target: { value } }) => {
          setTyped({ text: value, over: color })
          if (isColor(value)) onChange(value, run.key())
        }}
        onBlur={() => setTyped(undefined)}
        className="h-9 min-w-0 flex-1 font-mono"
      />
    </div>
  )
}
