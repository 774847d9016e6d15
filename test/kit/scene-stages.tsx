/*
 * Shows the stage tab for two scenes, one with a stage made from a splat and one whose place has
 * no gallery. The scenes are plain module objects that serve both as props and as the records
 * behind a replaced window.fetch. What the tab saves is merged into them and sent back, so changes
 * last until the page is loaded again. Requests that concern neither scene go on to the fetch that
 * was there before.
 */
import { SceneStageTab } from '@/frontend/components/films/scene-stages/scene-stage-tab'
import type { Gallery3dEntry } from '@/frontend/lib/records/entity-records'
import type { Scene, SceneReference } from '@/frontend/lib/records/scene'
import { createStageFromSplat } from '@/frontend/lib/sets/stages/new-stage'

/**
 * Resolved against this module, so the address holds whichever page shows it.
 */
const media = (name: string) => new URL(`../../cloud/sample-universe/media/${name}`, import.meta.url).href

/**
 * The file name doubles as the entry's id, and that is how a stage refers to its set. Without a
 * name the metadata holds undefined.
 */
const shape = (kind: Gallery3dEntry['kind'], file: string, name?: string): Gallery3dEntry => ({
  id: file,
  kind,
  url: media(file),
  source: 'upload',
  metadata: { name },
  created_at: '2027-01-01T00:00:00Z',
})
const place: SceneReference = {
  id: 'row',
  name: 'Lantern Row',
  profile_image: media('tove-on-the-row.webp'),
  gallery_3d: [shape('splat', 'lantern-row.spz', 'The Row at night'), shape('splat', 'lost-room.spz')],
}
const tove: SceneReference = {
  id: 'tove',
  name: 'Tove',
  profile_image: media('tove-close.webp'),
  gallery_3d: [shape('glb', 'tove-in-her-coat.glb')],
}
/**
 * The entryId has to equal the id that shape gives the first splat of the place,
 * 'lantern-row.spz', or the stage would point to no entry of the gallery.
 */
const set = { placeId: place.id, placeName: place.name, entryId: 'lantern-row.spz', entryLabel: '' }
const stage = createStageFromSplat({ ...set, url: media('lantern-row.spz') }, [])

const scene: Scene = {
  id: 'scene',
  title: 'Under lamp forty-one',
  content: 'Tove waits beneath the lamp that never goes out.',
  context: { characters: [tove], places: [place], items: [] },
  stage_data: { stages: [stage] },
}
const empty: Scene = {
  id: 'empty',
  title: 'Morning',
  context: { characters: [], places: [{ id: 'pier', name: 'The pier' }], items: [] },
}

/** Stores what it is sent, and knows nothing of the sets. */
const send = window.fetch
// Runs when the module loads, so it is in place before the tab can ask for anything.
window.fetch = async (address, options) => {
  const { pathname } = new URL(address instanceof Request ? address.url : address, location.href)
  if (pathname.endsWith('/media/resolve')) return Response.json({ resolved: {} })
  // Has to come before the search below, because '/scenes/scene/media' also contains
  // '/scenes/scene' and would be taken for the record itself.
  if (pathname.endsWith('/scenes/scene/media')) return Response.json({ url: media('tove-on-the-row.webp') })
  const asked = [scene, empty].find(({ id }) => pathname.includes(`/scenes/${id}`))
  if (!asked) return send(address, options)
  // A request without a text body counts as a read: it merges an empty object and returns the
  // record as it stands.
  const sent = typeof options?.body === 'string' ? (JSON.parse(options.body) as object) : {}
  // The merge is shallow and changes the module's own object. A sent stage_data replaces the whole
  // of the old one.
  return Response.json(Object.assign(asked, sent))
}

/** The stages of a scene, and of one whose place has no set yet. */
export function SceneStages() {
  return (
    <div className="flex flex-col gap-12">
      {[scene, empty].map((shown) => {
        const route = { id: 'kit', projectId: 'kit', sceneId: shown.id }
        const address = { universeId: 'kit', projectId: 'kit', sceneId: shown.id }
        return (
          <SceneStageTab
            key={shown.id}
            route={route}
            address={address}
            scene={shown}
            scriptText={shown.content ?? ''}
          />
        )
      })}
    </div>
  )
}
