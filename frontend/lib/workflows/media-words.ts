import { text } from '../language/text'

/** What can flow from one node to the next: `glb` is a model file, `splat` a Gaussian splat. */
export type WorkflowMediaType = 'text' | 'image' | 'video' | 'audio' | 'glb' | 'splat'

interface WorkflowChannel {
  label: string
  /** Of the dot to which links lead. */
  handle: string
  /** Of icons and port labels. */
  chip: string
}

/** How each medium is called and coloured. `mixed` stands for several at once. */
export const workflowChannels: Record<WorkflowMediaType | 'mixed', WorkflowChannel> = {
  text: { label: text('Text'), handle: 'bg-channel-text', chip: 'bg-channel-text/10 text-channel-text' },
  image: { label: text('Image'), handle: 'bg-channel-image', chip: 'bg-channel-image/10 text-channel-image' },
  video: { label: text('Video'), handle: 'bg-channel-video', chip: 'bg-channel-video/10 text-channel-video' },
  audio: { label: text('Audio'), handle: 'bg-channel-audio', chip: 'bg-channel-audio/10 text-channel-audio' },
  glb: { label: text('3D'), handle: 'bg-channel-3d', chip: 'bg-channel-3d/10 text-channel-3d' },
  splat: { label: text('Splat'), handle: 'bg-channel-splat', chip: 'bg-channel-splat/10 text-channel-splat' },
  mixed: { label: text('Mixed'), handle: 'bg-channel-mixed', chip: 'bg-channel-mixed/10 text-channel-mixed' },
}

export const getChannelLabel = (word: WorkflowMediaType): string => workflowChannels[word].label

export function getChannelStyle(words: readonly WorkflowMediaType[]): WorkflowChannel {
  const [word = 'mixed', ...others] = words
  if (others.length === 0) return workflowChannels[word]
  const isAll3D = words.length === 2 && words.includes('glb') && words.includes('splat')
  return workflowChannels[isAll3D ? 'glb' : 'mixed']
}

export const isWorkflowMediaType = (word: unknown): word is WorkflowMediaType =>
  typeof word === 'string' && word !== 'mixed' && Object.hasOwn(workflowChannels, word)

const signsOf3D: [RegExp, WorkflowMediaType][] = [
  [/\/splats\/|\.spz/, 'splat'],
  [/\/models\/|\.glb|\.gltf/, 'glb'],
]

/** A folder says more than an ending: films have pictures of their own beside them. */
const signs: [RegExp, WorkflowMediaType][] = [
  [/\/videos\//, 'video'],
  [/\/audios\//, 'audio'],
  [/\/images\/|\.(png|jpg|jpeg|webp|gif|avif)(\?|$)/, 'image'],
  [/\.(mp4|mov|webm|m4v)(\?|$)/, 'video'],
  [/\.(mp3|wav|ogg|aac|m4a)(\?|$)/, 'audio'],
]

const findSign = (table: typeof signs, url: string) =>
  table.find(([sign]) => sign.test(url.toLowerCase()))?.[1]

/** What an address leads to, as far as its text tells. */
export const inferMediaTypeFromUrl = (url: string) => findSign([...signsOf3D, ...signs], url)

/** The same for where no 3D file can stand. */
export const inferFlatMediaTypeFromUrl = (url: string) => findSign(signs, url)
