/*
 * Turns one panel of a scene's script into the English prompt for a picture or a clip. The panel
 * is cut out by getPanelSegment, then its lines are set between fixed instructions. A picture
 * prompt names just the characters, places and items that the panel's text mentions, while a clip
 * prompt lists all that the context gives. The functions keep no state, and the blank lines
 * between sections come partly from the helpers' return values, so a change to a helper shifts the
 * layout of the whole prompt.
 */
import type { SceneContext } from '@/frontend/lib/records/scene'
import { getPanelSegment, getPanelSegmentText } from './panel-segment'

/** The words of a scene, under whatever name a page has them. */
export interface SceneWords {
  fullSceneContent?: string
  content?: string
  description?: string
  text?: string
  story?: string
}

/**
 * The first field that isn't empty wins, in the order written here. Because of ||, an empty string
 * falls through to the next field as a missing one does, but a text of blanks alone counts as
 * found.
 */
export function getSceneScriptText(scene: SceneWords, fallback = ''): string {
  const { fullSceneContent, content, description, text, story } = scene
  return fullSceneContent || content || description || text || story || fallback
}

interface PanelOptions {
  /** The scene's characters, places and items. */
  context?: Partial<SceneContext>
}

// Models read the texts below, so they stay English.

const beats = [
  'Opening establishing shot - Wide view of the location, time of day, and atmosphere',
  'Character introduction - Medium shot focusing on main characters and their initial states',
  'Rising action - Close-up on character reactions or key story developments',
  'Conflict peak - Dynamic shot capturing the main tension or action',
  "Climactic moment - Dramatic shot of the scene's high point",
]

/** What a panel usually shows at its place in a scene, from 0. */
export function defaultPanelBeat(index: number): string {
  // Five beats are listed, so place 5 and each later one close the scene, however many panels the
  // script has.
  if (index >= beats.length) return 'Resolution shot - Final emotional or story beat of the scene'
  // Reached with a usable entry for places 0 to 4; -1 or 1.5 reads undefined and takes the general
  // wording.
  return beats[index] ?? "Dynamic shot capturing the scene's key moments"
}

/** What a panel's form begins with: a clip takes the panel as it is written, a picture asks for one frame of it. */
export function buildPanelPrompt(
  kind: string,
  script: string,
  index: number,
  options?: PanelOptions,
): string {
  // Every kind other than 'video' gets the picture prompt. The options matter to that branch
  // alone, as a clip's form starts from the bare panel text.
  return kind === 'video' ? getPanelSegmentText(script, index) : buildPanelImagePrompt(script, index, options)
}

/** Asks for a still frame of one panel. */
export function buildPanelImagePrompt(script: string, index: number, { context }: PanelOptions = {}): string {
  // The number comes from the panel's header and the total from a count, so they need not agree.
  // For a text without panels, the segment is a share of its words and the number is index + 1.
  const { actualPanelNumber, segment, totalPanels } = getPanelSegment(script, index)
  // The segment is the panel's body, so a name that stands only in the header's title isn't found.
  const { characters, places, items } = findPanelEntities(segment, context)
  const lines = segment.split('\n').map((line) => line.trim())
  // The first line with words becomes the still, and the rest are passed on as context. An empty
  // panel gives an empty primary beat and no further ones.
  const [primary = '', ...further] = lines.filter(Boolean)
  return [
    `Create a SINGLE cinematic movie frame for the scene - Panel ${actualPanelNumber} of ${totalPanels}.`,
    '',
    'Primary beat (illustrate this frame):',
    primary,
    '',
    ...(further.length > 0
      ? ['Additional beats in this panel (context only — render the primary beat as one still):']
      : []),
    ...further.map((beat) => `- ${beat}`),
    '',
    `Shot Type: ${defaultPanelBeat(index)}`,
    formatPanelEntityList('CHARACTERS IN THIS PANEL', characters) +
      formatPanelEntityList('LOCATIONS IN THIS PANEL', places) +
      formatPanelEntityList('ITEMS IN THIS PANEL', items),
    '',
    'STORYBOARD IMAGE NOTES:',
    '- Scene scripts use one line per panel for still frames; extra CUT TO: lines are for video pacing — ignore them unless only one line exists.',
    '- This still may later drive short-burst or reference-based video; keep composition readable and action-clear.',
    '',
    'Art Direction: Create a photorealistic, high-quality movie still with:',
    '- Professional cinematography with dramatic lighting and color grading',
    '- High production value with detailed set design and props',
    '- Realistic character appearances and costumes in dynamic poses',
    '- Atmospheric environment and weather effects that enhance movement',
    '- Movie-quality special effects where relevant',
    '- Consistent visual style across all panels',
    '- Single, focused composition that suggests forward momentum',
    '- Characters positioned to show the action described in the segment',
    '- Visual elements that indicate the direction and flow of the scene',
    '- No text, lettering, captions, watermarks, logos, or typography anywhere in the image',
    '',
    'Focus on creating a compelling visual that will translate well into video, emphasizing the action, movement, and narrative flow described in the segment.',
  ].join('\n')
}

/** The names that a panel speaks of. */
export function findPanelEntities(
  segment: string,
  { characters, places, items }: Partial<SceneContext> = {},
) {
  // Both sides are lowercased, so "MARA runs" finds Mara. The names come back as the context
  // spells them, in its order.
  const words = segment.toLowerCase()
  const found = (entities: readonly Named[] = []) =>
    entities.map(({ name }) => name).filter((name) => words.includes(name.toLowerCase()))
  return { characters: found(characters), places: found(places), items: found(items) }
}

/**
 * Brings its own spacing, so that lists can be joined with + and an empty one leaves no trace.
 */
export function formatPanelEntityList(heading: string, names: readonly string[]): string {
  // The first entry is itself a line break and join adds another, so the text starts with two.
  // Between two lists that makes one blank line; after the shot type, whose line break comes from
  // the outer join, it makes two.
  return names.length > 0 ? ['\n', `${heading}:`, ...names.map((name) => `- ${name}`)].join('\n') : ''
}

/** Asks for a clip of a scene's first panel. */
export function buildPanelVideoPrompt(sceneText: string, options: PanelOptions = {}): string {
  // The place is fixed at 0: a longer script still gives a clip of its first panel.
  const { actualPanelNumber, segment } = getPanelSegment(sceneText, 0)
  return [
    'Generate a video based on the selected scene panel.',
    '',
    `SCENE PANEL ${actualPanelNumber}:`,
    segment.trim(),
    formatPanelVideoContext(options),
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
 * Starts with an empty line to set the block off from the panel's text. Without a context the
 * result is '', which still takes up one line in the prompt.
 */
export function formatPanelVideoContext({ context }: PanelOptions): string {
  if (!context) return ''
  const { characters, places, items } = context
  return [
    '',
    'CONTEXT:',
    `Characters: ${namesOf(characters)}`,
    `Places: ${namesOf(places)}`,
    `Items: ${namesOf(items)}`,
  ].join('\n')
}

interface Named {
  name: string
}

/**
 * A missing list, an empty one and one whose names join to nothing all read "None", so the label
 * never stands alone.
 */
const namesOf = (entities: readonly Named[] = []) => entities.map(({ name }) => name).join(', ') || 'None'
