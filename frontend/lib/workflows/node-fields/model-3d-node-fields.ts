/*
 * Builds the settings blocks of a 3D node. Places get the world block whatever their model is; for
 * other entities the model decides between the Hunyuan fields, the Pixal note and a general note.
 * A control reads its value out of loosely typed settings and writes through the store's `change`,
 * and the blocks are asked again with the new settings, so one write can hide or reveal other
 * fields.
 */
import { text } from '@/frontend/lib/language/text'
import type { FieldForm } from '@/frontend/lib/making/generation-fields/generation-field'
import {
  HUNYUAN3D_PRO_MODEL,
  HUNYUAN_DEFAULT_FACE_COUNT,
  PIXAL3D_MODEL,
} from '@/frontend/lib/making/models/models-3d'
import { clamp } from '@/frontend/lib/values/clamp'
import { typedWhole } from '@/frontend/lib/values/typed-numbers'
import { numberSetting, textSetting } from '../setting-readers'
import type { NodeSettingsStore } from '../use-node-settings'
import { choice, type NodeBlock, note, words, write } from './node-field'

type Settings = NodeSettingsStore['settings']

const isPlace = ({ entityType }: FieldForm) => entityType === 'place'

/**
 * Ids are matched whole, so a further Hunyuan variant falls through to the general note at the end
 * until it is listed here.
 */
const hunyuanModels = [HUNYUAN3D_PRO_MODEL, 'fal-ai/hunyuan3d/v2']
const isHunyuan = ({ model }: Settings) => hunyuanModels.includes(model)
/**
 * Only the exact value 'Geometry' counts as untextured. Any other reading keeps the switch for PBR
 * materials on show.
 */
const isTextured = (settings: Settings) => textSetting(settings, 'hunyuanGenerateType') !== 'Geometry'

/**
 * Reads the mode without the 'text' fallback that the choice below uses, so it suits a mode that
 * somebody has to pick, such as 'video'.
 */
const startsFrom = (mode: string) => (settings: Settings) => textSetting(settings, 'worldPromptMode') === mode

const world: NodeBlock = {
  key: 'world',
  section: 'controls',
  shows: (_, form) => isPlace(form),
  fields: [
    {
      key: 'mode',
      label: text('Media input'),
      hint: text('How the splat is conditioned.'),
      control: choice(
        'worldPromptMode',
        [
          { value: 'text', label: text('Text prompt') },
          { value: 'image', label: text('Single image') },
          { value: 'multi-image', label: text('Multiple images') },
          { value: 'video', label: text('Video') },
        ],
        'text',
      ),
    },
    {
      key: 'video',
      shows: startsFrom('video'),
      label: text('Source video URL'),
      hint: text('Connect a video node or paste a URL in advanced settings after run.'),
      control: words('worldVideoUrl', 'https://'),
    },
  ],
}

/**
 * Spread into the face control as its limits and used again when clamping, so the box and the
 * stored number share one range.
 */
const faces = { min: 40_000, max: 1_500_000 }

const hunyuan: NodeBlock = {
  key: 'hunyuan',
  section: 'controls',
  shows: (settings, form) => !isPlace(form) && isHunyuan(settings),
  fields: [
    {
      key: 'type',
      label: text('Generate type'),
      control: {
        kind: 'choice',
        options: [
          { value: 'Normal', label: text('Normal (textured)') },
          { value: 'Geometry', label: text('Geometry only') },
        ],
        read: (settings) => textSetting(settings, 'hunyuanGenerateType'),
        // Geometry and the PBR flag change in one edit, because the switch that could turn the
        // flag off disappears along with the textures. Going back to 'Normal' spreads `false`,
        // which adds nothing, so the materials stay off until they are switched on again.
        write: ({ change }, type: string) =>
          change((settings) => ({
            ...settings,
            hunyuanGenerateType: type,
            ...(type === 'Geometry' && { hunyuanEnablePbr: false }),
          })),
      },
    },
    {
      key: 'faces',
      label: text('Face count'),
      control: {
        kind: 'number',
        ...faces,
        step: 10_000,
        read: (settings) => String(numberSetting(settings, 'hunyuanFaceCount', HUNYUAN_DEFAULT_FACE_COUNT)),
        // Clamps before storing, unlike the shared `number` control, which keeps the typed text
        // and clamps when read. Typing 9000000 stores 1500000, and clearing the box stores the
        // default count.
        write: (actions, typed) =>
          write('hunyuanFaceCount')(
            actions,
            clamp(typedWhole(typed, HUNYUAN_DEFAULT_FACE_COUNT), faces.min, faces.max),
          ),
      },
    },
    {
      key: 'materials',
      shows: isTextured,
      label: text('PBR materials'),
      control: {
        kind: 'switch',
        label: text('Enable PBR materials (+$0.15)'),
        // A strict comparison: a missing flag or the text 'true' reads as off, so the option with
        // a surcharge shows as on only for a real boolean.
        read: (settings) => settings.hunyuanEnablePbr === true,
        write: write('hunyuanEnablePbr'),
      },
    },
    {
      key: 'seed',
      label: text('Seed'),
      control: {
        kind: 'number',
        placeholder: text('Random'),
        // `Number.isFinite` converts nothing, so a seed stored as text shows as an empty box, just
        // like a missing one.
        read: ({ seed }) => (Number.isFinite(seed) ? String(seed) : ''),
        // NaN serves as the fallback because 0 could be a chosen seed. Without a number the
        // setting becomes `undefined`, and the box shows its placeholder again.
        write: (actions, typed) => {
          const seed = typedWhole(typed, Number.NaN)
          write('seed')(actions, Number.isNaN(seed) ? undefined : seed)
        },
      },
    },
  ],
}

/**
 * The last note excludes the models of the entries above it by hand. A model that gets a block of
 * its own must be excluded there too, or the note appears beside its fields.
 */
export const model3dNodeBlocks: NodeBlock[] = [
  world,
  hunyuan,
  note(
    text('Pixal 3D uses default mesh settings. Connect a reference image on the canvas for image-to-3D.'),
    ({ model }, form) => !isPlace(form) && model === PIXAL3D_MODEL,
  ),
  note(
    text('Advanced parameters for this model are configured on the provider side.'),
    (settings, form) => !isPlace(form) && !isHunyuan(settings) && settings.model !== PIXAL3D_MODEL,
  ),
]
