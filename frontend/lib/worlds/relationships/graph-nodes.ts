import type { ConnectedKind } from './connected-entities'

/** One of those who stand on the relationship graph. Relationships with anything else aren't drawn. */
export interface GraphEntity {
  kind: ConnectedKind
  id: string
}

export const graphNodeId = (kind: ConnectedKind, id: string) => `${kind}:${id}`

export function parseGraphNodeId(nodeId: string): GraphEntity | undefined {
  const [, kind, id] = /^(character|place|item):([\s\S]+)$/.exec(nodeId) ?? []
  return kind && id ? { kind: kind as ConnectedKind, id } : undefined
}
