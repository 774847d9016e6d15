/*
 * Makes a sentence of the label that ties two records. The first case that fits wins: no telling
 * label, a relation between people, something done, something one is. A label that fits none is
 * set between dashes.
 */
import { isDoneByOthers } from '@/cloud/artists/talk/verbs'
import { relationshipTypeOptions } from '@/frontend/lib/worlds/relationships/relationship-types'

/**
 * Both are verbs: left in, they would give “Ada is Bo’s leads.” instead of “Ada leads Bo.”
 */
const ofPeople = new Set(
  relationshipTypeOptions('character', 'character').filter((type) => !['Leads', 'Follows'].includes(type)),
)
const acting =
  /^(?:created|leads|follows|owns|wields|uses|rules|guards|seeks|hides|overlooks|borders|contains|employs|exiles|protects|visits)\b/
const being =
  /^(?:from|near|key to|counterpart to|(?:home|birthplace|part|member|source) of|\w+ (?:by|in|to|from|with))$/

/** Labels are stored as they are shown: some say what the first one does, some what it is. */
export function tieInWords(source: string, type: string, target: string): string {
  const label = type.trim().toLowerCase()
  if (!label || label === 'related') return `${source} has to do with ${target}.`
  if (ofPeople.has(type)) return `${source} is ${target}’s ${label.replace(/ of$/, '')}.`
  if (isDoneByOthers(label.split(' ')[0] ?? '') || acting.test(label)) return `${source} ${label} ${target}.`
  return being.test(label) ? `${source} is ${label} ${target}.` : `${source} – ${type} – ${target}.`
}
