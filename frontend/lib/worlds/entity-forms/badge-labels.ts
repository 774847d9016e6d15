/*
 * Turns the state of a form into the short labels shown beside the entity's name. `badgeLabels`
 * converts the state to the params that records hold, hands them to the kind's function in
 * `labelsOf`, and cleans the list it gets back. Label getters give English text, which `copy` then
 * puts into the reader's language.
 */
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { projectFormatLabel, projectStatusLabel } from '@/frontend/lib/worlds/projects/project-options'
import type { FormKind, FormParams, ParamsState } from './entity-form'
import {
  getCharacterStatusLabel,
  getItemRarityLabel,
  getItemStatusLabel,
  getPlaceStatusLabel,
  getPlaceTypeLabel,
} from './entity-options'
import { toParams } from './entity-params-state'
import { shownGenre } from './universe-genre-choices'
import { universeToneLabel } from './universe-options'

/** What a form says of its entity beside the name: nothing twice, and only the status always. */
export function badgeLabels<Kind extends FormKind>(
  kind: Kind,
  state: ParamsState<Kind>,
  copy: StudioCopy,
): string[] {
  const labels = labelsOf[kind](toParams(kind, state), copy)
  // The set keeps the first of equal labels in its place: `['Lost', '', 'Lost']` becomes
  // `['Lost']`.
  return [...new Set(labels.filter(Boolean))]
}

type Labels<Params> = (params: Params, copy: StudioCopy) => string[]

const projectLabels: Labels<FormParams['movie']> = (
  { format, custom_format, status, custom_status },
  copy,
) => [copy(projectFormatLabel(format, custom_format)), copy(projectStatusLabel(status, custom_status))]

/**
 * A character, place or item without a status gets a stated default, which is passed through
 * `copy` like any other label.
 */
const labelsOf: { [Kind in FormKind]: Labels<FormParams[Kind]> } = {
  character: (character, copy) => [copy(getCharacterStatusLabel(character) || 'Active in the story')],
  place: (place, copy) => [
    copy(getPlaceTypeLabel(place)),
    copy(getPlaceStatusLabel(place) || 'Active in the story'),
  ],
  item: (item, copy) => [copy(getItemRarityLabel(item)), copy(getItemStatusLabel(item) || 'Intact')],
  movie: projectLabels,
  book: projectLabels,
  universe: ({ genre = '', tone }, copy) => [shownGenre(genre, copy), copy(universeToneLabel(tone))],
}
