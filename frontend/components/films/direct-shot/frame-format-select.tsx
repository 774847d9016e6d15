/*
 * Lets the user choose the format of a Frame, or leave it to the model, from a list built once out
 * of the shared aspect labels. The value and its changes belong to the caller.
 */
import { useId } from 'react'
import { OptionalSelect } from '@/frontend/components/ui/optional-select'
import { frameSizeAspectLabels } from '@/frontend/lib/films/takes/generation-choices'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

/**
 * The keys become the values handed to onChange, and the labels are what is shown.
 */
const formats = Object.entries(frameSizeAspectLabels).map(([value, label]) => ({ value, label }))

interface FrameFormatSelectProps {
  /** Empty while the model decides. */
  value: string
  onChange: (value: string) => void
}

export function FrameFormatSelect({ value, onChange }: FrameFormatSelectProps) {
  const copy = useStudioCopy()
  // Ties the label to the select, also when several of these are on the page.
  const id = useId()
  return (
    <div className="flex items-center gap-2 text-ui-12 [&_button]:h-7.5 [&_button]:w-auto [&_button]:rounded-full [&_button]:text-ui-13">
      <label htmlFor={id} className="text-ink-2 max-md:sr-only">
        {copy('Frame format')}
      </label>
      <OptionalSelect
        id={id}
        value={value}
        onValueChange={onChange}
        options={formats}
        unsetLabel={text('Model default')}
      />
    </div>
  )
}
