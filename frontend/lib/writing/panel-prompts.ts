/*
 * Turns the words of a scene into a prompt for a video of its first panel. `getSceneScriptText`
 * finds the text in whichever field has it, and `buildPanelVideoPrompt` sets the first segment of
 * a text between fixed instructions, with a block of names if a context is given.
 */
import type { SceneContext } from '@/frontend/lib/scenes/scene'
import { getPanelSegment } from './panel-segment'

/** The words of a scene, under whatever name a page has them. */
export interface SceneWords {
  fullSceneContent?: string
  content?: string
  description?: string
  text?: string
  story?: string
}

/**
 * Takes the first field that isn't empty, in the order of the list below. An empty string falls
 * through like a missing one: `{ content: '', text: 'Dawn' }` gives `Dawn`. A string of spaces
 * counts as text and is returned as it is.
 */
export function getSceneScriptText(scene: SceneWords, fallback = ''): string {
  const { fullSceneContent, content, description, text, story } = scene
  return fullSceneContent || content || description || text || story || fallback
}

/** Asks for a clip of a scene's first panel. Models read this text, so it stays English. */
export function buildPanelVideoPrompt(
  sceneText: string,
  { context }: { context?: Partial<SceneContext> } = {},
): string {
  // The 0 is a position. The heading takes its number from the segment, which may differ from that
  // position.
  const { actualPanelNumber, segment } = getPanelSegment(sceneText, 0)
  return [
    'Generate a video based on the selected scene panel.',
    '',
    `SCENE PANEL ${actualPanelNumber}:`,
    segment.trim(),
    '',
    ...(context ? contextLines(context) : []),
    '',
    'VIDEO GENERATION REQUIREMENTS:',
    '- Treat each line as a beat; lines starting with CUT TO: are successive shots — infer timing and transition between them (no fixed timestamps).',
    '- If only one line is present, expand it into a short, cohesive clip with natural motion.',
    '- Works for storyboard panel video, short-burst generation, and direct video with entity references.',
    '- One main character in focus per beat when dialogue is present; keep dialogue lip-sync friendly.',
    '- Cinematic pacing, clear blocking, motivated camera movement between CUT TO: beats.',
    '',
    'Capture the full panel arc: open on the first beat, transition through each CUT TO:, land on the final story beat.',
  ].join('\n')
}

/**
 * Each line stays, even for a kind that the context lacks, so the block has the same shape in
 * every prompt.
 */
function contextLines({ characters, places, items }: Partial<SceneContext>): string[] {
  return [
    'CONTEXT:',
    `Characters: ${namesOf(characters)}`,
    `Places: ${namesOf(places)}`,
    `Items: ${namesOf(items)}`,
  ]
}

/**
 * A missing list and an empty one both give `None`.
 */
const namesOf = (entities: { name: string }[] = []) => entities.map(({ name }) => name).join(', ') || 'None'
