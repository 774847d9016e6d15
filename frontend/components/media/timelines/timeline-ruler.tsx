/*
 * Draws the scale of a timeline: a sticky ruler with labels and short ticks, and a grid of
 * full-height lines behind the clips. Both work out the ticks for the stretch in view from the
 * same zoom and span, turn seconds into pixels, and hand the places to one SVG drawing that is as
 * wide as that stretch and sits at its start.
 */
import { cn } from '@/frontend/lib/styling/cn'
import { formatRulerLabel, type RulerTick, rulerTicks } from '@/frontend/lib/values/timeline-ruler'

interface SpanOfTime {
  /** Pixels a second. */
  zoom: number
  /** What is in view, in pixels. */
  span: { start: number; width: number }
}

const tickHeights = { major: 12, half: 8, minor: 5 }
const lineOpacity = { major: 'opacity-100', half: 'opacity-60', minor: 'opacity-30' }

/**
 * Pixels become seconds here: at zoom 100, a span from 512 with a width of 2048 asks for the ticks
 * from 5.12 to 25.6 seconds.
 */
const ticksIn = ({ zoom, span }: SpanOfTime) =>
  rulerTicks(zoom, span.start / zoom, (span.start + span.width) / zoom)

export function TimelineRuler({ zoom, span }: SpanOfTime) {
  const ticks = ticksIn({ zoom, span })
  return (
    <div
      data-scrubs
      className="sticky top-0 z-10 h-7 touch-none overflow-hidden border-b border-hairline bg-surface-1 text-ui-11 text-ink-2 tabular-nums select-none"
    >
      {ticks.map(
        ({ time, size }) =>
          size === 'major' && (
            <span key={time} className="absolute top-0.5 pl-2" style={{ left: time * zoom }}>
              {formatRulerLabel(time)}
            </span>
          ),
      )}
      <Lines
        span={span}
        places={ticks
          .filter(({ time }) => time > 0)
          .map(({ time, size }) => [time * zoom, tickHeights[size]])}
        className="h-full text-ink-2/60"
      />
    </div>
  )
}

/** The lines behind the clips: one for each tick, and one where a clip of any track begins or ends. */
export function TimelineGrid({ zoom, span, edges }: SpanOfTime & { edges: readonly number[] }) {
  const ticks = ticksIn({ zoom, span })
  // Places without a height make lines that fill the grid. Each size gets a drawing of its own
  // because opacity is set on the whole SVG.
  const placesOf = (wanted: RulerTick['size']) =>
    ticks.filter(({ time, size }) => size === wanted && time > 0).map(({ time }) => [time * zoom])
  return (
    <div className="pointer-events-none absolute inset-x-0 top-7 bottom-0 overflow-hidden">
      {(['major', 'half', 'minor'] as const).map((size) => (
        <Lines
          key={size}
          span={span}
          places={placesOf(size)}
          className={cn('h-full text-hairline', lineOpacity[size])}
        />
      ))}
      <Lines
        span={span}
        places={edges.filter((time) => time > 0).map((time) => [time * zoom])}
        className="h-full text-ink/20"
      />
    </div>
  )
}

/** Upright lines in one drawing, from the bottom up; without a height they are as high as there is room. */
function Lines({
  span: { start, width },
  places,
  className,
}: Pick<SpanOfTime, 'span'> & { places: number[][]; className: string }) {
  // Places outside the span are dropped and the rest count from its start: with a start of 512, a
  // major tick at 612 becomes "M100.5 28V16". The half pixel centres a thin line on one column of
  // pixels.
  const path = places
    .filter(([x = 0]) => x >= start && x <= start + width)
    .map(([x = 0, height]) => `M${Math.round(x - start) + 0.5} 28V${height ? 28 - height : 0}`)
    .join('')
  return (
    <svg
      aria-hidden
      width={width}
      viewBox={`0 0 ${width} 28`}
      preserveAspectRatio="none"
      className={cn('pointer-events-none absolute bottom-0', className)}
      style={{ left: start }}
    >
      <path d={path} stroke="currentColor" vectorEffect="non-scaling-stroke" />
    </svg>
  )
}
