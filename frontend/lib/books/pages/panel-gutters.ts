import type { PageLayer } from '@/frontend/lib/records/page'

export type GutterAxis = 'vertical' | 'horizontal'

/** Two panels that face each other. */
export interface GutterCandidate {
  /** The middle between them. */
  boundaryPos: number
  /** Where both of them are along the gutter. */
  rangeStart: number
  rangeEnd: number
  before: PageLayer
  after: PageLayer
}

/** A gutter that can be pulled as one, between columns (vertical) or rows. */
export interface PanelGutter {
  key: string
  axis: GutterAxis
  /** Its middle: x of a vertical gutter, y of a horizontal one. */
  position: number
  start: number
  length: number
  /** The panels left of it, or above. */
  beforeLayers: PageLayer[]
  afterLayers: PageLayer[]
}

const widestGap = 140
const sameLine = 6

const across = {
  vertical: { start: 'x', size: 'width' },
  horizontal: { start: 'y', size: 'height' },
} as const
const along = { vertical: across.horizontal, horizontal: across.vertical }

export function findPanelGutters(layers: readonly PageLayer[]): PanelGutter[] {
  const panels = layers.filter(
    ({ parentId, type }) => !parentId && (type === 'placeholder' || type === 'image'),
  )
  return (['vertical', 'horizontal'] as const).flatMap((axis) =>
    mergeGutterCandidates(collectGutterCandidates(panels, axis), axis),
  )
}

export function collectGutterCandidates(panels: readonly PageLayer[], axis: GutterAxis): GutterCandidate[] {
  const { start, size } = across[axis]
  const { start: top, size: length } = along[axis]
  return panels.flatMap((before) =>
    panels.flatMap((after) => {
      const end = before[start] + before[size]
      const gap = after[start] - end
      const rangeStart = Math.max(before[top], after[top])
      const rangeEnd = Math.min(before[top] + before[length], after[top] + after[length])
      if (before === after || gap < -1 || gap > widestGap || rangeEnd <= rangeStart) return []
      return [{ boundaryPos: (end + after[start]) / 2, rangeStart, rangeEnd, before, after }]
    }),
  )
}

/** Makes one gutter of those that lie on one line, unless they are far apart along it. */
export function mergeGutterCandidates(
  candidates: readonly GutterCandidate[],
  axis: GutterAxis,
): PanelGutter[] {
  const isOn = (position: number) => (candidate: GutterCandidate) =>
    Math.abs(candidate.boundaryPos - position) <= sameLine
  const positions: number[] = []
  for (const candidate of candidates) {
    if (!positions.some((position) => isOn(position)(candidate))) positions.push(candidate.boundaryPos)
  }
  return positions.flatMap((position) => {
    const runs: GutterCandidate[][] = []
    let end = -Infinity
    const onLine = candidates.filter(isOn(position))
    for (const candidate of onLine.toSorted((one, other) => one.rangeStart - other.rangeStart)) {
      if (candidate.rangeStart <= end + widestGap) runs.at(-1)?.push(candidate)
      else runs.push([candidate])
      end = Math.max(end, candidate.rangeEnd)
    }
    return runs.map((run) => gutterOf(run, position, axis))
  })
}

function gutterOf(run: readonly GutterCandidate[], position: number, axis: GutterAxis): PanelGutter {
  const start = Math.min(...run.map(({ rangeStart }) => rangeStart))
  const end = Math.max(...run.map(({ rangeEnd }) => rangeEnd))
  return {
    key: `${axis}-${position.toFixed(1)}-${start.toFixed(1)}`,
    axis,
    position,
    start,
    length: end - start,
    beforeLayers: [...new Set(run.map(({ before }) => before))],
    afterLayers: [...new Set(run.map(({ after }) => after))],
  }
}

/** Moves a gutter: the panels before it grow by what those after it lose. Gives the changed panels. */
export function resizeAcrossGutter(
  beforeLayers: readonly PageLayer[],
  afterLayers: readonly PageLayer[],
  axis: GutterAxis,
  delta: number,
  minimum = 40,
): PageLayer[] {
  const { start, size } = across[axis]
  let moved = delta
  for (const layer of beforeLayers) moved = Math.max(moved, minimum - layer[size])
  for (const layer of afterLayers) moved = Math.min(moved, layer[size] - minimum)
  return [
    ...beforeLayers.map((layer) => ({ ...layer, [size]: layer[size] + moved })),
    ...afterLayers.map((layer) => ({ ...layer, [start]: layer[start] + moved, [size]: layer[size] - moved })),
  ]
}
