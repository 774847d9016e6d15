import { englishTranslator } from '@/frontend/lib/language/translator'
import type {
  NarrativeAnchor,
  NarrativeAnchorSet,
  ShotCoverageResolution,
  ShotCoverageRow,
} from './shot-details'

type CoverageKind = Exclude<ShotCoverageRow['coverage_kind'], 'unbound'>

export const coverageKinds: readonly CoverageKind[] = [
  'primary',
  'reaction',
  'insert',
  'establishing',
  'contextual',
]

/** What a person chooses of the script; empty where nothing is chosen. */
export interface CoverageForm {
  kind: CoverageKind
  start: string
  end: string
}

/** What is stored, with the suggestions for a newer script in place of the moments that it lost. */
export function coverageFormOf({
  coverage_rows: [row],
  correspondence_suggestions: suggestions,
}: ShotCoverageResolution): CoverageForm {
  const suggested = (field: string) => suggestions.find((one) => one.field === field)?.suggested_anchor_id
  return {
    kind: row && row.coverage_kind !== 'unbound' ? row.coverage_kind : 'primary',
    start:
      suggested('start_anchor_id') ||
      suggested('point_anchor_id') ||
      row?.start_anchor_id ||
      row?.point_anchor_id ||
      '',
    end: suggested('end_anchor_id') || row?.end_anchor_id || '',
  }
}

export function coverageRow(
  revisionId: string,
  { kind, end }: CoverageForm,
  start: NarrativeAnchor,
): ShotCoverageRow {
  const row = { scene_script_revision_id: revisionId, coverage_kind: kind }
  if (start.kind === 'moment') return { ...row, point_anchor_id: start.id }
  return { ...row, start_anchor_id: start.id, ...(end && { end_anchor_id: end }) }
}

/** The places of a script at which a passage can start, or end. One that is chosen and gone stands among them. */
export function anchorOptions(
  script: NarrativeAnchorSet | undefined,
  end: 'start' | 'end',
  chosen: string,
  copy = englishTranslator,
): { value: string; label: string }[] {
  const contentOf = (id: string) => script?.blocks.find(({ block_id }) => block_id === id)?.content ?? ''
  const labelOf = ({ kind, name, block_id }: NarrativeAnchor) => {
    const block = shortened(contentOf(block_id))
    if (kind === 'moment') return `${name || copy('Moment')} · ${block}`
    return `${block} · ${kind === 'block_start' ? copy('start') : copy('end')}`
  }
  const { anchors = [] } = script ?? {}
  const options = anchors
    .filter(({ kind }) => kind !== (end === 'start' ? 'block_end' : 'block_start'))
    .map((anchor) => ({ value: anchor.id, label: labelOf(anchor) }))
  const isGone = script && chosen && options.every(({ value }) => value !== chosen)
  return isGone ? [...options, { value: chosen, label: copy('Unknown moment') }] : options
}

const shortened = (content: string) => (content.length > 42 ? `${content.slice(0, 39)}…` : content)
