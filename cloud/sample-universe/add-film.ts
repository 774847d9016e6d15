/*
 * Adds the sample movie by sending requests in the order in which its parts build on each other:
 * movie, scenes, storyboards, composition, cut and final cut. The titles of scenes link the sample
 * data to the ids that the service gives out, by way of the map `added`. Everything is awaited in
 * turn, since later steps use what earlier ones created.
 */
import { randomUUID } from 'node:crypto'
import { lostRoomStage } from './add-set'
import { firstCut } from './first-cut'
import { castContext, mediaFields, type SampleWorld } from './sample-world'
import { laterStoryboards, movie, type SampleScene, scenes, storyboards, suggestions } from './screenplay'

export async function addFilm(world: SampleWorld): Promise<void> {
  const { send, path, ids, file } = world
  const { id } = await send('POST', `${path}/movies`, { ...movie, ...mediaFields('movie', file) })
  // Shared with the other sample steps: the generations look up the movie under this key.
  ids.movie = id
  const film = `${path}/movies/${id}`
  const added = new Map<string, string>()
  for (const [order, scene] of scenes.entries()) {
    added.set(scene.title, await addScene(world, film, scene, order))
  }
  // The composition is seeded between the two rounds, so the later storyboards don't exist yet at
  // that moment.
  for (const title of Object.keys(storyboards)) await addStoryboard(world, film, title, added)
  await addComposition(world, film)
  for (const title of Object.keys(laterStoryboards)) await addStoryboard(world, film, title, added)
  await send('POST', `${film}/cuts`, { id: randomUUID(), name: 'First assembly', data: firstCut(file) })
  const { url, thumbnail_url: thumbnail, size } = file('someone-waits.mp4')
  await send('POST', `${film}/final-cuts`, {
    name: 'Teaser, three seconds',
    file_url: url,
    file_path: url,
    file_size: size,
    duration: 3,
    thumbnail,
  })
}

/** It has a stage on the set of a room. */
const stagedScene = 'The woman in my coat'

async function addScene(
  world: SampleWorld,
  film: string,
  { script, isApproved, characters, places, items, ...fields }: SampleScene,
  order: number,
): Promise<string> {
  const { send, ids, file } = world
  const context = castContext({ characters, places, items }, ids)
  const stage_data = fields.title === stagedScene ? lostRoomStage(world) : undefined
  // Spread last into the scene, so these values win over fields of the same name. A scene without
  // a script gets an empty text.
  const written = { context, order, content: script ?? '', stage_data }
  const scene = { ...fields, ...mediaFields(fields.title, file), ...written }
  const { id } = await send('POST', `${film}/scenes`, scene)
  // Without a script there is no revision to add or promote, but the caller still needs the id for
  // its map.
  if (!script) return id
  const scripts = `${film}/scenes/${id}/script-revisions`
  const version = await send('POST', scripts, { content: script })
  if (isApproved) await send('POST', `${scripts}/${version.id}/promote`, {})
  return id
}

/**
 * Every title must have its scene in `sceneIds`, because the id becomes part of the address. The
 * service makes the shots from the scene's script, and the sample takes are then attached to them.
 */
async function addStoryboard(
  { send, file }: SampleWorld,
  film: string,
  title: string,
  sceneIds: ReadonlyMap<string, string>,
): Promise<void> {
  const { data } = await send('POST', `${film}/scenes/${sceneIds.get(title)}/storyboards`, {
    name: 'Sequence 1',
    seed_from_scene_script: true,
  })
  // Takes are matched to shots by place alone: the first list goes to the first shot, the second
  // to the second. The script therefore has to yield at least as many shots as there are lists.
  const shots = { ...storyboards, ...laterStoryboards }[title] ?? []
  for (const [place, takes] of shots.entries()) {
    for (const { media, role } of takes) {
      const take = { media_asset_id: file(media).media_id, role, status: 'approved' }
      await send('POST', `${film}/shots/${data.shots[place]?.id}/media`, take)
    }
  }
}

/** The film's edit, with a suggestion that was turned down and one that waits. */
async function addComposition({ send }: SampleWorld, film: string): Promise<void> {
  // Must come first, as the suggestions are proposals to the composition that this request seeds.
  await send('POST', `${film}/compositions/seed`, {})
  for (const { instruction, isDismissed } of suggestions) {
    const { proposal } = await send('POST', `${film}/compositions/main/proposals`, { instruction })
    // The id lies two levels down in the answer. A suggestion that isn't dismissed stays as it was
    // proposed.
    if (isDismissed) await send('POST', `${film}/composition-proposals/${proposal.proposal.id}/dismiss`, {})
  }
}
