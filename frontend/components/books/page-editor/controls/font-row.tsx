import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { DISPLAY_FONT_OPTIONS } from '@/frontend/lib/styling/display-font-options'
import { SelectRow } from './select-row'

const fonts = DISPLAY_FONT_OPTIONS.map(({ label, value }) => ({ label, value, fontFamily: value }))

interface FontRowProps {
  value: string
  onChange: (fontFamily: string) => void
}

/** The typeface of a text, each name written in its own. One that isn't offered can be kept. */
export function FontRow({ value, onChange }: FontRowProps) {
  const copy = useStudioCopy()
  const isListed = fonts.some((font) => font.value === value)
  const current = { label: copy('Current font'), value, fontFamily: value }
  return (
    <SelectRow
      label={copy('Font')}
      value={value}
      options={isListed ? fonts : [current, ...fonts]}
      onChange={onChange}
    />
  )
}
