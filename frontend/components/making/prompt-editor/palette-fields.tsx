/*
 * Edits a short list of reference colors inside a fold. Replacing, removing and adding each build
 * a new array, so the `colors` passed in is never altered.
 */
import { Plus } from 'lucide-react'
import { ColorRows } from '@/frontend/components/making/prompt-fields/color-rows'
import { Fold } from '@/frontend/components/making/prompt-fields/fold'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/**
 * Hides the add button once reached; a longer list that comes in is still shown whole. The visible
 * sentence names the same figure in words, so change both together.
 */
const mostColors = 5

export function PaletteFields({
  colors = [],
  onChange,
}: {
  colors?: readonly string[]
  onChange: (colors: string[]) => void
}) {
  const copy = useStudioCopy()
  // One color reads "1 color" and three read "3 colors". For an empty palette the count is left
  // out of the summary, which then shows the title alone.
  const count = copy(colors.length === 1 ? '1 color' : '{0} colors', colors.length)
  return (
    <Fold summary={[copy('Color palette'), ...(colors.length > 0 ? [count] : [])].join(' · ')}>
      <p className="text-ui-12 text-ink-2">{copy('Reference colors. Up to 5 swatches.')}</p>
      <ColorRows
        colors={colors}
        onChange={(index, color) => onChange(colors.toSpliced(index, 1, color))}
        onRemove={(index) => onChange(colors.toSpliced(index, 1))}
      />
      {colors.length < mostColors && (
        <StudioButton size="sm" className="self-start" onClick={() => onChange([...colors, '#ffffff'])}>
          <Plus aria-hidden />
          {copy('Add color')}
        </StudioButton>
      )}
    </Fold>
  )
}
