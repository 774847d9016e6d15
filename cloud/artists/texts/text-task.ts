import type { Random } from '../random'
import type { KnownWorld } from './known-world'

export interface TextTask {
  kind: 'name' | 'description' | 'title' | 'content'
  genre: string
  world: KnownWorld
  random: Random
  /** Its words come from records, where nobody has asked for anything. */
  isTold?: boolean
  /** The whole request, with all that is said of the form of an answer. */
  request: string
}
