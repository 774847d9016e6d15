import type { Mark } from '@/frontend/lib/books/pages/layer-marks'

interface MarkPathsProps {
  marks: readonly Mark[]
  /** Lines are as wide on the screen as they are told to be, whatever the size of the drawing. */
  hasScreenLines?: boolean
}

/** What is painted of a layer, for a drawing around it. */
export function MarkPaths({ marks, hasScreenLines = false }: MarkPathsProps) {
  return marks.map(({ path, fill = 'none', stroke, strokeWidth, dashes, isRound, opacity }, index) => (
    <path
      key={index}
      d={path}
      fill={fill}
      stroke={stroke}
      strokeWidth={strokeWidth}
      strokeDasharray={dashes?.join(' ')}
      strokeLinecap={isRound ? 'round' : undefined}
      strokeLinejoin={isRound ? 'round' : undefined}
      opacity={opacity}
      vectorEffect={hasScreenLines ? 'non-scaling-stroke' : undefined}
    />
  ))
}
