/*
 * Gathers what is known about a panel or a scene and hands it to functions that read a direction
 * from it. For a shot, that is the script and the entities present; for a look, the scene's
 * script, the universe's genre and identity, and the direction written so far. The answer is a
 * suggestion only, which the client has to send elsewhere to keep.
 */
import { lookOfScene } from '@/cloud/artists/directing/look-of-scene'
import { type Present, readDirection } from '@/cloud/artists/directing/read-direction'
import { factsOf } from '@/cloud/making/prompts/known-world'
import { notFound } from '@/cloud/records/refusal'
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import { listIn } from '@/frontend/lib/values/stored-values'
import { GENRE_OPTIONS } from '@/frontend/lib/worlds/genres/genres'
import { scriptForShots } from '../scenes/scene-script'
import { findShownEntity } from './shot-references'

/** Reads from a script how it could be filmed. Nothing is stored. */
export const directionSuggestions: RouteGroup = {
  routes: [
    { method: 'POST', path: '/ai/storyboard-shots/infer-params', run: suggestShot },
    { method: 'POST', path: '/ai/storyboards/infer-art-direction', run: suggestLook },
  ],
}

function suggestShot({ store, body }: Call) {
  const { sceneEntities, universeId, panelScript } = body
  // Anything but a list counts as nobody present. Entities that can't be found are dropped one by
  // one, so a single outdated reference doesn't spoil the suggestion.
  const present = (Array.isArray(sceneEntities) ? sceneEntities.map(sentRecord) : []).flatMap((sent) => {
    // No shot exists yet to look entities up from, so an object with just the universe's id takes
    // its place.
    const owner = { universeId: sentText(universeId) }
    const entity = findShownEntity(sent.entity_type, sent.entity_id, owner, store)
    return entity ? [factsOf(entity) satisfies Present] : []
  })
  return { suggestion: readDirection(sentText(panelScript), present) }
}

function suggestLook({ store, body }: Call) {
  const scene = store.find('scene', sentText(body.sceneId))
  if (!scene) throw notFound('scene')
  // If the universe isn't found, genre and identity are simply undefined, and the look rests on
  // the script and the present direction.
  const { genre, visual_identity } = store.find('universe', scene.universeId ?? '')?.fields ?? {}
  const looks = sentRecord(visual_identity)
  // A genre is given by its label, `Mystery` for `mystery`; one that isn't among the options goes
  // in as it was stored.
  const direction = lookOfScene({
    direction: sentText(body.currentDirection),
    script: scriptForShots(scene, store).text,
    genre: genre ? (GENRE_OPTIONS.find(({ value }) => value === genre)?.label ?? sentText(genre)) : '',
    aesthetic: sentText(looks.aesthetic),
    eraVisuals: sentText(looks.era_visuals),
    palette: listIn(looks.color_palette),
  })
  return { direction }
}
