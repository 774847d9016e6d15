import type { ReactNode } from 'react'
import { useCutEditRun } from './cut-edit-run'
import { EditorSlider } from './editor-slider'

interface SliderRowProps {
  label: string
  /** The value in words. */
  shown: ReactNode
  value: number
  min: number
  max: number
  step: number
  disabled?: boolean
  onChange: (value: number) => void
}

/** A slider below its name and its value. Its whole way is one undo step. */
export function SliderRow({ label, shown, onChange, ...slider }: SliderRowProps) {
  const run = useCutEditRun()
  return (
    <label className="block text-ui-12" title={label}>
      <span className="mb-2 flex justify-between gap-2">
        <span className="truncate">{label}</span>
        <span className="text-ink-2 tabular-nums">{shown}</span>
      </span>
      <EditorSlider
        {...slider}
        {...run.begins}
        aria-label={label}
        className="block"
        onChange={({ target }) => run.edit(() => onChange(target.valueAsNumber))}
      />
    </label>
  )
}
