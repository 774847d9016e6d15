/*
 * Turns the entity of a form into plain text for a prompt. A scene is described first from what
 * the caller already holds: its own text, and the relationships of its cast when scene context is
 * given. Other types, and scenes that yield nothing that way, are read from the API by a path
 * built from type and ids. A missing path or an unread record is logged and gives an empty string,
 * while a failed cast query rejects.
 */
import type { QueryClient } from '@tanstack/react-query'
import { readIfAllowed } from '@/frontend/lib/api/record-request'
import { entityDetailApiPath } from '@/frontend/lib/cache/entity-keys'
import type { GenerationForm } from '@/frontend/lib/making/generations/generation-context'
import { appendPromptClause } from '@/frontend/lib/making/prompts/prompt-clause'
import { entityListQuery, universeApiPath } from '@/frontend/lib/records/entity-queries'
import type { SceneContext } from '@/frontend/lib/records/scene'
import {
  buildEntityLookup,
  formatRelationshipContext,
} from '@/frontend/lib/worlds/relationships/relationship-context'
import { universeRelationshipsQuery } from '@/frontend/lib/worlds/universes/use-universe-relationships'

export type DescribedEntity = Pick<
  GenerationForm,
  'entityType' | 'entityId' | 'universeId' | 'projectId' | 'context' | 'sceneData'
>

/** What is known of the record at hand, in words for a prompt. Of a scene, the page mostly knows enough. */
export async function describeEntity(client: QueryClient, entity: DescribedEntity): Promise<string> {
  const { entityType = '', universeId = '', sceneData } = entity
  if (entityType === 'scene') {
    const cast = sceneData?.context && (await castRelationships(client, universeId, sceneData.context))
    // Empty is no error here: a scene with neither text nor relationships goes on to be read by
    // its ids.
    const known = appendPromptClause(sceneTextFromGenerationContext(entity), cast ?? '')
    if (known) return known
  }
  const path = recordPath(entity)
  if (!path) {
    console.error(
      entityType === 'scene'
        ? 'projectId is required for scene entities'
        : `Unsupported entity type: ${entityType}`,
    )
    return ''
  }
  const record = await readIfAllowed<{ description?: string; content?: string }>(path)
  if (!record) console.error(`Failed to fetch ${entityType} description`)
  // Scene records are read for their content, all others for their description.
  return (entityType === 'scene' ? record?.content : record?.description)?.trim() ?? ''
}

function sceneTextFromGenerationContext({ sceneData = {}, context = '' }: DescribedEntity): string {
  const { content, description, text, story } = sceneData
  // The first non-empty text wins. With || an empty content gives way to a description of "Rain",
  // where ?? would stop at the empty one.
  return (content || description || text || story || context).trim()
}

async function castRelationships(
  client: QueryClient,
  universeId: string,
  sceneContext: Partial<SceneContext>,
) {
  // None of the four needs another's result, so they start together. If one rejects, so does the
  // whole description.
  const [relationships, characters, places, items] = await Promise.all([
    client.fetchQuery(universeRelationshipsQuery(universeId)),
    client.fetchQuery(entityListQuery('character', universeId)),
    client.fetchQuery(entityListQuery('place', universeId)),
    client.fetchQuery(entityListQuery('item', universeId)),
  ])
  const lookup = buildEntityLookup({ characters, places, items })
  return formatRelationshipContext(relationships, lookup, { sceneContext, heading: 'SCENE RELATIONSHIPS' })
}

function recordPath({ entityType, entityId = '', universeId = '', projectId }: DescribedEntity) {
  switch (entityType) {
    case 'character':
    case 'place':
    case 'item':
    case 'movie':
    case 'book':
      return entityDetailApiPath(entityType, universeId, entityId)
    case 'universe':
      return universeApiPath(universeId)
    case 'project':
      // A project is read under the movie path, by its entityId when projectId is empty.
      return entityDetailApiPath('movie', universeId, projectId || entityId)
    case 'scene':
      // An empty projectId is returned as it is, so the caller finds no path and logs the reason.
      return projectId && `${entityDetailApiPath('movie', universeId, projectId)}/scenes/${entityId}`
    default:
      return undefined
  }
}
