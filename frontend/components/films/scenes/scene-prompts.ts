/*
 * Builds the texts with which clips and sounds are asked for. Each prompt is a row of sentences,
 * in which a missing part is an empty string that `joined` drops.
 */
import type { Scene, SceneReference } from '@/frontend/lib/records/scene'

type TitledScene = Pick<Scene, 'title' | 'context'>

/** With what a scene asks for a clip of itself. */
export function sceneVideoPrompt({ title, context }: TitledScene, scriptText: string): string {
  // An empty script stays '' and is left out; "It rains" becomes "Scene content: It rains."
  return joined(
    `Generate a video for the scene "${title}".`,
    scriptText && `Scene content: ${scriptText}.`,
    listed('Characters involved', context.characters, ({ name }) => name),
    listed('Places featured', context.places, ({ name }) => name),
  )
}

/** With what a scene asks for a sound. */
export function sceneAudioPrompt({ title, context }: TitledScene, scriptText: string): string {
  // Unlike the video prompt, this one gives descriptions and lists the items too.
  return joined(
    `Generate audio for the scene "${title}".`,
    `Scene content: ${scriptText}`,
    listed('Characters in this scene', context.characters, described),
    listed('Places in this scene', context.places, described),
    listed('Items in this scene', context.items, described),
    'Create appropriate audio, music, sound effects, or dialogue that fits this scene.',
  )
}

/**
 * Without the filter, each part left out would leave a double space.
 */
const joined = (...sentences: string[]) => sentences.filter(Boolean).join(' ')

/**
 * An empty description counts as none.
 */
const described = ({ name, description }: SceneReference) => `${name} (${description || 'No description'})`

/**
 * Two items named Lamp and Rope end as "Lamp, Rope." after the heading. An empty list gives '', so
 * no heading stands alone.
 */
const listed = (heading: string, cast: SceneReference[], tell: (reference: SceneReference) => string) =>
  cast.length > 0 ? `${heading}: ${cast.map(tell).join(', ')}.` : ''
