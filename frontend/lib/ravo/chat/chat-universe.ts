import { routeToAgentContext } from './route-context'
import { keepKnownUniverse, type UniverseChoice } from './universe-choice'

/** The universe that a chat is about: the chosen one, else that of the open page, else the one that it was about. */
export function chatUniverse(
  { universeId, isExplicit }: UniverseChoice,
  path: string,
  universes: readonly { id: string }[] | undefined,
): string | undefined {
  const wanted = isExplicit ? universeId : (routeToAgentContext(path)?.universeId ?? universeId)
  return keepKnownUniverse(wanted, universes, universes !== undefined)
}
