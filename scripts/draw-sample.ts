/*
 * Draws the wished pictures, models, set and clips one kind after another, and writes each under
 * its final name into the sample's media folder. Raw results lie in a temporary folder until
 * `finish` brings them into their final form. The order matters: cut-outs and clips start from
 * pictures that must already stand in the media folder. Whatever isn't wanted is left as it is
 * there, and can still serve as a reference.
 */
import { copyFile, mkdtemp, readdir, rm, stat } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import sharp from 'sharp'
import { draw } from '../cloud/artists/artists'
import { makeClip } from '../cloud/artists/make-clip'
import { makeModel } from '../cloud/artists/make-model'
import { makePictures, type PictureOrder } from '../cloud/artists/make-pictures'
import { film, ffmpeg } from '../cloud/artists/media-tool'
import { spokenNames } from '../cloud/artists/pictures/known'
import { factsOf } from '../cloud/making/prompts/known-world'
import { lostRoom, lostRoomLayout } from '../cloud/sample-universe/lost-room'
import { characters, items, places } from '../cloud/sample-universe/story-world'
import { splatCounts } from '../cloud/sets/reconstruction'
import { clips, models, pictures } from './sample-wishes'

/**
 * Draws the pictures, clips and models of the sample universe with the local service's own maker: `npx tsx
 * scripts/draw-sample.ts` makes all anew, names of files behind it only those. Clips begin with their picture.
 */
const media = fileURLToPath(new URL('../cloud/sample-universe/media/', import.meta.url))
const wanted = process.argv.slice(2)
const isWanted = (name: string) => wanted.length === 0 || wanted.includes(name)

/**
 * Facts of all characters, places and items of the story, from which knownIn picks those that a
 * prompt speaks of.
 */
const world = Object.entries({ character: characters, place: places, item: items }).flatMap(([kind, all]) =>
  Object.entries(all).map(([id, fields]) => factsOf({ kind, id, fields })),
)
/**
 * Only the prompt is put in small letters here; the names are compared as spokenNames gives them.
 * A name also counts when it stands within a longer word.
 */
const knownIn = (prompt: string) =>
  world.filter((one) => spokenNames(one).some((name) => prompt.toLowerCase().includes(name)))

const folder = await mkdtemp(join(tmpdir(), 'sample-'))
try {
  const wishes = Object.entries(pictures).filter(([name]) => isWanted(name))
  // A cut-out takes the file that `from` names in the media folder as its reference. So the others
  // are drawn first, and the loop waits for all of them before it begins the cut-outs.
  const [cutOuts, others] = [wishes.filter(([, { from }]) => from), wishes.filter(([, { from }]) => !from)]
  for (const some of [others, cutOuts]) {
    await Promise.all(
      some.map(async ([name, { prompt, shape = 'wide', seed = 1, from }]) => {
        // A wish without a shape is wide, so 1920 × 1080.
        const [width, height] = { wide: [1920, 1080], tall: [1280, 1920] }[shape] as [number, number]
        const cutOut = from && { transparent: true, references: [join(media, from)] }
        await finish(await picture(prompt, { width, height, seed, ...cutOut }), name)
      }),
    )
  }
  for (const [name, prompts] of Object.entries(models)) {
    if (!isWanted(name)) continue
    const views = prompts.map((prompt) => picture(prompt, { width: 1024, height: 1536, seed: 1 }))
    // The first prompt gives the front and the second the back. With a single prompt, `back` stays
    // undefined.
    const [front = '', back] = await Promise.all(views)
    const order = { picture: front, back, faces: 12_000, textureSize: 1024, seed: 1 }
    await finish(await makeModel(order, { folder }), name)
  }
  // The set is wanted by the name of its file; its views and depths are then made anew with it,
  // and can't be asked for alone.
  if (isWanted(lostRoom.set)) await buildLostRoom()
  for (const [name, { prompt, begins }] of Object.entries(clips)) {
    if (!isWanted(name)) continue
    // Taken from the media folder, not from this run's drawings, so a clip can be made alone once
    // its picture is there. The clip also takes its size from that picture.
    const firstFrame = join(media, begins)
    const { width, height } = await sharp(firstFrame).metadata()
    const order = { prompt, firstFrame, width, height, seconds: 3, seed: 1 }
    await finish(await makeClip(order, { folder }), name)
  }
} finally {
  // By now finish has written the results elsewhere, so the raw files can go, also after a
  // failure.
  await rm(folder, { recursive: true })
}
/**
 * Counts every file in the media folder, not only those made now, since all of them come along.
 */
const sizes = await Promise.all(
  (await readdir(media)).map(async (name) => (await stat(join(media, name))).size),
)
console.log(`All together: ${(sizes.reduce((sum, size) => sum + size, 0) / 1e6).toFixed(1)} MB`)
// Ends the process even if something that the makers opened would still keep it running.
process.exit()

/** The set that the sample has from a layout, with all that it was built from. */
async function buildLostRoom() {
  const { objects, cameras, prompt: direction } = lostRoomLayout
  const world = { objects, direction, seed: lostRoom.seed }
  const views = await Promise.all(
    cameras.map(async (camera, index) => {
      // The drawing is temporary, while the depth has its place in the media folder from the
      // start.
      const [drawn, depth] = [join(folder, `room-${index}.png`), join(media, lostRoom.depths[index] ?? '')]
      await draw('photographWorld', { world, camera, size: camera.intrinsics, picture: drawn, depth })
      await finish(drawn, lostRoom.views[index] ?? '')
      return { picture: drawn, depth, camera }
    }),
  )
  // Needs every view, hence the wait above. It gets the drawings themselves, not what finish made
  // of them.
  await draw('buildSet', { views, count: splatCounts.draft, path: join(media, lostRoom.set) })
}

async function picture(
  prompt: string,
  order: Pick<PictureOrder, 'width' | 'height' | 'seed' | 'transparent' | 'references'>,
) {
  // One picture is wanted, so only the first path counts; an empty list gives an empty path.
  const [path = ''] = await makePictures(
    { ...order, prompt, known: knownIn(prompt), format: 'webp' },
    { folder },
  )
  return path
}

/** Smaller than people's own files: these come with every copy of the Studio. */
async function finish(path: string, name: string): Promise<void> {
  // The ending of the name decides the form: pictures become WebP, models are copied unchanged,
  // and anything else is encoded as H.264 film.
  const result = join(media, name)
  // sharp drops metadata unless told to keep it; here the XMP part stays with the picture.
  if (name.endsWith('.webp')) await sharp(path).keepXmp().webp({ quality: 80, effort: 6 }).toFile(result)
  else if (name.endsWith('.glb')) await copyFile(path, result)
  else
    await ffmpeg([
      ...film(path),
      ...'-c:v libx264 -preset slow -crf 25 -movflags +faststart'.split(' '),
      result,
    ])
  console.log(name)
}
