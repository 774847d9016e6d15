/*
 * Describes where movies, storyboards and shots are found, and builds their API paths. Both longer
 * paths extend `moviePath`, so a change there moves them all. The address types build on each
 * other, so a fuller address can be passed where a shorter one is enough.
 */
import { apiPath } from '@/frontend/lib/api/api-client'
import { entityDetailApiPath } from '@/frontend/lib/cache/entity-keys'
import type { Shot } from './shot'

export interface MovieAddress {
  universeId: string
  projectId: string
}

export interface StoryboardAddress extends MovieAddress {
  storyboardId: string
}

export interface ShotAddress extends MovieAddress {
  shotId: string
}

/** A shot together with the storyboard under which it is cached. */
export type ShotInStoryboard = ShotAddress & StoryboardAddress

/** Where unsaved words for a shot wait. */
export const wordsOfShot = (
  { universeId, projectId, storyboardId }: StoryboardAddress,
  { scene_id: sceneId, id }: Pick<Shot, 'id' | 'scene_id'>,
  kind: string,
) => [universeId, projectId, sceneId, storyboardId, id, kind].join('/')

export function moviePath({ universeId, projectId }: MovieAddress): string {
  return entityDetailApiPath('movie', universeId, projectId)
}

export function storyboardPath(address: StoryboardAddress): string {
  return moviePath(address) + apiPath`/storyboards/${address.storyboardId}`
}

/**
 * A shot lies directly under its movie: the path needs no storyboard, and a `ShotInStoryboard`
 * gives the same one.
 */
export function shotPath(address: ShotAddress): string {
  return moviePath(address) + apiPath`/shots/${address.shotId}`
}
