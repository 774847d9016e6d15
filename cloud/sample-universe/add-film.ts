import { randomUUID } from 'node:crypto'
import { firstCut } from './first-cut'
import { mediaFields, type SampleWorld } from './sample-world'
import { movie, type SampleScene, scenes, takes } from './screenplay'

export async function addFilm(world: SampleWorld): Promise<void> {
  const { send, path, ids, file } = world
  const { id } = await send('POST', `${path}/movies`, { ...movie, ...mediaFields('movie', file) })
  ids.movie = id
  const film = `${path}/movies/${id}`
  for (const [order, scene] of scenes.entries()) await addScene(world, film, scene, order)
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

async function addScene(
  { send, ids, file }: SampleWorld,
  film: string,
  { script, isApproved, characters, places, items, ...fields }: SampleScene,
  order: number,
): Promise<void> {
  const named = (names: string[]) => names.map((name) => ({ id: ids[name], name }))
  const context = { characters: named(characters), places: named(places), items: named(items) }
  const scene = { ...fields, ...mediaFields(fields.title, file), context, order, content: script ?? '' }
  const { id } = await send('POST', `${film}/scenes`, scene)
  if (!script) return

  const scripts = `${film}/scenes/${id}/script-revisions`
  const version = await send('POST', scripts, { content: script })
  if (!isApproved) return
  await send('POST', `${scripts}/${version.id}/promote`, {})
  const sequence = { name: 'Sequence 1', seed_from_scene_script: true }
  const { data } = await send('POST', `${film}/scenes/${id}/storyboards`, sequence)
  for (const [place, { media, role }] of (takes[fields.title] ?? []).entries()) {
    const take = { media_asset_id: file(media).media_id, role, status: 'approved' }
    await send('POST', `${film}/shots/${data.shots[place]?.id}/media`, take)
  }
}
