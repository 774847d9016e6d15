/*
 * Sets out the fields of a clip's prompt for both the form and the text: a label, the control that
 * edits the value, its hint or options, and, where the bare value wouldn't do, a write function
 * that puts it into words. withWords sets fixed words around a value, so the movement "Pan"
 * becomes "Pan camera movement". Style, mood, lighting, background and effects take their options
 * from the picture list, so a change there shows in clips too; movement, pacing, color grading and
 * audio notes have options of their own.
 */
import { text } from '@/frontend/lib/language/text'
import { cameraClause } from './camera-fields'
import { IMAGE_DIRECTION_OPTIONS, VIDEO_DIRECTION_OPTIONS } from './direction-options'
import { type PromptFields, withWords } from './prompt-field'
import type { StructuredVideoPrompt } from './structured-prompts'
import { subjectsToText } from './video-subjects'

/**
 * The sentence that stands in the prompt for each stored mode. The keys have to match the values
 * of cameraMode in StructuredVideoPrompt. They are typed as plain strings, so the compiler won't
 * notice a mode that is added there and forgotten here; it would be written as an empty text.
 */
const cameraModes = new Map<string, string>([
  ['settle', 'SETTLE — calm breathing handheld, hold framing.'],
  ['kinetic', 'KINETIC — motivated restless camera.'],
])

/** How a clip's prompt puts them in order depends on its form. */
export const VIDEO_PROMPT_FIELDS: PromptFields<StructuredVideoPrompt> = {
  scene: {
    label: text('What happens'),
    control: 'note',
    placeholder: text('Describe what happens in the video…'),
  },
  characters: {
    label: text('Characters'),
    control: 'subjects',
    // The second argument says which name of a subject counts. A PromptSubject has room for both a
    // character and an item, whichever list it stands in, so the list itself has to tell the
    // writer which to use. The items below do the same with their own kind.
    write: (characters) => subjectsToText(characters, 'character'),
  },
  items: { label: text('Items'), control: 'subjects', write: (items) => subjectsToText(items, 'item') },
  movement: {
    label: text('Camera movement'),
    control: 'cards',
    ...VIDEO_DIRECTION_OPTIONS.movement,
    write: withWords('', ' camera movement'),
  },
  secondaryMovement: {
    label: text('Secondary movement'),
    control: 'combobox',
    ...VIDEO_DIRECTION_OPTIONS.secondaryMovement,
    write: withWords('Secondary: '),
  },
  pacing: {
    label: text('Pacing'),
    control: 'combobox',
    ...VIDEO_DIRECTION_OPTIONS.pacing,
    write: withWords('Pacing: '),
  },
  camera: { label: text('Camera'), control: 'camera', write: cameraClause },
  colorGrading: {
    label: text('Color grading'),
    control: 'combobox',
    ...VIDEO_DIRECTION_OPTIONS.colorGrading,
    write: withWords('', ' color grade'),
  },
  effects: { label: text('Effects'), control: 'combobox', ...IMAGE_DIRECTION_OPTIONS.effects },
  framing: {
    label: text('Framing notes'),
    control: 'line',
    placeholder: text('Additional framing instructions'),
    write: withWords('Framing: '),
  },
  style: {
    label: text('Style'),
    control: 'combobox',
    ...IMAGE_DIRECTION_OPTIONS.style,
    write: withWords('', ' style'),
  },
  mood: {
    label: text('Mood'),
    control: 'combobox',
    ...IMAGE_DIRECTION_OPTIONS.mood,
    write: withWords('', ' mood'),
  },
  background: { label: text('Background'), control: 'combobox', ...IMAGE_DIRECTION_OPTIONS.background },
  lighting: { label: text('Lighting'), control: 'combobox', ...IMAGE_DIRECTION_OPTIONS.lighting },
  audioNotes: { label: text('Audio notes'), control: 'combobox', ...VIDEO_DIRECTION_OPTIONS.audioNotes },
  cameraMode: {
    label: text('Camera feel'),
    description: text('Optional overall behavior. Choose the exact move in Movement.'),
    control: 'cards',
    // Writes the whole sentence, not the stored key: "settle" becomes "SETTLE — calm breathing
    // handheld, hold framing." A saved record can hold a text here that is neither mode, since
    // stored fields are read as plain text whatever they say. Such a value gives an empty string,
    // so neither the unknown word nor "undefined" gets into the prompt.
    write: (mode) => cameraModes.get(mode) ?? '',
  },
  locationMap: {
    label: text('Camera & subject positions'),
    description: text('Where the camera sits, what is in frame, and where subjects stand.'),
    control: 'note',
    placeholder: text('Camera side, landmarks…'),
  },
  firstFrame: {
    label: text('Opening frame'),
    description: text('What the viewer sees before movement begins.'),
    control: 'note',
    placeholder: text('Opening frame before motion…'),
  },
  formatMode: {
    label: text('Shot structure'),
    description: text('How the shot unfolds, such as a dialogue hold or an action montage.'),
    control: 'note',
    placeholder: text('SETTLE, montage, GEO…'),
  },
  actionTiming: {
    label: text('Timed beats'),
    description: text('Optional moments with time ranges, such as 0–2s: turn toward the door.'),
    control: 'note',
    placeholder: text('0.0–0.5s locator · …'),
  },
  acting: {
    label: text('Performance direction'),
    description: text('Intention, gaze, and small expressions.'),
    control: 'note',
    placeholder: text('Intention, gaze…'),
  },
  positiveLocks: {
    label: text('Keep consistent'),
    description: text('Details that should stay the same, such as wardrobe, lens, and lighting.'),
    control: 'note',
    placeholder: text('Wardrobe, lens, light…'),
  },
  stylePrefix: {
    label: text('Overall visual style'),
    description: text('Art direction or color grade shared by the whole sequence.'),
    control: 'note',
    placeholder: text('Sequence art direction / grade…'),
  },
  activeReferences: { label: text('Active references'), control: 'line' },
  physics: { label: text('Physics'), control: 'line' },
  transitions: { label: text('Transitions'), control: 'line' },
  shotDuration: { label: text('Shot duration'), control: 'line', write: withWords('Duration: ') },
  notes: { label: text('Notes'), control: 'line' },
}
