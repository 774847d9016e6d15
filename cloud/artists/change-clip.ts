/*
 * Makes a new film from an existing one by changing its look, sound, subtitles, size or speech.
 * `changeClip` reads the facts of the film, then runs the one function that fits the order. Each
 * of these prepares its material in the job's folder and ends with a single FFmpeg run that writes
 * `clip.mp4` there. Pictures are copied where they are already finished and encoded again where a
 * filter alters them.
 */
import { writeFile } from 'node:fs/promises'
import { basename, join } from 'node:path'
import { Refusal } from '../records/refusal'
import { draw } from './artists'
import { type FilmFacts, readFilm } from './film-facts'
import { drawParts, partsOf, rate } from './film-parts'
import { drawnSize } from './make-clip'
import { type EffectOrder, makeEffect } from './make-sound'
import { ffmpeg, film } from './media-tool'
import type { PictureSize } from './picture-size'
import { finishOne, type Place } from './place'
import { facesOfFilm, moveMouths } from './speaking-faces'
import { speakLines, type SpokenLine } from './spoken-lines'
import { readSrt } from './subtitles/cues'
import { listen } from './subtitles/listen'
import { styledSubtitles, type SubtitleLook } from './subtitles/styled-subtitles'

export type { SubtitleLook }

/** Looks as the prompt says, with the same movement. */
interface Look {
  change: 'look'
  prompt: string
  /** They show who and what appears. */
  references?: readonly string[]
  /**
   * Without it, the new film is silent.
   */
  keepSound?: boolean
  /** In the shape of the film, which keeps its size without it. */
  size?: PictureSize
  seed: number
}

export type ClipChange =
  | Look
  | ({ change: 'sound' } & Pick<EffectOrder, 'prompt' | 'keepSpeech' | 'music' | 'seed'>)
  /** `srt` holds the lines in the SubRip form. Without it, what is heard in the film is written down. */
  | { change: 'subtitles'; srt?: string; look?: SubtitleLook }
  | { change: 'size'; scale: number }
  | { change: 'speech'; lines: readonly SpokenLine[] }

/** What a change works with: the film, its folder, and where its progress is told. */
interface Job extends Place {
  clip: string
  facts: FilmFacts
}

const result = 'clip.mp4'
/**
 * `yuv420p` is what most players can show, and it needs even sides. `faststart` puts the index at
 * the front, so a film can start before it is fully loaded.
 */
const picture = '-c:v libx264 -preset veryfast -crf 18 -pix_fmt yuv420p -movflags +faststart'.split(' ')
/**
 * Copying loses no quality and is quick, but cannot be combined with a filter on the pictures.
 */
const copied = '-c:v copy -movflags +faststart'.split(' ')
const sound = '-c:a aac -b:a 192k'.split(' ')

/** Makes another film of the one at the path `clip`. */
export function changeClip(order: ClipChange & { clip: string }, place: Place): Promise<string> {
  const { clip } = order
  return finishOne(place, async (folder) => {
    const { signal, onProgress } = place
    const facts = await readFilm(clip, signal)
    // The work below divides by the length and scales the sides, so neither may be zero.
    if (facts.width === 0 || facts.seconds === 0) throw new Refusal(422, 'This film has no pictures.')
    const job = { clip, facts, folder, signal, onProgress }
    if (order.change === 'look') await changeLook(order, job)
    if (order.change === 'sound') await changeSound(order, job)
    if (order.change === 'subtitles') await addSubtitles(order, job)
    if (order.change === 'size') await changeSize(order, job)
    if (order.change === 'speech') await addSpeech(order, job)
    onProgress?.(1)
    return result
  })
}

/**
 * Picks the one member of `ClipChange` with this name, so each function below gets just the fields
 * of its own change.
 */
type Change<Name extends ClipChange['change']> = Extract<ClipChange, { change: Name }>

/** Has the pictures of the film drawn anew and gives the input by which FFmpeg reads them. */
function rework(
  { clip, facts, folder, signal, onProgress }: Job,
  changes: { prompt: string; references?: readonly string[]; seed: number },
  size: PictureSize = facts,
): Promise<string[]> {
  const parts = partsOf(Math.round(facts.seconds * rate))
  // Both sides are rounded down to even numbers, as the encoding needs: 853 × 480 becomes 852 ×
  // 480.
  const output = { width: 2 * Math.floor(size.width / 2), height: 2 * Math.floor(size.height / 2) }
  const order = { clip, references: [], ...changes, ...drawnSize(size), output, rate }
  // Each part is spread last, so its own values win over those shared by the whole film.
  return drawParts(parts, { folder, onProgress }, (part, report) =>
    draw('reworkFilm', { ...order, ...part }, signal, report),
  )
}

async function changeLook(
  { prompt, references = [], keepSound, size, seed }: Change<'look'>,
  job: Job,
): Promise<void> {
  // Without a size, `undefined` is passed on and `rework` falls back to the size of the film.
  const pictures = await rework(job, { prompt, references, seed }, size)
  // Input 0 is the new pictures and input 1 the old film. The question mark in `1:a?` lets a film
  // without sound through instead of failing.
  const tracks = keepSound ? ['-map', '0:v', '-map', '1:a?', ...sound] : ['-map', '0:v']
  await ffmpeg([...pictures, ...film(job.clip), ...tracks, ...copied, result], job)
}

async function changeSound(
  { prompt, keepSpeech, music, seed }: Change<'sound'>,
  { clip, facts, ...work }: Job,
): Promise<void> {
  const order = { prompt, keepSpeech, music, seed, clip, seconds: facts.seconds, format: 'wav' } as const
  const made = await makeEffect(order, { folder: work.folder, signal: work.signal })
  // The old film gives only its pictures here. Speech that is to be kept must already be in the
  // sound that `makeEffect` made from the clip.
  await ffmpeg([...film(clip), '-i', made, '-map', '0:v', '-map', '1:a', ...sound, ...copied, result], work)
}

async function addSubtitles(
  { srt, look = {} }: Change<'subtitles'>,
  { clip, facts, ...work }: Job,
): Promise<void> {
  // Only a missing `srt` leads to listening; an empty text counts as given and is read as it is.
  const cues = srt === undefined ? await listen(clip, work) : readSrt(srt)
  await writeFile(join(work.folder, 'words.ass'), styledSubtitles(cues, look, facts))
  // The order matters: pixels are made square first, then the sides even, and the words are drawn
  // last, at the final size. A film of 720 × 576 with pixels of 16:15 becomes 768 × 576.
  const filters = ['-vf', 'scale=iw*sar:ih,setsar=1,scale=trunc(iw/2)*2:trunc(ih/2)*2,ass=words.ass']
  // FFmpeg can report a time slightly past the measured length, so progress is capped at 1.
  const onTime = (time: number) => work.onProgress?.(Math.min(1, time / facts.seconds))
  await ffmpeg([...film(clip), ...filters, ...picture, ...sound, result], { ...work, onTime })
}

async function changeSize({ scale }: Change<'size'>, { clip, facts, ...work }: Job): Promise<void> {
  // Rounds to the nearest even number: 853 at a scale of 0.5 is 426.5, which gives 426.
  const side = (length: number) => 2 * Math.round((length * scale) / 2)
  const filters = `scale=${side(facts.width)}:${side(facts.height)}:flags=lanczos,setsar=1,unsharp=5:5:0.5`
  const onTime = (time: number) => work.onProgress?.(Math.min(1, time / facts.seconds))
  await ffmpeg([...film(clip), '-vf', filters, ...picture, '-c:a', 'copy', result], { ...work, onTime })
}

async function addSpeech({ lines }: Change<'speech'>, job: Job): Promise<void> {
  const { clip, facts, folder, signal } = job
  const faces = await facesOfFilm(clip, { folder, signal })
  // A line that names a face sends the film through `moveMouths` even if no face was found.
  // Otherwise a film without faces keeps its pictures untouched.
  const isChosen = lines.some(({ face }) => face !== undefined)
  const pictures =
    faces.length > 0 || isChosen ? await moveMouths({ clip, facts, faces }, lines, job) : film(clip)
  const spoken = await speakLines(lines, facts.seconds, { folder, signal })
  // Only the spoken lines are mapped as sound, so the film's former sound is not carried over. The
  // base name is enough because FFmpeg works in the job's folder.
  await ffmpeg(
    [...pictures, '-i', basename(spoken), '-map', '0:v', '-map', '1:a', ...sound, ...copied, result],
    job,
  )
}
