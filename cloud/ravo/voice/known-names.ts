import { sentText } from '@/cloud/records/sent-values'
import type { World } from '@/cloud/writing/read-world'
import type { Known } from './vocabulary'

/** Of whom and what people speak most. */
const kinds = ['universe', 'character', 'place', 'item', 'movie', 'book', 'scene', 'chapter']

/** Beyond these, names only make each other harder to tell apart, and listening slow. */
const mostNames = 400

/** What has a name in a world, and what is written of it. */
export function knownNames({ universe, records }: World): Known[] {
  return [universe, ...records]
    .toSorted((one, other) => kinds.indexOf(one.kind) - kinds.indexOf(other.kind))
    .slice(0, mostNames)
    .map(({ kind, name, fields, script }) => ({
      kind,
      name,
      description: sentText(fields.description),
      script,
    }))
}
