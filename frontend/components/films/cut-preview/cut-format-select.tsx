/*
 * Offers the output formats in a select, each with an icon of its shape, and hands the caller the
 * whole chosen format instead of its id. Formats from outside the usual list come first.
 */
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { cutFormats } from '@/frontend/lib/films/cut-document/cut-formats'
import type { CutFormat } from '@/frontend/lib/films/cut-document/cut-types'
import { CutFormatIcon } from './cut-format-icon'

interface CutFormatSelectProps {
  id?: string
  label: string
  format: CutFormat
  /** Those that aren't among the usual formats, with their names in the list. */
  others?: readonly { format: CutFormat; label: string }[]
  className?: string
  onChange: (format: CutFormat) => void
}

/** A format that this film alone has. */
export const isOwnFormat = ({ id }: CutFormat) => !cutFormats.some((format) => format.id === id)

/** The shape of the whole film. */
export function CutFormatSelect({
  id,
  label,
  format,
  others = [],
  className,
  onChange,
}: CutFormatSelectProps) {
  // An option is known by its format id alone, so ids must differ across both lists. A caller
  // whose current format isn't a usual one has to pass it in others, or no option matches the
  // value.
  const options = [...others, ...cutFormats.map((format) => ({ format, label: format.name }))]
  return (
    <PlainSelect
      id={id}
      aria-label={label}
      title={label}
      className={className}
      value={format.id}
      options={options.map(({ format, label }) => ({
        value: format.id,
        label: (
          <span className="flex items-center gap-1.5 [&_svg]:size-3.5">
            <CutFormatIcon format={format} />
            {label}
          </span>
        ),
      }))}
      onChange={(id) => {
        // Looked up in the same list that was shown. An unknown id changes nothing.
        const chosen = options.find(({ format }) => format.id === id)
        if (chosen) onChange(chosen.format)
      }}
    />
  )
}
